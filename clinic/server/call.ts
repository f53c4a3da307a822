import { jsonOrText } from '@/utils/text'

/** One request of the app, read once: for the signature check, the endpoint and the request log. */
export interface Call {
  method: string
  path: string
  /** of a repeated name the last value: the app puts a call's data behind the address's own query */
  query: Record<string, string>
  headers: Record<string, string>
  /** the header of that lower-case name, or an empty text */
  header(name: string): string
  isForm: boolean
  /** a form with files */
  isUpload: boolean
  /** the body as it was sent; empty for an upload */
  text: string
  body: unknown
  files: Record<string, File>
  time: number
}

export async function readCall(request: Request): Promise<Call> {
  const { pathname, searchParams } = new URL(request.url)
  const headers = Object.fromEntries(request.headers)
  const header = (name: string) => headers[name] ?? ''
  const type = header('content-type')
  const isForm = type.startsWith('application/x-www-form-urlencoded')
  const call: Call = {
    method: request.method,
    path: pathname,
    query: Object.fromEntries(searchParams),
    headers,
    header,
    isForm,
    isUpload: type.startsWith('multipart/'),
    text: '',
    body: undefined,
    files: {},
    time: Date.now(),
  }
  if (call.isUpload) {
    const fields = [...(await request.formData())]
    call.body = Object.fromEntries(fields.filter(([, value]) => typeof value === 'string'))
    for (const [name, value] of fields) if (typeof value !== 'string') call.files[name] = value
  } else {
    call.text = await request.text()
    call.body = isForm ? Object.fromEntries(new URLSearchParams(call.text)) : jsonOrText(call.text)
  }
  return call
}
