/*
 * Runs openLink against a mocked pages runtime and looks at which function receives the address,
 * query included.
 */
import { expect, it, vi } from 'vitest'
import { openAbove, switchTab } from '@/runtime/pages'
import { openLink } from './openPage'

vi.mock('@/runtime/pages')

it.each([
  { url: '/pages/ask/ask?doctorId=7', by: openAbove },
  { url: '/pages/tabbar/message?from=push', by: switchTab },
])('opens $url', ({ url, by }) => {
  void openLink(url)
  expect(by).toHaveBeenCalledExactlyOnceWith(url)
})
