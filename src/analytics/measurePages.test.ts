/*
 * Drives the real page stack through three pages and compares what `measurePages` reports with the
 * time spent on each. Requests and sensor events are caught by mocks, and the clock moves only
 * when the test calls `pass`, so the expected stays are exact.
 */
import { createPinia, setActivePinia } from 'pinia'
import { createApp, defineComponent } from 'vue'
import { beforeEach, expect, it, vi } from 'vitest'
import { definePages, navigateBack, navigateTo, reLaunch } from '@/runtime/pages'
import { http } from '@/server/http'
import { useBreadcrumbStore } from '@/store/breadcrumb'
import { measurePages } from './measurePages'
import { trackUnlessFromMessage } from './sensor'

vi.mock('./sensor')
vi.stubGlobal('matchMedia', () => ({ matches: true }))
vi.stubGlobal('requestIdleCallback', (work: () => void) => work())
/**
 * Loaded dynamically because static imports are evaluated before the stubs above are set.
 */
const { default: PageStack } = await import('@/runtime/ui/PageStack')

const paths = ['pages/index/index', 'pages/doctorDetail/newDoctorDetail', 'pages/jump/index']
/** what each page finds while it is set up */
const trails: string[][] = []
definePages(
  paths.map(path => ({ path })),
  async () =>
    defineComponent(() => {
      // Runs during setup, so it proves that the trail is in place before a page could send its
      // first request. Each opening assigns a new array, which leaves the trails kept earlier
      // unchanged.
      trails.push(useBreadcrumbStore().breadcrumbs)
      return () => null
    }),
)
createApp(PageStack).mount(document.body.appendChild(document.createElement('div')))
setActivePinia(createPinia())
// Only `Date` is faked; real timers keep running, so awaited navigation can't hang on a stopped
// one.
vi.useFakeTimers({ toFake: ['Date'] })

/** What the clinic was told: the path's end and the body. */
const told = () =>
  vi.mocked(http.post).mock.calls.map(([path, ...[body]]) => [path.split('/').at(-1), body as object])
const pass = (milliseconds: number) => vi.setSystemTime(Date.now() + milliseconds)

beforeEach(() => void vi.spyOn(http, 'post').mockResolvedValue(undefined))

// Stays are rounded to whole seconds: 1499 ms gives 1, 1500 ms gives 2, and the doctor's page,
// left at once, gives 0.
it('reports the first page of a start, and follows the patient through the next', async () => {
  measurePages()
  await reLaunch('/pages/index/index')
  pass(1499)
  await navigateTo('/pages/doctorDetail/newDoctorDetail?trackId=7&doctorId=12')
  expect(trails).toEqual([['index/index'], ['doctorDetail/newDoctorDetail', 'index/index']])
  await navigateTo('/pages/jump/index')
  pass(1500)
  await navigateBack(1)

  // The load and show milestones are sent once per start, so only the first page appears in them.
  // The `click` record belongs to the one page opened with a `trackId`.
  expect(told()).toEqual([
    ['pageStatusClick', expect.objectContaining({ projectId: 'pageStatusPageOnLoad', url: '首页' })],
    ['pageStatusClick', expect.objectContaining({ projectId: 'pageStatusPageOnShow', url: '首页' })],
    ['click', expect.objectContaining({ trackId: '7', doctorId: '12', miniProgramPath: paths[1] })],
  ])
  const stays = vi.mocked(trackUnlessFromMessage).mock.calls.map(([, properties]) => properties)
  expect(stays).toMatchObject([
    { view_core_page_url: '首页', view_core_page_referrer: '', stay_time: 1, channel_source: '默认值' },
    { view_core_page_url: '医生详情页', view_core_page_referrer: '首页', stay_time: 0 },
    { view_core_page_url: 'pages/jump/index', view_core_page_referrer: '医生详情页', stay_time: 2 },
  ])
})
