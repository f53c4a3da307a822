/*
 * Plays a clinic that may record a wish and still lose the answer, and checks that such a wish
 * isn't recorded twice, nor taken for done when it never arrived. Single outcomes are queued on
 * the mocks, so the tests depend on how often send and find are called.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { APOLOGY, feedback, showToast } from '@/runtime/feedback'
import { storage } from '@/runtime/storage'
import { sendsAgain, sendsOnce } from './sendsOnce'

/**
 * Without a code in its data a failure leaves open whether the wish was done; the code in refused
 * settles that it wasn't.
 */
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
  /** the app is started */
  const start = () => sendsOnce(send, find, 'person')
  // Each start has its own memory of answers, while the doubt kept under 'person' stays in storage
  // for the next one.
  return { people, send, find, loseAnswer, start, add: start() }
}

beforeEach(storage.clear)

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

  // The first add sends and loses its answer. The next two only ask find, because the doubt stays
  // until find has answered, so the name is recorded once.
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

it('asks what has arrived before the same is sent again: by a new start of the app, or from another page', async () => {
  const { people, send, find, start, add } = clinic()
  // The name is recorded but the promise never settles, as when the app ends while it waits.
  send.mockImplementationOnce(name => {
    people.push(name)
    return new Promise(() => {})
  })
  void add('王小明')
  const restarted = start()
  await expect(restarted('王小明')).resolves.toBe('王小明')
  expect(people).toEqual(['王小明'])

  // Another of the same name is somebody else, unless an answer is due.
  await restarted('王小明')
  send.mockImplementationOnce(async name => {
    // The name arrives only after a timer, so the second call has to wait for the first answer
    // before it asks find. Asked at once, find would know nothing and the name would go out twice.
    await new Promise(arrived => setTimeout(arrived))
    people.push(name)
    return name
  })
  const answers = await Promise.all([restarted('周明远'), restarted('周明远')])
  expect(answers).toEqual(['周明远', '周明远'])
  expect(people).toEqual(['王小明', '王小明', '周明远'])
  expect(find).toHaveBeenCalledTimes(2)
})

it('takes "it is there already" for an arrival only when an answer was lost', async () => {
  const isThere = { data: { code: 111020, message: '您已领取过' } }
  const send = vi.fn<(coupon: string) => Promise<string | undefined>>()
  const claim = sendsAgain(send, reason => (reason === isThere ? 'received' : undefined))
  send.mockRejectedValueOnce(isThere)
  await expect(claim('20元')).rejects.toBe(isThere)

  send.mockRejectedValueOnce(lost).mockRejectedValueOnce(isThere)
  await expect(claim('20元')).resolves.toBe('received')
  // The try and its repeat are both lost, so the doubt remains, and the next claim may take "there
  // already" for received.
  send.mockRejectedValueOnce(lost).mockRejectedValueOnce(lost)
  await expect(claim('20元')).rejects.toBe(lost)
  send.mockRejectedValueOnce(isThere)
  await expect(claim('20元')).resolves.toBe('received')

  send.mockRejectedValueOnce(lost).mockResolvedValueOnce(undefined)
  await expect(claim('20元')).resolves.toBeUndefined()
  // The claims above sent 1, 2, 2, 1 and 2 times: repeats go through send as well.
  expect(send).toHaveBeenCalledTimes(8)
})
