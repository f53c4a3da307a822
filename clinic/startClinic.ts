import { getRequestListener } from '@hono/node-server'
import { readdir } from 'node:fs/promises'
import { createServer } from 'node:http'
import type { AddressInfo } from 'node:net'
import { Clinic, type Area } from './clinic.ts'
import { built as builtApp, sources } from './server/appFiles.ts'
import { readSettings } from './server/settings.ts'

export interface RunningClinic {
  url: string
  stop(): Promise<void>
}

interface Options {
  /** 0 takes a free one */
  port?: number
  /** serves a built app instead of the sources: `dist-test` lets a test play the phone */
  built?: 'dist' | 'dist-test'
}

/** With BAD_LINE=800 every answer takes up to 800 ms longer, each its own time: what only works in one order shows. */
const worstDelay = Number(process.env.BAD_LINE || 0)
const onBadLine = (answer: () => void) => setTimeout(answer, Math.random() ** 2 * worstDelay)

/** Serves the clinic and the app on one address. */
export async function startClinic({ port = 0, built }: Options = {}): Promise<RunningClinic> {
  const clinic = new Clinic(readSettings(built ? 'production' : 'development'), await findAreas())
  const answerAsClinic = getRequestListener(clinic.web.fetch)

  const server = createServer((request, response) => {
    const answer = () => {
      // The phone was closed meanwhile: its wish mustn't reach whoever comes next.
      if (request.socket.destroyed) return
      if (clinic.owns(request.url ?? '/')) answerAsClinic(request, response)
      else app.answer(request, response)
    }
    if (worstDelay && !request.url?.startsWith('/_clinic/')) onBadLine(answer)
    else answer()
  })
  server.on('upgrade', (request, stream, head) => {
    if (request.url?.startsWith('/hisWebsocket/')) clinic.sockets.upgrade(request, stream, head)
    // A page of the development server, still open, looks for its socket.
    else if (built) stream.destroy()
  })
  const app = built ? builtApp(built) : await sources(server, port)

  await new Promise<void>((resolve, reject) => {
    server.once('error', reject)
    server.listen(port, 'localhost', resolve)
  })
  const { port: taken } = server.address() as AddressInfo
  const url = `http://localhost:${taken}`
  clinic.state.web = { origin: url }

  return {
    url,
    async stop() {
      clinic.sockets.drop()
      await app.close()
      server.closeAllConnections()
      await new Promise(resolve => server.close(resolve))
    },
  }
}

/** Every file in `area/` opens one. */
async function findAreas(): Promise<Area[]> {
  const folder = new URL('area/', import.meta.url)
  const files = (await readdir(folder)).filter(file => file.endsWith('.ts'))
  return Promise.all(files.map(async file => (await import(new URL(file, folder).href)).default as Area))
}
