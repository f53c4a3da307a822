/*
 * Checks how page times are gathered, sent and kept until the clinic accepts them. The mocked
 * `post` leaves each report pending in `reports`, and a test settles it through `answer`, which
 * lets it act while a report is still under way.
 */
import { beforeEach, expect, it, vi } from 'vitest'

/** Reports on their way to the clinic, which accepts or refuses them. */
const reports: { data: unknown; answer: (accepted: boolean) => Promise<void> }[] = []

vi.mock('@/server/http', () => ({
  http: {
    post: (_path: string, { data }: { data: unknown }) =>
      new Promise<void>((accept, refuse) => {
        const answer = async (accepted: boolean) => {
          if (accepted) accept()
          else refuse()
          // Lets the promise handlers of the code under test run before the test goes on.
          await new Promise(resolve => setTimeout(resolve))
        }
        reports.push({ data, answer })
      }),
  },
}))

/** A new start of the app. */
async function start(ticket: string) {
  // Gives each start fresh module state. `globalData` has to be imported after this, so that the
  // ticket is set on the same instance that `pageTimes` reads.
  vi.resetModules()
  const { globalData } = await import('@/app/globalData')
  globalData.ticket = ticket
  const { addPageTime, sendPageTimes, RENDER, STAY } = await import('./pageTimes')
  return {
    draw: (url: string, duration: number) => addPageTime({ type: RENDER, url, duration }),
    stay: (url: string, duration: number) => addPageTime({ type: STAY, url, duration }),
    sendPageTimes,
    logIn: () => (globalData.ticket = 'T'),
  }
}

// Emptied in place, since the mock keeps pushing to this same array.
beforeEach(() => void (reports.length = 0))

it('reports ten pages, or ten times of one page, at once', async () => {
  const { draw, stay } = await start('T')
  for (let page = 1; page <= 9; page++) stay(`page ${page}`, page)
  expect(reports).toEqual([])
  // Page 1 already has a stay, but its drawing time is a separate entry, the tenth, which triggers
  // the report.
  draw('page 1', 40)
  expect(reports[0].data).toEqual([
    { url: 'page 1', type: 1, otherData: [40] },
    ...[1, 2, 3, 4, 5, 6, 7, 8, 9].map(page => ({ url: `page ${page}`, type: 2, otherData: [page] })),
  ])
  await reports[0].answer(true)

  for (let time = 1; time <= 10; time++) stay('home', time)
  expect(reports[1].data).toEqual([{ url: 'home', type: 2, otherData: [1, 2, 3, 4, 5, 6, 7, 8, 9, 10] }])
})

// While the first report is pending, a second send does nothing. Its refusal keeps time 1, which
// then travels with 2; time 3, added during that second report, has to wait for the next.
it('sends one report at a time, and forgets only what has arrived', async () => {
  const { stay, sendPageTimes } = await start('T')
  stay('home', 1)
  sendPageTimes()
  stay('home', 2)
  sendPageTimes()
  expect(reports).toHaveLength(1)

  await reports[0].answer(false)
  sendPageTimes()
  stay('home', 3)
  await reports[1].answer(true)
  sendPageTimes()
  expect(reports.slice(1).map(({ data }) => data)).toEqual([
    [{ url: 'home', type: 2, otherData: [1, 2] }],
    [{ url: 'home', type: 2, otherData: [3] }],
  ])
})

// Times noted before the login are held back, not dropped: the same stay goes out once there is a
// ticket.
it('waits for a patient who is logged in', async () => {
  const { stay, sendPageTimes, logIn } = await start('')
  stay('home', 1)
  sendPageTimes()
  expect(reports).toEqual([])
  logIn()
  sendPageTimes()
  expect(reports).toHaveLength(1)
})
