// @vitest-environment jsdom
// happy-dom runs the sanitiser without removing anything.
import { createApp, nextTick } from 'vue'
import { expect, it, vi } from 'vitest'
import RichText from './RichText.vue'

/**
 * Mounts the component into a fresh element and returns that element. Assertions may run only
 * after the pending dynamic imports have settled and Vue has had one more tick to render.
 */
async function show(text: string, onLink?: (address: string) => void) {
  const root = document.createElement('div')
  createApp(RichText, { text, onLink }).mount(root)
  await vi.dynamicImportSettled()
  await nextTick()
  return root
}

// A bare `<` comes back as `&lt;` because innerHTML serialises it. A script goes together with its
// content, while the link keeps its text and loses only its address and class.
it.each([
  [
    '<em style="color:#F86D51;font-style:normal">王</em>医生<br>3 < 5',
    '<em style="color:#F86D51;font-style:normal">王</em>医生<br>3 &lt; 5',
  ],
  ['a<script>alert(1)</script><img src=x onerror=alert(1)>', 'a<img src="x">'],
  ['<iframe src="//x"></iframe><a href="javascript:alert(1)" class="x">b</a>', '<a>b</a>'],
])('%s becomes %s', async (text, markup) => {
  expect((await show(text)).firstElementChild?.innerHTML).toBe(markup)
})

it('hands on the tap on a link instead of following it', async () => {
  const opened = vi.fn()
  const root = await show('<a href="https://x.cn/?a=1&amp;b=2"><b>详情</b></a>', opened)
  // The click starts on the inner `b`, so it must bubble to reach the link, and only a cancelable
  // event can report defaultPrevented.
  const tap = new MouseEvent('click', { bubbles: true, cancelable: true })
  root.querySelector('b')?.dispatchEvent(tap)
  expect(opened).toHaveBeenCalledWith('https://x.cn/?a=1&b=2')
  expect(tap.defaultPrevented).toBe(true)
})
