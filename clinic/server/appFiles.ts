import { createHash } from 'node:crypto'
import { readFile } from 'node:fs/promises'
import type { IncomingMessage, Server, ServerResponse } from 'node:http'
import { extname, join } from 'node:path'
import { promisify } from 'node:util'
import { brotliCompress, gzip } from 'node:zlib'
import { createServer as createVite } from 'vite'
import { root } from './settings.ts'

/** Serves the app's own files. */
export interface AppFiles {
  answer(request: IncomingMessage, response: ServerResponse): void
  close(): Promise<void>
}

/** The app from its sources; a changed file shows at once. */
export async function sources(server: Server, port: number): Promise<AppFiles> {
  const vite = await createVite({
    root,
    appType: 'mpa',
    // Two servers in one folder would take each other's prebuilt packages away.
    cacheDir: join(root, 'node_modules/.vite', String(port)),
    server: { middlewareMode: true, hmr: { server } },
  })
  return { answer: vite.middlewares, close: () => vite.close() }
}

const types: Record<string, string> = {
  '.html': 'text/html;charset=utf-8',
  '.js': 'text/javascript;charset=utf-8',
  '.css': 'text/css;charset=utf-8',
  '.json': 'application/json;charset=utf-8',
  '.svg': 'image/svg+xml',
  '.png': 'image/png',
  '.jpg': 'image/jpeg',
  '.webp': 'image/webp',
  '.woff2': 'font/woff2',
}

/** No name begins with a dot, so that no path leads out of the folder. */
const safePath = /^(\/|(\/[\w-][\w.-]*)+)$/
const compressible = /^text|json|svg/
const encoders = { br: promisify(brotliCompress), gzip: promisify(gzip) }

/** The app as `npm run build` left it. A compressed file is kept, since the build doesn't change under a server. */
export function built(folder: string): AppFiles {
  const packed = new Map<string, Promise<Buffer>>()

  async function answer(request: IncomingMessage, response: ServerResponse) {
    const [path] = (request.url ?? '/').split('?')
    const file = join(root, folder, path === '/' ? 'index.html' : path)
    const plain = safePath.test(path) ? await readFile(file).catch(() => undefined) : undefined
    if (!plain) return response.writeHead(404).end('Not found')

    const type = types[extname(file)] ?? 'application/octet-stream'
    const accepted = String(request.headers['accept-encoding'])
    const encoding = (['br', 'gzip'] as const).find(
      name => compressible.test(type) && accepted.includes(name),
    )
    const tag = `"${createHash('md5').update(plain).digest('hex')}"`
    const headers = {
      'content-type': type,
      // Names below /assets/ hold a digest of their content.
      'cache-control': path.startsWith('/assets/') ? 'public, max-age=31536000, immutable' : 'no-cache',
      etag: tag,
      vary: 'accept-encoding',
    }
    if (request.headers['if-none-match'] === tag) return response.writeHead(304, headers).end()
    if (!encoding) return response.writeHead(200, headers).end(plain)

    const key = `${encoding} ${file}`
    const body = packed.get(key) ?? encoders[encoding](plain)
    packed.set(key, body)
    response.writeHead(200, { ...headers, 'content-encoding': encoding }).end(await body)
  }

  return { answer, close: async () => {} }
}
