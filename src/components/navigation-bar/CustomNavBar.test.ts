/*
 * Renders the bar inside a real page stack and checks what it writes to the top page's `bar`, and
 * which settings request it sends. Page `a` hosts the component and takes its props from a shared
 * ref, while page `b` is empty and only supplies a query.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { createApp, defineComponent, h, nextTick, ref } from 'vue'
import { setCloudOrganId } from '@/app/edition'
import { definePages, navigateTo, reLaunch, run, topPage } from '@/runtime/pages'
import { http } from '@/server/http'
import CustomNavBar from './CustomNavBar.vue'

vi.stubGlobal('matchMedia', () => ({ matches: true }))
/**
 * Imported dynamically so that the stub above is in place first; a static import would be hoisted
 * over it.
 */
const { default: PageStack } = await import('@/runtime/ui/PageStack')

const props = ref<InstanceType<typeof CustomNavBar>['$props']>({})
const host = defineComponent(() => () => h(CustomNavBar, props.value))
definePages([{ path: 'a', title: '医生' }, { path: 'b' }], async route =>
  route === 'a' ? host : { render: () => null },
)
createApp(PageStack).mount(document.body.appendChild(document.createElement('div')))

const form = vi.fn()
const scroll = (scrollTop: number) => run(topPage()!, 'pageScroll', { scrollTop })

beforeEach(() => {
  vi.spyOn(http, 'form').mockImplementation(form.mockReset().mockResolvedValue({}))
  setCloudOrganId('')
})

it('turns white beyond the critical point and takes its first colours back above', async () => {
  props.value = { type: 'home', titleText: '青禾中医', titleTextColor: '#ffffff', backgroundColor: '#f86d51' }
  await reLaunch('/a')
  expect(topPage()?.bar.title).toBe('医生')

  // Only the title colour changes here. It shows at 51, but at 50 the bar returns to the white it
  // was opened with.
  props.value = { ...props.value, titleTextColor: '#000000' }
  await nextTick()
  scroll(51)
  expect(topPage()?.bar).toEqual({ title: '青禾中医', front: '#000000', background: '#ffffff' })
  scroll(50)
  expect(topPage()?.bar).toEqual({ title: ' ', front: '#ffffff', background: '#f86d51' })

  props.value = { transparentStyle: true }
  await reLaunch('/a')
  scroll(0)
  expect(topPage()?.bar).toEqual({ title: '医生', front: '#000000', background: 'rgba(0,0,0,0)' })
})

it('asks for the settings of the doctor that the open pages are about', async () => {
  props.value = {}
  await reLaunch('/b?doctorId=7')
  // The blank `doctorId` of the top page is skipped, so the 7 of the page beneath it counts.
  await navigateTo('/a?doctorId=%20&from=x')
  await vi.waitFor(() => expect(form.mock.lastCall?.[1]).toEqual({ sourceId: '7' }))

  form.mockClear()
  // With a cloud organ set, opening the page sends no settings request at all.
  setCloudOrganId('9')
  await reLaunch('/a')
  expect(form).not.toHaveBeenCalled()
})
