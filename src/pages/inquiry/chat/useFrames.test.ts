/*
 * Checks what `useFrames` makes of frames from the socket, with a real conversation and stubs for
 * what it would ask the clinic. `chat` builds such a page, frames go in as JSON text, and the
 * tests look at the messages in the conversation, at `talk` and at how often the stubs were
 * called. What the clinic would hand out on a refresh is the `history` array, which a test fills
 * itself.
 */
import { reactive } from 'vue'
import { expect, it, vi } from 'vitest'
import { useConversation } from '@/components/chat/useConversation'
import type { ChatMessage } from '@/server/types/chat'
import { newTalk } from './talk'
import { useFrames } from './useFrames'

/**
 * A plain message of the doctor that says it isn't recalled; without `deleted: 0` it wouldn't be
 * shown. Its words equal its id, so a change of words is easy to see.
 */
const text = (msgId: string, more: Partial<ChatMessage> = {}): ChatMessage => ({
  msgId,
  msgType: 'MsgText',
  msgDesc: msgId,
  from: 'd1',
  to: 'p1',
  deleted: 0,
  ...more,
})

function chat({ isQuick = false } = {}) {
  const history: ChatMessage[] = []
  // `info` has to exist, if only empty: the refund button isn't touched while it is missing.
  const talk = reactive({ ...newTalk({ doctorId: 'd1', patientId: 'p1' }), isQuick, info: {} })
  const conversation = useConversation<ChatMessage>(async () => history)
  // Stands in for the clock of a short consultation: it keeps the typing signal to itself and lets
  // the rest through.
  const order = { hear: vi.fn(({ msgType }: ChatMessage) => msgType === 'MsgInputIng') }
  const loadBaseInfo = vi.fn(async () => {})
  const loadInfo = vi.fn(async () => {})
  const { hear, catchUp } = useFrames({
    talk,
    conversation,
    order,
    // No picture is on its way here, so each frame that shows and isn't listed yet is added.
    replaceOwn: () => false,
    loadBaseInfo,
    loadInfo,
  })
  const shown = () =>
    conversation.messages.value.map(({ msgId, deleted }) => (Number(deleted) ? `${msgId} recalled` : msgId))
  return {
    talk,
    conversation,
    history,
    catchUp,
    loadBaseInfo,
    loadInfo,
    shown,
    hear: (frame: object) => hear(JSON.stringify(frame)),
  }
}

it.each<[string, object[], string[]]>([
  ['adds what the doctor says, once', [text('a'), text('b'), text('a')], ['a', 'b']],
  ['recalls in place', [text('a'), text('b'), text('a', { deleted: 1 })], ['a recalled', 'b']],
  ['recalls nothing that it never had', [text('a', { deleted: 1 })], []],
  ['shows nothing that doesn’t say whether it stands', [text('a', { deleted: undefined })], []],
  ['adds no echo of the patient’s own words', [text('a', { from: 'p1' })], []],
  [
    'puts a voice that comes again at the end',
    [text('a', { msgType: 'MsgSound' }), text('b'), text('a', { msgType: 'MsgSound' })],
    ['b', 'a'],
  ],
  ['keeps signals out of sight', [text('a', { msgType: 'MsgRefreshTopicMeta' })], []],
])('%s', (_, frames, shown) => {
  const page = chat()
  frames.forEach(page.hear)
  expect(page.shown()).toEqual(shown)
})

it('changes a card in its place, and knows by the echo that the clinic has a message', () => {
  const { hear, conversation } = chat()
  hear(text('card', { clientMeta: '{"status":0}' }))
  // On its way still: `sendOver` is false until the echo with the same id comes.
  conversation.add(text('own', { from: 'p1', sendOver: false }))
  hear(text('card', { clientMeta: '{"status":1}', msgDesc: 'other' }))
  hear(text('own', { from: 'p1' }))
  // The card takes the new `clientMeta` but keeps its words: 'other' is ignored.
  expect(conversation.find('card')).toMatchObject({ clientMeta: '{"status":1}', msgDesc: 'card' })
  expect(conversation.find('own')?.sendOver).toBe(true)
})

it('asks once who somebody new of the studio is, and anew how the order is when it ends', () => {
  const { hear, loadBaseInfo, loadInfo } = chat()
  // The stub never fills `memberInfoMap`, so m1 stays unknown. That the second message doesn't ask
  // again is owed to the memory of who was asked about.
  for (const msgId of ['a', 'b']) hear(text(msgId, { fromMemberId: 'm1' }))
  expect(loadBaseInfo).toHaveBeenCalledTimes(1)
  expect(loadInfo).not.toHaveBeenCalled()
  hear(text('end', { msgType: 'MsgEndOrder' }))
  expect(loadInfo).toHaveBeenCalledTimes(1)
})

it('asks anew how the order is when it has ended while the line was down', async () => {
  const { hear, catchUp, history, loadInfo, shown } = chat()
  // Something must be listed beforehand: a catch-up that starts from an empty conversation doesn't
  // ask for the order.
  hear(text('a'))
  // The same message comes back, and neither list holds one that changes the order, so there is
  // nothing to ask.
  history.push(text('a'))
  await catchUp()
  expect(loadInfo).not.toHaveBeenCalled()
  // Now the latest such message goes from none to 'end', which makes the catch-up load the info
  // once.
  history.push(text('end', { msgType: 'MsgEndOrder' }))
  await catchUp()
  expect(loadInfo).toHaveBeenCalledTimes(1)
  expect(shown()).toEqual(['a', 'end'])
})

it('offers money back only until the doctor of a short consultation speaks', () => {
  const { hear, talk, shown } = chat({ isQuick: true })
  hear(text('x', { msgType: 'MsgQuickOrderShowRefundBtnPush' }))
  expect(talk.info).toMatchObject({ btnStatus: { showRefundBtn: true } })
  // Typing isn't speaking: the clock takes this signal before the button is looked at, so it is
  // 'a' that takes the offer away.
  hear(text('typing', { msgType: 'MsgInputIng' }))
  hear(text('a'))
  expect(talk.info).toMatchObject({ btnStatus: { showRefundBtn: false } })
  expect(shown()).toEqual(['a'])
})
