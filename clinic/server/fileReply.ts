/** A file, or the part of it that a player asks for: without parts a film can't jump. */
export function fileReply(file: Blob, range = '', headers: Record<string, string> = {}): Response {
  const type = { ...headers, 'content-type': file.type, 'accept-ranges': 'bytes' }
  const [, from = '', to = ''] = /^bytes=(\d*)-(\d*)$/.exec(range) ?? []
  if (!from && !to) return new Response(file, { headers: type })

  // "-500" means the last 500 bytes.
  const start = from ? Number(from) : Math.max(0, file.size - Number(to))
  const end = from && to ? Math.min(Number(to), file.size - 1) : file.size - 1
  if (start > end)
    return new Response(null, { status: 416, headers: { 'content-range': `bytes */${file.size}` } })
  return new Response(file.slice(start, end + 1), {
    status: 206,
    headers: { ...type, 'content-range': `bytes ${start}-${end}/${file.size}` },
  })
}
