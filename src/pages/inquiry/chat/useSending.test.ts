import { effectScope, reactive } from 'vue'
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { useLastingConversation } from '@/components/chat/useLastingConversation'
import { patient, phoneChangesHands } from '@/runtime/person'
import { storage } from '@/runtime/storage'
import { chatApi } from '@/server/endpoints/chat'
import { http } from '@/server/http'
import type { ChatMessage } from '@/server/types/chat'
import { newTalk } from './talk'
import { useSending } from './useSending'

/** What the clinic has. */
let kept: ChatMessage[]
/** What becomes of the next sends: the answer is lost after or before the clinic has it, or it refuses. */
let fates: ('answer lost' | 'lost' | 'refused')[]

/**
 * Empties the storage before telling the app that the phone has another owner. `beforeEach` uses
 * it too, so no draft or pending message passes from one test to the next.
 */
function somebodyElseLogsIn(): void {
  storage.clear()
  phoneChangesHands()
}

beforeEach(() => {
  vi.useFakeTimers()
  somebodyElseLogsIn()
  kept = []
  fates = []
  // A check is answered from the text alone and returns before `fates.shift()`, so it uses up no
  // fate. Once `fates` is empty, sends succeed.
  vi.spyOn(http, 'post').mockImplementation(async (path, data) => {
    const message = data as ChatMessage
    if (path === chatApi.checkChatMsg)
      return { sensitiveWords: message.msgDesc?.includes('转账') ? ['转账'] : [] }
    const fate = fates.shift()
    if (fate === 'refused') throw { data: { code: 140040, message: '问诊已结束' } }
    // 'answer lost' stores the message and then throws below; 'lost' throws without storing. A
    // repeated `msgId` isn't stored twice, so a resend after a lost answer leaves one copy.
    if (fate !== 'lost' && !kept.some(({ msgId }) => msgId === message.msgId)) {
      kept.push({ ...message, sendOver: undefined })
    }
    if (fate) throw { data: {}, errMsg: 'request:fail timeout' }
    return { msgId: message.msgId }
  })
})
afterEach(() => {
  vi.useRealTimers()
  vi.restoreAllMocks()
})

function chat() {
  const talk = reactive({
    ...newTalk({ doctorId: 'd1', patientId: 'p1' }),
    info: { orderStatusStr: 'consulting' },
  })
  // Stopping this scope stands for leaving the page: effects made inside `run` end with it.
  const page = effectScope()
  const opened = page.run(() => {
    const conversation = useLastingConversation(['d1', 'p1'], async before => (before ? [] : kept))
    const page = { talk, conversation, canWrite: () => true, shown: () => {}, clicked: () => {} }
    return { conversation, ...useSending(page) }
  })
  if (!opened) throw new Error('The scope is over.')
  const { conversation, msgDesc, sensitiveWords, sendMsg } = opened
  const send = (text: string) => {
    msgDesc.value = text
    sendMsg()
  }
  // A trailing '…' marks a message whose `sendOver` is still false. Stored copies have it
  // undefined and show plain text.
  const bubbles = () =>
    conversation.messages.value.map(({ msgDesc, sendOver }) => (sendOver === false ? `${msgDesc}…` : msgDesc))
  return { msgDesc, sensitiveWords, send, sendMsg, bubbles, leave: () => page.stop() }
}

// The spaces around the first text are trimmed, and the second tap finds an empty field and adds
// no bubble.
it('shows a message from the tap on, and sends in the order of the taps', async () => {
  const { send, sendMsg, bubbles, msgDesc } = chat()
  send(' 您好 ')
  sendMsg()
  send('胃疼')
  expect(bubbles()).toEqual(['您好…', '胃疼…'])
  expect(msgDesc.value).toBe('')
  await vi.runAllTimersAsync()
  expect(bubbles()).toEqual(['您好', '胃疼'])
  expect(kept.map(({ msgDesc }) => msgDesc)).toEqual(['您好', '胃疼'])
})

// The first send is stored although it fails, so its resend meets a known `msgId`. Both texts must
// still end up in `kept` once, in order.
it('loses and doubles nothing whose answer is lost', async () => {
  fates = ['answer lost', 'lost', 'lost']
  const { send, bubbles } = chat()
  send('一')
  send('二')
  await vi.runAllTimersAsync()
  expect(bubbles()).toEqual(['一', '二'])
  expect(kept.map(({ msgDesc }) => msgDesc)).toEqual(['一', '二'])
})

// The first row is stopped by the word check and needs no fate; the second passes the check and is
// refused on sending. Either way the text goes in front of the newer words with a line break, as
// in '还在吗\n，谢谢'.
it.each([
  ['may not be sent', '请转账', [], ['转账']],
  ['is refused', '还在吗', ['refused' as const], []],
])(
  'gives the words back, before what was written since, when a message %s',
  async (_, text, refusals, words) => {
    fates = refusals
    const { send, bubbles, msgDesc, sensitiveWords } = chat()
    send(text)
    msgDesc.value = '，谢谢'
    await vi.runAllTimersAsync()
    expect(bubbles()).toEqual([])
    expect(msgDesc.value).toBe(`${text}\n，谢谢`)
    expect(sensitiveWords.value).toEqual(words)
  },
)

// The two losses keep the messages pending while the page is left, reopened and left again. The
// two refusals then put 一 and 二 back before '，四', and 三 meets no fate and arrives.
it('shows whoever has left and comes back their words in the field and on their way', async () => {
  fates = ['lost', 'lost', 'refused', 'refused']
  const former = chat()
  for (const text of ['一', '二', '三']) former.send(text)
  former.msgDesc.value = '，四'
  await vi.advanceTimersByTimeAsync(100)
  former.leave()
  const { bubbles, leave } = chat()
  expect(bubbles()).toEqual(['一…', '二…', '三…'])
  leave()
  await vi.runAllTimersAsync()
  expect(chat().msgDesc.value).toBe('一\n二\n，四')
  expect(chat().bubbles()).toEqual(['三'])
})

// Logging out hides the draft but keeps it for the same person's return; a change of hands removes
// it.
it('leaves nothing of it to somebody else', async () => {
  const former = chat()
  former.msgDesc.value = '夜里咳得厉害'
  former.leave()
  patient.isLoggedIn = () => false
  expect(chat().msgDesc.value).toBe('')
  patient.isLoggedIn = () => true
  expect(chat().msgDesc.value).toBe('夜里咳得厉害')
  somebodyElseLogsIn()
  expect(chat().msgDesc.value).toBe('')
})

it('sends nothing in the name of whoever logs in next', async () => {
  fates = ['lost']
  const { send, leave } = chat()
  send('一')
  send('二')
  await vi.advanceTimersByTimeAsync(100)
  // Whatever has been posted so far is the limit: a resend of 一 or a first send of 二 after the
  // change would raise the count.
  const checked = vi.mocked(http.post).mock.calls.length
  somebodyElseLogsIn()
  leave()
  await vi.runAllTimersAsync()
  expect(http.post).toHaveBeenCalledTimes(checked)

  // The clinic has just been asked whether this may be said.
  chat().send('三')
  somebodyElseLogsIn()
  await vi.runAllTimersAsync()
  expect([kept, storage.get('drafts chat')]).toEqual([[], ''])
})
