import { expect, it, vi } from 'vitest'
import { getCurrentPages, navigateTo, redirectTo, switchTab, type Page } from '@/runtime/pages'
import { openLink } from './openPage'

vi.mock('@/runtime/pages')

it.each([
  { url: '/pages/ask/ask?doctorId=7', depth: 9, by: navigateTo },
  { url: '/pages/ask/ask?doctorId=7', depth: 10, by: redirectTo },
  { url: '/pages/tabbar/message?from=push', depth: 10, by: switchTab },
])('opens $url above $depth pages', ({ url, depth, by }) => {
  vi.mocked(getCurrentPages).mockReturnValue(Array<Page>(depth))
  void openLink(url)
  expect(by).toHaveBeenCalledExactlyOnceWith(url)
})
