/*
 * Tests `useCalendar` against a clinic whose answers the test releases by hand, in whatever order
 * it likes. `open` brings the page into view and answers request 0; after that each tap or
 * `page.show()` adds an entry to `asked` and `answers`, and `answer(n)` settles the request with
 * that index. `seen` gives the wanted place and the day in sight.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { effectScope } from 'vue'
import type { Page } from '@/runtime/pages'
import { http } from '@/server/http'
import type { DutyCalendar, DutyCalendarRequest } from '@/server/types/dutyCalendar'
import { organList } from './ahead'
import { useCalendar } from './useCalendar'

/**
 * Hoisted, because the mock factory below is moved above the imports and would otherwise meet an
 * undeclared name.
 */
const page = vi.hoisted(() => ({ query: {} as Page['query'], sheet: {}, show: (): unknown => undefined }))
vi.mock('@/runtime/hooks', () => ({
  usePage: () => page,
  // Keeps the hook that was registered, so that a test can bring the page into view by calling it.
  onShow: (hook: () => unknown) => (page.show = hook),
}))

/**
 * A timer fires after the pending promise callbacks, so the reply has gone through the calendar by
 * then.
 */
const settled = () => new Promise(resolve => setTimeout(resolve))

/** Two places; the clinic marks the wanted one, and in each its first open day. */
function calendarOf({ dutyId }: DutyCalendarRequest): DutyCalendar {
  // Type 0 makes a day closed for `isClosed`; the first day of each place is such a one.
  const dayOf = (day: string, dutyType: number, selected = false) => ({
    ...{ day, dutyType, selected },
    ...{ dayOfWeekStr: '', dayOfWeekFullStr: '', dayOfMonth: '', dayDateStr: '' },
  })
  return {
    dutyInfoVOList: ['hospital', 'studio'].map(id => ({
      dutyId: id,
      dutyName: id,
      doctorId: 'd1',
      selected: id === (dutyId || 'hospital'),
      dutyDayVOList: [dayOf(`${id} 1`, 0), dayOf(`${id} 2`, 1, true), dayOf(`${id} 3`, 2)],
    })),
  }
}

let asked: DutyCalendarRequest[]
let answers: ((reply?: DutyCalendar) => void)[]

beforeEach(() => {
  asked = []
  answers = []
  vi.spyOn(http, 'get').mockImplementation((_, query) => {
    const request = query as DutyCalendarRequest
    asked.push(request)
    // The promise stays open until its entry is called: without a reply it yields the calendar of
    // its own request, and with `expectStr` set to 'fail' it rejects.
    return new Promise((resolve, reject) =>
      answers.push((reply = calendarOf(request)) =>
        reply.expectStr === 'fail' ? reject({}) : resolve(reply),
      ),
    )
  })
})

async function open(query: Page['query'] = {}) {
  page.query = { doctorId: 'd1', ...query }
  // The composable registers watchers, which the scope collects as a component would.
  const calendar = effectScope().run(useCalendar)!
  const answer = async (at: number, reply?: DutyCalendar) => {
    answers[at](reply)
    await settled()
  }
  void page.show()
  await answer(0)
  const seen = () => [calendar.dutyId.value, calendar.day.value?.day]
  return { calendar, answer, seen }
}

it.each([
  ['o1,o2', '["o1","o2"]'],
  ['["o1"]', '["o1"]'],
  [undefined, ''],
])('names the places %s as a list', (ids, list) => expect(organList(ids)).toBe(list))

it('asks once for what the patient came for, and keeps the day that they chose', async () => {
  const { calendar, answer, seen } = await open({ expectDay: '2026-03-02' })
  calendar.chooseDay('hospital 3')
  void page.show()
  await answer(1)
  // The expected day goes out with the first request and is blank in the second, yet the chosen
  // day survives the reload because it is still there and open.
  expect(asked.map(({ expectDay }) => expectDay)).toEqual(['2026-03-02', ''])
  expect(seen()).toEqual(['hospital', 'hospital 3'])
})

it('shows the place that was tapped last, and no times of another one as its own', async () => {
  const { calendar, answer, seen } = await open()
  calendar.chooseOrgan('studio')
  expect(calendar.isChanging.value).toBe(true)
  calendar.chooseOrgan('hospital')
  calendar.chooseOrgan('studio')
  // Requests 1 to 3 ask for studio, hospital and studio. The newest is answered first, and the
  // late answer for the hospital must not replace it.
  await answer(3)
  await answer(2)
  expect(seen()).toEqual(['studio', 'studio 2'])
  expect(calendar.isChanging.value).toBe(false)

  calendar.chooseOrgan('hospital')
  // After a failure the wanted place falls back to the one whose days are still shown.
  await answer(4, { expectStr: 'fail' })
  expect(seen()).toEqual(['studio', 'studio 2'])
})

it('leaves the calendar in sight, and open to taps, when the clinic has no other', async () => {
  const { calendar, answer, seen } = await open()
  calendar.chooseOrgan('studio')
  // An empty list keeps the former calendar, and `dutyId` must return to the hospital, or the
  // second tap on the studio would count as no change and send nothing.
  await answer(1, { dutyInfoVOList: [] })
  expect(seen()).toEqual(['hospital', 'hospital 2'])

  calendar.chooseOrgan('studio')
  void page.show()
  // The tap made request 2, which is never answered; the failure of request 3, the newest, has to
  // be enough to end the change.
  await answer(3, { expectStr: 'fail' })
  expect(seen()).toEqual(['hospital', 'hospital 2'])
  expect(calendar.isChanging.value).toBe(false)
})
