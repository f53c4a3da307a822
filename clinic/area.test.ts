// @vitest-environment node
import { expect, it, vi } from 'vitest'
import { Clinic, type Area } from './clinic.ts'

const tables = import.meta.glob<Record<string, object>>('../src/server/endpoints/*.ts', { eager: true })
const areas = import.meta.glob<{ default: Area }>('./area/*.ts', { eager: true })

it('answers each row of an endpoint table in the area of the same name', async () => {
  // Keeps the errors that empty requests provoke out of the test's output.
  vi.spyOn(console, 'error').mockReturnValue()
  const unanswered: string[] = []
  for (const [file, table] of Object.entries(tables)) {
    const name = /(\w+)\.ts$/.exec(file)?.[1]
    // With just the one area loaded, a path that some other area answers still counts as
    // unanswered here.
    const { web } = new Clinic({}, [areas[`./area/${name}.ts`].default])
    // A refusal with any other status is fine: it shows that a route exists, which is all this
    // test asks.
    const isMissing = async (path: string, method: string) =>
      (await web.request(path, { method })).status === 404

    for (const path of Object.values(table[`${name}Api`])) {
      // A socket is no call.
      if (path.startsWith('/hisWebsocket/')) continue
      // One method is enough; a path is listed when both give 404.
      if ((await isMissing(path, 'GET')) && (await isMissing(path, 'POST')))
        unanswered.push(`${name} ${path}`)
    }
  }
  expect(unanswered).toEqual([])
})
