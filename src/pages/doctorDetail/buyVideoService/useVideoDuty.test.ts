/*
 * Checks which day and which times useVideoDuty shows when answers fail, arrive out of order or
 * begin in the second week. open replaces http.get with requests that stay pending, and a test
 * settles them one by one through answer, by their place in the order of asking.
 */
import { expect, it, vi } from 'vitest'
import { http } from '@/server/http'
import type { VideoDuty } from '@/server/types/videoDuty'
import { useVideoDuty } from './useVideoDuty'

// The real reportVisit asks the clinic too, which would add to answers and shift their places.
vi.mock('./reports', () => ({ reportVisit: vi.fn() }))

const settled = () => new Promise(resolve => setTimeout(resolve))

/** Days 1 to 14, each with a single time that bears the day's name; the clinic begins with the given one. */
function dutyOf(target: unknown, first: number): VideoDuty {
  const date = Array.from({ length: 14 }, (_, at) => ({
    weekStr: '',
    dayStr: '',
    display: '有号',
    fullDay: `day${at + 1}`,
    active: at + 1 === first ? 1 : 0,
  }))
  // The opening request has an empty target, so the clinic's first day is used; later the target
  // is the day tapped.
  const selectDay = [{ startTime: target || `day${first}` }] as VideoDuty['selectDay']
  return { date, selectDay, servicePrice: 260, mode: 1 }
}

async function open(first = 1) {
  const answers: (() => void)[] = []
  const failing = new Set<string>()
  vi.spyOn(http, 'get').mockImplementation((_path, query) => {
    const { target } = query as { target: string }
    return new Promise((resolve, reject) =>
      answers.push(() => (failing.has(target) ? reject({ data: {} }) : resolve(dutyOf(target, first)))),
    )
  })
  const calendar = useVideoDuty('d1')
  const answer = async (at: number) => {
    answers[at]()
    await settled()
  }
  // Place 0 is the opening request, so the requests of a test begin at 1.
  await answer(0)
  const seen = () => [calendar.chosen.value + 1, calendar.duty.data?.selectDay?.[0].startTime]
  return { calendar, answer, failing, seen }
}

it('goes back to the day whose times are in sight when another one does not come', async () => {
  const { calendar, answer, failing, seen } = await open()
  failing.add('day3')
  // Place 2 is day3. Not awaited, since choose waits for an answer that the test gives later.
  void calendar.choose(2)
  expect(calendar.isChanging.value).toBe(true)
  await answer(1)
  expect(seen()).toEqual([1, 'day1'])
  expect(calendar.isChanging.value).toBe(false)
})

it('shows the day that was tapped last, whichever answer comes first', async () => {
  const { calendar, answer, seen } = await open()
  void calendar.choose(1)
  void calendar.choose(4)
  // Place 2 asked for day5 and place 1 for day2, so the older answer comes last and must not win.
  await answer(2)
  await answer(1)
  expect(seen()).toEqual([5, 'day5'])
})

it('opens on the second week when the first free day lies there', async () => {
  const { calendar, answer } = await open(8)
  expect(calendar.isSecondWeek.value).toBe(true)
  // The patient turns back to the first week; day9's answer must not turn the page again, as only
  // the first answer sets the week.
  calendar.isSecondWeek.value = false
  void calendar.choose(8)
  await answer(1)
  expect(calendar.isSecondWeek.value).toBe(false)
})
