/*
 * Offers a menu on a long press, with entries that depend on the message's kind, its sender and
 * the phone. The message is read once per press, and the chosen entry runs on that same message
 * even if the row shows another by then. Where no entry applies, no menu opens.
 */
import { trackApiError } from '@/analytics/trackKit'
import { globalData } from '@/app/globalData'
import { settings } from '@/app/settings'
import { copy } from '@/runtime/device'
import { showActionSheet, showToast } from '@/runtime/feedback'
import { usePage } from '@/runtime/hooks'
import { useLongPress } from '@/runtime/use/useLongPress'
import { cardsApi } from '@/server/endpoints/cards'
import { http } from '@/server/http'
import { showRefusal } from '@/server/reply'
import type { ChatMessage, MessageKind } from '@/server/types/chat'
import { useChat } from './chat'

const texts: MessageKind[] = [
  'MsgText',
  'MsgNoticeAnnounce',
  'MsgGroupNormal',
  'MsgWelcomeText',
  'MsgEmergencyCallText',
]

async function copyText({ msgDesc = '' }: ChatMessage): Promise<void> {
  try {
    await copy(msgDesc)
    showToast({ title: '复制成功' })
  } catch (failure) {
    // The failure ends here in a report and a toast, so the menu's own catch doesn't see it.
    trackApiError('setClipboardData', 0, failure)
    showToast({ title: '复制失败' })
  }
}

async function dealReport({ to: reportUserId, from: reportedUserId, msgId }: ChatMessage): Promise<void> {
  const report = { reportUserId, reportedUserId, reportedObjectId: msgId, reportedObjectType: 0 }
  await http.form(cardsApi.upload, report)
  const title = `您已成功举报。若您有任何问题，可拨打${settings.hotline}联系客服`
  showToast({ title, duration: 3500 })
}

/** What a finger that rests on a message is offered: to copy a text and, where the phone's store wants it, to report it. */
export function useMessageMenu(read: () => ChatMessage) {
  const page = usePage()
  const chat = useChat()

  return useLongPress(async () => {
    const message = read()
    const isTheirs = message.from !== chat.patientId && message.msgType !== 'MsgRefund'
    // An entry whose condition fails becomes false and is filtered out, so names and actions share
    // the same positions: for a text of the patient's own, copying is alone at index 0.
    const actions = [
      texts.includes(message.msgType) && { name: '复制内容', run: copyText },
      isTheirs && !globalData.isIos && { name: '举报', run: dealReport },
    ].filter(action => action !== false)
    if (!actions.length) return
    const choice = await showActionSheet(
      page,
      actions.map(({ name }) => name),
    ).catch(() => -1)
    // A menu that was rejected gives -1, which finds no action, so nothing runs.
    await actions[choice]?.run(message).catch(showRefusal)
  })
}
