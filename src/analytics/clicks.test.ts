/*
 * Checks which report a tap or hit leads to, by clicking real elements and reading the arguments
 * given to the spied `http` methods. The throttled listeners keep their state between taps, so the
 * faked clock has to move on wherever a further tap should count.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { http } from '@/server/http'
import { setBigData } from '@/server/tracking/marks'
import { countHitAbout, noteTapOrigin, searchTapCounter, countMarkedTap } from './clicks'

vi.mock('@/server/tracking/marks')

vi.useFakeTimers()

beforeEach(() => {
  // Outlasts the 800 ms throttle, as `countMarkedTap` and `noteTapOrigin` are shared by the tests
  // and could otherwise swallow a first tap.
  vi.advanceTimersByTime(1000)
  vi.spyOn(http, 'get').mockReturnValue(new Promise(() => {}))
})

/** Taps on what lies inside an element with that mark, in a section that listens. */
function tap(mark: string, listen: (event: Event) => void): void {
  // The click lands on the inner `<b>`, so the mark is found only by climbing from the target
  // towards the listening section.
  document.body.innerHTML = `<section><div ${mark}><b>张医生</b></div></section>`
  document.querySelector('section')?.addEventListener('click', listen)
  document.querySelector('b')?.click()
}

const reported = () => vi.mocked(http.get).mock.calls.map(([path, data]) => [path.split('/').at(-1), data])

it.each([
  { mark: 'data-type="3"', reports: [['doctorListClick', { type: '3' }]] },
  { mark: 'data-type="20,21"', reports: [['wechatIndexClick', { type: '20,21' }]] },
  { mark: 'data-type=""', reports: [] },
  { mark: '', reports: [] },
])('counts a tap on <div $mark>', ({ mark, reports }) => {
  tap(mark, countMarkedTap)
  expect(reported()).toEqual(reports)
})

// The unmarked first tap counts as 21 and uses up `fromHome`. After that '3' is skipped and '2'
// goes to the list's counter.
it('counts the first tap on the search for the home page that led there', () => {
  const listen = searchTapCounter(true)
  for (const mark of ['', 'data-type="3"', 'data-type="2"']) {
    tap(mark, listen)
    vi.advanceTimersByTime(1000)
  }
  expect(reported()).toEqual([
    ['wechatIndexClick', { type: 21 }],
    ['doctorListClick', { type: '2' }],
  ])
})

it('notes the way of one tap in 800 ms', () => {
  tap('data-big-data="inquiry-goAsk"', noteTapOrigin)
  vi.advanceTimersByTime(500)
  // Comes 500 ms after the first tap, inside the 800 ms window, so it is dropped.
  tap('data-big-data="search-history"', noteTapOrigin)
  expect(vi.mocked(setBigData).mock.calls).toEqual([['inquiry-goAsk']])
})

// The project id picks the field's name, except for `doctorListPageAccessSelect`, where `extra`
// names it. An id without a name, such as `chatPageAccess`, loses its value.
it.each([
  [['doctorDetailPageAccess', 'doctorList'], { bigDataTrackPath: 'doctorList' }],
  [['indexPageDoctorListClick', 3, '儿科'], { index: 3, skill: '儿科' }],
  [['doctorListPageAccessSelect', '主任医师', 'title'], { title: '主任医师' }],
  [['chatPageAccess', 'x'], {}],
] as const)('keeps what %j is about as %j', ([projectId, value, extra], fields) => {
  const post = vi.spyOn(http, 'post').mockResolvedValue(undefined)
  countHitAbout(projectId, value, extra)
  expect(post.mock.lastCall?.[1]).toEqual({ projectId, ...fields })
})
