import type { useConversation } from '@/components/chat/useConversation'
import { showRefusal } from '@/server/reply'
import type { ChatMessage, MessageKind } from '@/server/types/chat'
import { parseJson } from '@/utils/text'
import type { Talk } from './talk'

type Conversation = ReturnType<typeof useConversation<ChatMessage>>

/** After these the order, or what the patient may do, has changed. */
const changesOrder: MessageKind[] = [
  'MsgEndOrder',
  'MsgDiagnosis',
  'MsgRefund',
  'MsgApplyForReInquiry',
  'MsgUpdateChatButton',
  'MsgUpdateChatPage',
]

interface Page {
  talk: Talk
  conversation: Conversation
  /** True for what only the clock of a short consultation wants to know. */
  order: { hear: (message: ChatMessage) => boolean }
  /** puts the clinic's own message in the place of a picture or film on its way */
  replaceOwn: (message: ChatMessage) => boolean
  loadBaseInfo: () => Promise<void>
  loadInfo: () => Promise<void>
}

/** What the open socket says: messages, changes of them, and signals that nobody reads. */
export function useFrames({ talk, conversation, order, replaceOwn, loadBaseInfo, loadInfo }: Page) {
  /** whom the clinic was asked about: one who stays unknown isn't asked for again with each message */
  const askedFor = new Set<string>()

  function hear(text: string): void {
    // The answer to a ping is no record.
    const frame = parseJson<ChatMessage>(text)
    if (!frame?.msgType) return
    if (frame.msgType === 'MsgNotifyPatientGroupOrSingle') return void loadBaseInfo().catch(() => undefined)
    meet(frame)
    if (changeListed(frame) || heed(frame)) return
    if (isShown(frame)) {
      if (!replaceOwn(frame)) conversation.add(frame)
    } else if (frame.deleted !== undefined) conversation.change(frame.msgId, { deleted: frame.deleted })
    follow(frame)
  }

  /** Somebody of the studio whom the patient hasn't met. */
  function meet({ fromMemberId }: ChatMessage): void {
    if (!fromMemberId || talk.baseInfo.memberInfoMap?.[fromMemberId] || askedFor.has(fromMemberId)) return
    askedFor.add(fromMemberId)
    loadBaseInfo().catch(() => askedFor.delete(fromMemberId))
  }

  /** Of a message that is there, only what its card shows can change; a voice comes again as a new one. */
  function changeListed(frame: ChatMessage): boolean {
    const listed = conversation.find(frame.msgId)
    if (!listed || frame.msgType === 'MsgSound' || !isShown(frame)) return false
    // The clinic has the patient's own message, whatever became of the answer to it.
    const sendOver = listed.sendOver === undefined ? undefined : true
    const { clientMeta, clientMetaNew = listed.clientMetaNew } = frame
    // A plan is withdrawn, or paid: what the frame doesn't speak of stays.
    const msgPayload = frame.msgPayload && { ...listed.msgPayload, ...frame.msgPayload }
    const changed = {
      ...listed,
      sendOver,
      clientMeta,
      clientMetaNew,
      msgPayload: msgPayload ?? listed.msgPayload,
    }
    if (JSON.stringify(changed) !== JSON.stringify(listed)) conversation.change(frame.msgId, changed)
    return true
  }

  /** True for signals, which end here. */
  function heed(frame: ChatMessage): boolean {
    const { msgType, from } = frame
    if (msgType === 'MsgQuickOrderShowRefundBtnPush') {
      showRefund(true)
      return true
    }
    if (talk.isQuick && order.hear(frame)) return true
    if (msgType === 'DoctorRequestAuthorization' || msgType === 'MsgRefreshTopicMeta') return true
    // What the patient wrote here is there already.
    if (msgType === 'MsgText' && from === talk.patientId) return true
    if (talk.isQuick && from === talk.doctorId && msgType !== 'MsgSystem') showRefund(false)
    return false
  }

  function showRefund(showRefundBtn: boolean): void {
    if (talk.info) talk.info = { ...talk.info, btnStatus: { ...talk.info.btnStatus, showRefundBtn } }
  }

  function follow({ msgType }: ChatMessage): void {
    if (changesOrder.includes(msgType)) void loadInfo().catch(showRefusal)
    if (msgType === 'MsgUpdateChatPage') void catchUp().catch(showRefusal)
  }

  /** Fetches what was said while nobody listened, and what follows from it. */
  async function catchUp(): Promise<void> {
    const former = conversation.messages.value
    await conversation.refresh()
    if (former.length && latestChange(former) !== latestChange(conversation.messages.value)) await loadInfo()
  }

  return { hear, catchUp }
}

const latestChange = (messages: readonly ChatMessage[]): string | undefined =>
  messages.findLast(({ msgType }) => changesOrder.includes(msgType))?.msgId

/** Only a message that says it isn't recalled shows; one that says nothing of it neither shows nor recalls. */
const isShown = ({ deleted }: ChatMessage): boolean => deleted === 0 || deleted === '0'
