import { expect, it, vi } from 'vitest'
import { APOLOGY, feedback, showToast } from '@/runtime/feedback'
import { sendsAgain, sendsOnce } from './sendsOnce'

const lost = { data: {}, errMsg: 'request:fail' }
const refused = { data: { code: 40010, message: '请完善患者信息' } }

/** A clinic that keeps whom it is sent, on a line that fails as told. */
function clinic() {
  const people: string[] = []
  const send = vi.fn(async (name: string) => {
    people.push(name)
    return name
  })
  const find = vi.fn(async (name: string) => people.find(known => known === name))
  const loseAnswer = async (name: string) => {
    people.push(name)
    throw lost
  }
  return { people, send, find, loseAnswer, add: sendsOnce(send, find) }
}

it('takes for done what the clinic has, although its answer was lost', async () => {
  const { people, send, find, loseAnswer, add } = clinic()
  send.mockImplementationOnce(name => {
    showToast({ title: APOLOGY })
    return loseAnswer(name)
  })
  find.mockImplementationOnce(async name => {
    expect(feedback.toast).toBeUndefined()
    return name
  })
  await expect(add('王小明')).resolves.toBe('王小明')

  send.mockImplementationOnce(loseAnswer)
  find.mockRejectedValueOnce(lost).mockRejectedValueOnce(lost)
  await expect(add('周明远')).rejects.toBe(lost)
  await expect(add('周明远')).rejects.toBe(lost)
  await expect(add('周明远')).resolves.toBe('周明远')
  expect(people).toEqual(['王小明', '周明远'])
})

it('sends anew what the clinic has never got, and what it has refused', async () => {
  const { people, send, find, add } = clinic()
  showToast({ title: APOLOGY })
  send.mockRejectedValueOnce(lost)
  await expect(add('王小明')).rejects.toBe(lost)
  expect(feedback.toast?.title).toBe(APOLOGY)
  await add('王小明')
  find.mockClear()

  send.mockRejectedValueOnce(refused)
  await expect(add('周明远')).rejects.toBe(refused)
  await add('周明远')
  expect(people).toEqual(['王小明', '周明远'])
  expect(find).not.toHaveBeenCalled()
})

it('takes "it is there already" for an arrival only when an answer was lost', async () => {
  const isThere = { data: { code: 111020, message: '您已领取过' } }
  const send = vi.fn<(coupon: string) => Promise<string | undefined>>()
  const claim = sendsAgain(send, reason => (reason === isThere ? 'received' : undefined))
  send.mockRejectedValueOnce(isThere)
  await expect(claim('20元')).rejects.toBe(isThere)

  send.mockRejectedValueOnce(lost).mockRejectedValueOnce(isThere)
  await expect(claim('20元')).resolves.toBe('received')
  send.mockRejectedValueOnce(lost).mockRejectedValueOnce(lost)
  await expect(claim('20元')).rejects.toBe(lost)
  send.mockRejectedValueOnce(isThere)
  await expect(claim('20元')).resolves.toBe('received')

  send.mockRejectedValueOnce(lost).mockResolvedValueOnce(undefined)
  await expect(claim('20元')).resolves.toBeUndefined()
  expect(send).toHaveBeenCalledTimes(8)
})
