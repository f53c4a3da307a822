/*
 * Mounts the box once with a reactive list and an interval of 1000 ms, then moves fake time and a
 * hand-fed visibility signal. Each check reads the last row in the DOM, which is the row that came
 * most recently.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { createApp, h, nextTick, ref } from 'vue'
import MarqueeBox from './MarqueeBox.vue'

let look: (visible: boolean) => void
vi.mock('@/runtime/layout', () => ({
  // The mock keeps the callback, so the test decides through `look` when the rows are in sight.
  observe: (_: Element, __: object, tell: typeof look) => {
    look = tell
    return () => {}
  },
}))

const list = ref<string[]>([])
const root = document.createElement('div')
const slots = { default: ({ row }: { row: string }) => row }
createApp(() => h(MarqueeBox, { list: list.value, interval: 1000 }, slots)).mount(root)

/** the row that came last */
const shown = () => root.querySelector('[class*=row]:last-child')?.textContent

async function wait(milliseconds: number) {
  await vi.advanceTimersByTimeAsync(milliseconds)
  await nextTick()
  return shown()
}

beforeEach(() => {
  vi.useFakeTimers()
})

it('rolls several rows while they are in sight, and begins anew with a new list', async () => {
  list.value = ['一', '二']
  expect(await wait(5000)).toBe('一')
  look(true)
  expect(await wait(1000)).toBe('二')
  expect(await wait(1000)).toBe('一')
  expect(await wait(1000)).toBe('二')
  list.value = ['三', '四']
  expect(await wait(0)).toBe('三')
  look(false)
  expect(await wait(5000)).toBe('三')
  // With a single row the text is still the same after five intervals in sight.
  list.value = ['五']
  look(true)
  expect(await wait(5000)).toBe('五')
})
