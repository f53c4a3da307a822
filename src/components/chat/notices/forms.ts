/*
 * Builds the card for a form in a quick consultation. The message's kind picks an entry of
 * `forms`, the status in its data picks the text and the target, and the sender decides the
 * wording and who counts as the doctor. A kind without an entry gets the summary card. Addresses
 * are only built when `open` runs.
 */
import type { IconName } from '@/components/icon/icons'
import { pageAddress, type PageAddress } from '@/runtime/address'
import type { ChatMessage, MessageKind } from '@/server/types/chat'
import type { Chat } from '../chat'
import { metaOf } from '../chatConstants'
import type { Notice } from './notice'

const STATUS = { UNFILL: 0, FILLED: 1, EXPIRED: 2 } as const

interface Form {
  icon: IconName
  name: string
  /** what the patient does with it, and has done */
  verb: string
  sent: string
  page: 'pages/inquiry/quickOrder/medicalRecord' | 'pages/secret/step/sheet' | 'pages/secret/step/tonguePic'
}

const forms: Partial<Record<MessageKind, Form>> = {
  MsgMedicalHistory: {
    icon: 'sheet',
    name: '个人病史',
    verb: '填写',
    sent: '已提交',
    page: 'pages/inquiry/quickOrder/medicalRecord',
  },
  MsgApplyForInquiry: {
    icon: 'sheet',
    name: '问诊单',
    verb: '填写',
    sent: '已提交',
    page: 'pages/secret/step/sheet',
  },
  MsgApplyForConsultPhoto: {
    icon: 'camera',
    name: '舌面照',
    verb: '上传',
    sent: '已上传',
    page: 'pages/secret/step/tonguePic',
  },
}

/** In a quick consultation: a form that the doctor asks for, or that the patient has sent, or else the doctor's summary. */
export function formNotice(message: ChatMessage, { patientId, orderType }: Chat): Notice {
  const { msgType, msgId, orderId, topicId, from, to } = message
  const { status, title } = metaOf<{ status: number; title: string }>(message.clientMeta)
  // Whoever isn't the patient counts as the doctor: the receiver of a message from the patient,
  // the sender of any other.
  const isMine = from === patientId
  const ids = { msgId, orderId, topicId, doctorId: isMine ? to : from }
  const form = forms[msgType]

  if (!form) {
    const open = () => pageAddress('pages/inquiry/quickOrder/interrogationSummary', ids)
    // A withdrawn summary keeps its title but can't be opened.
    const isWithdrawn = status === STATUS.EXPIRED
    const text = status === STATUS.FILLED ? '点此查看' : ''
    return { icon: 'sheet', title, text, open: isWithdrawn ? undefined : open }
  }

  const { icon, name, verb, sent, page } = form
  // The same form reads 请填写问诊单 when the doctor asks and 已提交问诊单 when the patient has sent it.
  const look = { icon, title: `${isMine ? sent : `请${verb}`}${name}` }
  const source = orderType ?? 'chatOrder'
  const ways: Partial<Record<number, { text: string; waiting?: boolean; open?: () => PageAddress }>> = {
    [STATUS.UNFILL]: {
      text: '点此填写',
      waiting: true,
      open: () => pageAddress(page, { ...ids, patientId, source }),
    },
    [STATUS.FILLED]: {
      text: isMine ? '点此查看' : `已${verb}`,
      open: () => pageAddress('pages/personal/inquiryDetail', { orderId, doctorId: ids.doctorId, source }),
    },
    [STATUS.EXPIRED]: { text: '已过期' },
  }
  // A missing status becomes -1, which no way has. Spreading undefined adds nothing, so such a
  // card has icon and title only, without text or `open`.
  return { ...look, ...ways[status ?? -1] }
}
