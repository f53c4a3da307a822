/*
 * Runs isNewConsult with the page opener and the ticket mocked and both http methods spied on,
 * then checks its answer, the page it opens and how many snapshots it posts.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { openPage } from '@/app/openPage'
import { getTicket } from '@/app/ticket'
import { http } from '@/server/http'
import { isNewConsult } from './consultEntry'

vi.mock('@/app/openPage')
vi.mock('@/app/ticket')
// Clears the recorded calls, or the last test would still see the pages opened by the rows before
// it.
afterEach(() => vi.clearAllMocks())

test.each([
  ['whoever is unknown logs in there', '', {}, 'pages/consult/entry', 0],
  ['earlier records are offered', 'ticket', { hasHistorySnapshot: true }, 'pages/consult/entry', 0],
  ['the first one is created', 'ticket', {}, 'pages/consult/patientInfo', 1],
])('before a consultation %s', async (_, ticket, process, route, created) => {
  vi.mocked(getTicket).mockReturnValue(ticket)
  vi.spyOn(http, 'get').mockResolvedValue(process)
  const post = vi.spyOn(http, 'post').mockResolvedValue({ snapshotId: 's1' })
  expect(await isNewConsult('d1', 'charge')).toBe(true)
  expect(openPage).toHaveBeenCalledWith(
    route,
    expect.objectContaining({ doctorId: 'd1', inquiryType: 'charge' }),
  )
  expect(post).toHaveBeenCalledTimes(created)
})

test('without a record the purchase goes on', async () => {
  vi.mocked(getTicket).mockReturnValue('ticket')
  // A failed lookup counts as no history, so the snapshot is still posted; its answer has no
  // snapshotId, which gives false.
  vi.spyOn(http, 'get').mockRejectedValue({ data: { code: 500 } })
  vi.spyOn(http, 'post').mockResolvedValue({})
  expect(await isNewConsult('d1', 'charge')).toBe(false)
  expect(openPage).not.toHaveBeenCalled()
})
