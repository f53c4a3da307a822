import { fail } from './result'

/** Files that the patient picked or the app downloaded, as long as the app runs. */
const files = new Map<string, { file: File; url: string }>()

const folder = 'file://tmp/'
/** Paths of an earlier run must not name the files of this one. */
const run = Date.now().toString(36)

/** Extension of a name, without the dot; "" when there is none. */
export function extensionOf(name: string): string {
  return /\.(\w+)$/.exec(name)?.[1].toLowerCase() ?? ''
}

/** Gives a file the text path by which the app knows it. It holds no letter that an address would have to encode. */
export function keepFile(file: File): string {
  const extension = extensionOf(file.name) || (file.type.split(/[/+;]/)[1] ?? 'bin')
  const path = `${folder}${run}-${files.size + 1}.${extension}`
  files.set(path, { file, url: URL.createObjectURL(file) })
  return path
}

/** An address that the browser can show; any other address stays as it is. */
export function fileUrl(path: string): string {
  return files.get(path)?.url ?? path
}

/** The file at a path of the app's own, at a web address or in a data address. */
export async function openFile(call: string, path: string): Promise<File> {
  const kept = files.get(path)
  if (kept) return kept.file
  if (path.startsWith(folder)) throw fail(call, 'the file is gone')
  const reply = await fetch(path).catch(() => undefined)
  if (!reply?.ok) throw fail(call, 'the file can not be loaded')
  const blob = await reply.blob()
  const name = path.startsWith('data:') ? '' : (new URL(reply.url).pathname.split('/').at(-1) ?? '')
  return new File([blob], name, { type: blob.type })
}
