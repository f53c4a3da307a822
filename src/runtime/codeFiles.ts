/** in milliseconds, for one file: on a stuck line the next tap tries anew */
const LONGEST_WAIT = 60_000

/** Each file once, unless it failed. */
function once(get: (address: string) => Promise<unknown>): (file: string) => Promise<unknown> {
  const begun = new Map<string, Promise<unknown>>()
  return file => {
    const address = import.meta.env.BASE_URL + file
    const former = begun.get(address)
    if (former) return former
    const work = isNamed(address) ? Promise.resolve() : get(address)
    begun.set(address, work)
    work.catch(() => begun.delete(address))
    return work
  }
}

/** What the app's first document names is there already. */
const isNamed = (address: string) =>
  document.querySelector(`[src="${address}"], [href="${address}"]`) !== null

function link(rel: string, href: string): Promise<unknown> {
  const link = document.createElement('link')
  const done = new Promise((resolve, reject) => {
    link.onload = resolve
    link.onerror = () => reject(new Error(`${href} can not be fetched`))
  })
  done.catch(() => link.remove())
  document.head.append(Object.assign(link, { rel, href }))
  return done
}

const useStyles = once(address => link('stylesheet', address))

/** Brings a file of the build into the browser's store. A script is read there as well: a tap has only to run it. */
export const fetchFile = once(async address => {
  const life = new AbortController()
  setTimeout(() => life.abort(), LONGEST_WAIT)
  const reply = await fetch(address, { signal: life.signal })
  if (!reply.ok) throw new Error(`${address}: status ${reply.status}`)
  await reply.arrayBuffer()
  if (address.endsWith('.js')) void link('modulepreload', address).catch(() => undefined)
})

/**
 * Every `import()` of the build comes here, with the names of the files that it needs. A browser never asks again for a
 * module that it once failed to fetch: it hears of a module only when the file is there.
 * @public
 */
export async function importCode<Code>(load: () => Promise<Code>, files: string[] = []): Promise<Code> {
  await Promise.all(files.map(file => (file.endsWith('.css') ? useStyles(file) : fetchFile(file))))
  return load()
}
