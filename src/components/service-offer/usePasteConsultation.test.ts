/*
 * Runs the consultation against scripted clinic replies and checks which doctor's services are
 * offered and when the chat opens. Page opening and HTTP are mocked, so the order of the queued
 * replies stands for the order of requests.
 */
import { expect, it, vi } from 'vitest'
import { openPage } from '@/app/openPage'
import { http } from '@/server/http'
import { usePasteConsultation } from './usePasteConsultation'

vi.mock('@/app/openPage')
vi.mock('@/server/http', () => ({ http: { get: vi.fn() } }))
// The page always counts as present here, so only the request counter decides whether an answer is
// still wanted.
vi.mock('@/runtime/use/useWayOn', () => ({ useWayOn: () => ({ isHere: () => true }) }))

it.each([
  [{}, 'd2'],
  [{ isDoctors: true }, 'd1'],
])('offers, with %j, the services of %s', async (manner, doctorId) => {
  const { consult, offer } = usePasteConsultation()
  // The judgement lacks jumpToChatPage, so a second request for services follows. By default its
  // d2 wins over the asked d1; isDoctors skips it.
  vi.mocked(http.get)
    .mockResolvedValueOnce({ doctorId: 'd2' })
    .mockResolvedValueOnce({ showService: true, entryServices: [] })
  await consult({ doctorId: 'd1', fromReminder: '' }, manner)
  expect(offer.value?.doctorId).toBe(doctorId)
})

it('leads to the doctor only who still waits for it', async () => {
  const { consult, turnAway } = usePasteConsultation()
  const asked = { doctorId: 'd1', fromReminder: '' }
  vi.mocked(http.get).mockResolvedValue({ jumpToChatPage: true, doctorId: 'd1', patientId: 'p1' })
  // Not awaited: turnAway has to raise the counter from 1 to 2 while this request still holds 1.
  const former = consult(asked)
  turnAway()
  await former
  expect(openPage).not.toHaveBeenCalled()
  await consult(asked)
  expect(openPage).toHaveBeenCalledOnce()

  // The same rejection is swallowed for a request turned away and thrown for one still wanted.
  vi.mocked(http.get).mockRejectedValue('over')
  const refused = consult(asked)
  turnAway()
  await refused
  await expect(consult(asked)).rejects.toBe('over')
})
