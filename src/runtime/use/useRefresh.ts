/**
 * A refresh for which several may ask at once, such as the page that opens and a message that has come meanwhile. Only
 * the newest reply counts, and whoever asked before waits for it: nobody's work stops halfway.
 *
 *     const refresh = useRefresh(() => http.get(chatApi.info), reply => (info.value = reply))
 */
export function useRefresh<Reply>(ask: () => Promise<Reply>, take: (reply: Reply) => void) {
  let newest: Promise<void> | undefined

  return async function refresh(): Promise<void> {
    const request: Promise<void> = ask().then(reply => {
      if (request === newest) take(reply)
    })
    newest = request
    for (let waited: unknown; waited !== newest;) {
      waited = newest
      try {
        await waited
      } catch (reason) {
        if (waited === newest) throw reason
      }
    }
  }
}
