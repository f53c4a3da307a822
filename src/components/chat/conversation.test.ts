/*
 * Checks how a conversation grows from pages, how its times are labelled and how it is parted into
 * blocks. In `talk`, the array `said` plays the clinic's history, while `add` and `change` touch
 * only the conversation's own messages. Ids derive from times, so most cases compare lists of
 * times.
 */
import { describe, expect, it, vi } from 'vitest'
import { blockMaker } from './blocks'
import { sysTime, type Said } from './messages'
import { useConversation } from './useConversation'

const say = (time: number, more: Partial<Said> = {}): Said => ({ msgId: `m${time}`, msgTime: time, ...more })
const span = (from: number, to: number) =>
  Array.from({ length: to - from + 1 }, (_, index) => say(from + index))

/** A clinic with pages of three. */
function talk(said: Said[]) {
  // A message without a time compares as NaN, so it drops out as soon as `before` is given.
  const load = vi.fn(async (before?: string | number) =>
    said.filter(({ msgTime }) => !before || Number(msgTime) < Number(before)).slice(-3),
  )
  const conversation = useConversation<Said>(load)
  const times = () => conversation.messages.value.map(({ msgTime }) => msgTime)
  return { said, load, times, ...conversation }
}

describe('a conversation', () => {
  it('goes back page by page, and asks again for one that failed', async () => {
    const { load, loadOlder, refresh, times, isOver } = talk(span(1, 5))
    await refresh()
    load.mockRejectedValueOnce(new Error('no network'))
    await expect(loadOlder()).rejects.toThrow()
    // Two calls at once must share one request, or the count below would be five.
    await Promise.all([loadOlder(), loadOlder()])
    expect(times()).toEqual([1, 2, 3, 4, 5])
    await loadOlder()
    expect(isOver.value).toBe(true)
    await loadOlder()
    // These are the first page, the failure, the page with 1 and 2, and the empty one that ends
    // the history.
    expect(load).toHaveBeenCalledTimes(4)
  })

  it('fetches all that was missed, however much, and keeps what was there', async () => {
    const { said, refresh, times } = talk(span(1, 4))
    await refresh()
    said.push(...span(5, 14))
    // The newest page is 12 to 14 and begins after 4, so the stretch between needs further pages.
    await refresh()
    expect(times()).toEqual([2, 3, 4, ...span(5, 14).map(({ msgTime }) => msgTime)])
  })

  it('goes on from what says when it was sent', async () => {
    const { said, load, add, refresh, loadOlder, times } = talk([
      ...span(1, 3),
      { msgId: 'x' },
      ...span(4, 5),
    ])
    await refresh()
    said.push({ msgId: 'y' })
    add({ msgId: 'y' })
    await refresh()
    // The page 4, 5, y overlaps the known 5, so there is no gap and one request is enough.
    expect(load).toHaveBeenCalledTimes(2)
    await loadOlder()
    expect(times()).toEqual([1, 2, 3, undefined, 4, 5, undefined])
  })

  it('keeps what a late history can not know', async () => {
    const { said, load, refresh, add, change, find, times } = talk(span(1, 3))
    await refresh()
    add(say(4, { sendOver: false }))
    let answer: ((page: Said[]) => void) | undefined
    load.mockReturnValueOnce(new Promise(resolve => (answer = resolve)))
    const late = refresh()
    add(say(5))
    change('m3', { msgTime: 3, sendOver: true })
    // This answer lacks 4, which is on its way, and 5, which came since; its `m3` is older than
    // the change.
    answer?.([...said])
    await late
    expect(times()).toEqual([1, 2, 3, 4, 5])
    expect(find('m3')?.sendOver).toBe(true)

    // The history decides about a message whose answer was lost, and about what is no longer there.
    said.splice(2, 1)
    said.push(say(4), say(5))
    // The page is now 2, 4, 5: message 1 is older and stays, while 3 lies within that stretch and
    // goes.
    await refresh()
    expect(times()).toEqual([1, 2, 4, 5])
    expect(find('m4')?.sendOver).toBeUndefined()
  })
})

it('names the time above a message after a pause of more than a minute', () => {
  // `sysTime` reads the clock, which stands one minute after midnight here.
  vi.useFakeTimers({ now: new Date(2024, 4, 20, 0, 1) })
  const at = (...time: [number, number, number?]) => say(new Date(2024, 4, ...time).getTime())
  // Exactly 60 seconds give no label, 90 seconds do, and a time before midnight carries its date.
  const cases: [Said, Said | undefined, string][] = [
    [at(20, 0, 1), undefined, ''],
    [at(19, 23, 59), undefined, '2024-05-19 23:59'],
    [at(20, 0, 1), at(20, 0, 0), ''],
    [say(new Date(2024, 4, 20, 0, 0, 30).getTime()), at(19, 23, 59), '00:00'],
    [{ msgId: 'local' }, at(19, 23, 59), ''],
  ]
  for (const [message, former, label] of cases) expect(sysTime(message, former)).toBe(label)
  vi.useRealTimers()
})

it('leaves messages in their blocks, whatever comes before, after or between them', () => {
  // One maker serves all calls, since it remembers which block each message was in.
  const blocksOf = blockMaker<Said>()
  const shown = (times: number[]) =>
    blocksOf(messages.filter(({ msgTime }) => times.includes(Number(msgTime))))
  const messages = span(1, 9)
  const first = shown([4, 5, 6, 7])
  const longer = shown([1, 2, 3, 4, 5, 6, 7, 8])
  expect(longer.flatMap(block => block.messages)).toEqual(messages.slice(0, 8))
  // `toContain` compares by identity: 6 and 7 still follow 5, so their record is reused, whereas
  // the block of 4 gains a former message.
  expect(longer).toContain(first[1])
  // 9 joins the block that 8 began, so the last block is left out on both sides.
  expect(shown([1, 2, 3, 4, 5, 6, 7, 8, 9]).slice(0, -1)).toEqual(expect.arrayContaining(longer.slice(0, -1)))
  // One that is recalled or has arrived is another record in the same place.
  messages[4] = { ...messages[4] }
  const changed = shown([1, 2, 3, 4, 5, 6, 7, 8, 9])
  expect(changed.map(({ id }) => id)).toEqual(shown([1, 2, 3, 4, 5, 6, 7, 8, 9]).map(({ id }) => id))
})
