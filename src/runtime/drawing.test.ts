/*
 * Mounts a component over a reactive list with one broken entry, and checks by the drawn text that
 * only this entry is missing, also after an update.
 */
import { createApp, nextTick, reactive } from 'vue'
import { expect, it, vi } from 'vitest'
import DrawingTest from './DrawingTest.vue'

it('leaves out the entry of a list that fails, and draws the others, now and later', async () => {
  const reported = vi.fn()
  vi.stubGlobal('reportError', reported)
  // Really undefined behind the type `string[]`, so that drawing the entry throws.
  const forgotten: string[] = JSON.parse('{}').skills
  const doctors = reactive([
    { name: '陈静怡', skills: ['月经病'] },
    { name: '王立', skills: forgotten },
    { name: '李明', skills: ['失眠'] },
  ])
  const root = document.createElement('div')
  createApp(DrawingTest, { doctors }).mount(root)
  expect(root.textContent).toBe('3位：陈静怡月经病李明失眠陈静怡在先')
  expect(reported).toHaveBeenCalledOnce()

  Object.assign(doctors[1], { skills: ['咳嗽'] })
  // In one update the broken entry recovers and a sound one breaks.
  Object.assign(doctors[0], { name: '陈静', skills: forgotten })
  await nextTick()
  expect(root.textContent).toBe('3位：王立咳嗽李明失眠陈静在先')
})
