/*
 * Checks how many pages `useFreeDoctors` fetches by itself and how it recovers from a failure.
 * `clinicHas` replaces `http.post` and returns a list that goes on filling with the page numbers
 * asked for.
 */
import { expect, test, vi } from 'vitest'
import { ref } from 'vue'
import { allDoctors } from '@/components/doctor-filter/filterSelection'
import { http } from '@/server/http'
import { useFreeDoctors } from './useFreeDoctors'

/**
 * A timer fires after the pending promise callbacks, so the chained mock calls are through by
 * then.
 */
const settled = () => new Promise<void>(resolve => setTimeout(resolve))

/** The clinic has these pages, each with so many doctors. */
function clinicHas(...pages: number[]) {
  const asked: number[] = []
  vi.spyOn(http, 'post').mockImplementation(async (_, query) => {
    const { pageNo } = query as { pageNo: number }
    asked.push(pageNo)
    const result = Array.from({ length: pages[pageNo - 1] }, (_, row) => ({ doctorId: `${pageNo}-${row}` }))
    return { result, hasNextPage: pageNo < pages.length }
  })
  return asked
}

// The newest page doesn't count towards the 20: after 3 and 20 doctors only 3 count, so a third
// call follows, and three is the limit.
test.each([
  ['the last page ends them', [20, 5], [1, 2]],
  ['two full pages are enough at first', [20, 20, 20], [1, 2]],
  ['a short page calls for a third', [3, 20, 20, 20], [1, 2, 3]],
  ['nobody at all', [0], [1]],
])('free doctors: %s', async (_, pages, calls) => {
  const asked = clinicHas(...pages)
  const list = useFreeDoctors(ref(allDoctors))
  await settled()
  expect(asked).toEqual(calls)
  expect(list.rows.length).toBe(calls.reduce((sum, page) => sum + pages[page - 1], 0))
  expect(list.loading).toBe(false)
})

test('a failure ends the round, and the next call goes on', async () => {
  const asked = clinicHas(20, 20)
  // The rejected call never reaches the mock that records pages, so the 1 in `asked` is the retry.
  vi.mocked(http.post).mockRejectedValueOnce({ data: { code: 500 } })
  const list = useFreeDoctors(ref(allDoctors))
  await settled()
  expect(list).toMatchObject({ failed: true, loading: false })
  void list.loadMore()
  await settled()
  expect(asked).toEqual([1, 2])
})
