/**
 * Only the newest request counts: a late reply for the former patient, tab or filter stays away.
 *
 *     const latest = useLatest()
 *     rows.value = await latest(loadRows(tab))
 *
 * The promise of a replaced request never settles, so nothing after its `await` runs, not even a `finally`: the newer
 * request takes care of masks and flags.
 */
export function useLatest(): <T>(request: Promise<T>) => Promise<T> {
  let newest: Promise<unknown> | undefined
  return request => {
    newest = request
    return new Promise((resolve, reject) => {
      request.then(
        reply => newest === request && resolve(reply),
        reason => newest === request && reject(reason),
      )
    })
  }
}
