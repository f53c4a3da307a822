/*
 * Turns a chat message into its card. `noticeOf` looks up the message's kind in `notices` and
 * hands the entry the message and the chat; forms and H5 messages go on to builders of their own.
 * A kind without an entry gets a card that asks for an upgrade and can't be opened. Building a
 * card only reads data, while navigation, toasts and marks wait in `open` until the patient taps.
 */
import { setBigData } from '@/server/tracking/marks'
import { pageAddress } from '@/runtime/address'
import { showToast } from '@/runtime/feedback'
import type { ChatMessage, MessageKind } from '@/server/types/chat'
import type { NewNoticeMeta, NoticeMeta } from '@/server/types/chatCards'
import { parseJson } from '@/utils/text'
import type { Chat } from '../chat'
import { metaOf } from '../chatConstants'
import { listen } from '../listen'
import { openArticle } from './articles'
import { formNotice } from './forms'
import { shareGoods } from './goods'
import { h5Notice } from './h5Notices'
import type { Notice, NoticeOf } from './notice'
import { openPlace } from './openPlace'

/** When and where the doctor receives patients. */
const duty = ({ from: doctorId }: ChatMessage, organIds: string[] = []): Notice => ({
  icon: 'calendar',
  title: '坐诊信息',
  text: '请关注我的坐诊信息',
  open: () =>
    pageAddress('pages/order/appointment/appointmentInfo', {
      doctorId,
      organIds: organIds.join(','),
      dutyId: '',
      bigDataLastPath: 33,
    }),
})

const LONGEST_TITLE = 8
/**
 * Eight characters stay as they are; nine become the first eight and three dots.
 */
const short = (title: string) =>
  title.length > LONGEST_TITLE ? `${title.slice(0, LONGEST_TITLE)}...` : title

/** The patient has thanked the doctor. */
const pennant = ({ clientMeta, orderId }: ChatMessage): Notice => {
  const { tipInfo } = metaOf<{ tipInfo: string }>(clientMeta)
  return {
    icon: 'pennant',
    title: '送锦旗',
    text: tipInfo && `向您赠送了[${tipInfo}]`,
    open: () => pageAddress('pages/inquiry/message/pennant', { orderId }),
  }
}

/** What each kind says and where it leads. */
const notices: Partial<Record<MessageKind, NoticeOf>> = {
  // The clientMeta of this kind is no JSON but the duration itself, and goes into the text as it
  // is. When it is empty the card shows no duration.
  MsgCallSound: (message, chat) => ({
    icon: 'phone',
    title: '通话结束',
    text: message.clientMeta && `用时 ${message.clientMeta}`,
    open: () => listen(message, chat),
  }),

  MsgDutyInfo: message => duty(message),
  MsgNoticeDutyInfoList: message => {
    const { organIds = '' } = metaOf<{ organIds: string }>(message.clientMeta)
    // The list is JSON text inside the message's data, so it needs parsing of its own. Should that
    // give undefined, `duty` falls back to an empty list.
    return duty(message, parseJson<string[]>(organIds))
  },

  MsgRefund: ({ msgId, msgDesc }) => ({
    icon: 'wallet',
    title: '退款详情',
    text: msgDesc,
    open: () => pageAddress('pages/inquiry/message/refondDetail', { msgId }),
  }),

  // For this kind msgDesc carries the picture's id, so it goes into the address and the card has a
  // fixed text.
  UpgradeEntityOrganPrescPicture: ({ msgId, msgDesc: prescPictureId, to: patientId, from: doctorId }) => ({
    icon: 'sheet',
    title: '病历更新',
    text: '请尽快确认病历',
    waiting: true,
    open: () =>
      pageAddress('pages/inquiry/message/recordUpdate', {
        msgId,
        prescPictureId,
        patientId,
        doctorId,
        from: 'doctorReminder',
      }),
  }),

  MsgPrescriptionUploader: ({ msgId, msgDesc, msgPayload }, chat) => {
    // Number() lets 1 and '1' both count as uploaded. Without a payload it gives NaN, and the card
    // keeps waiting.
    const isDone = Number(msgPayload?.has_upload) === 1
    return {
      icon: 'camera',
      title: '上传病历',
      text: msgDesc,
      waiting: !isDone,
      // `uploadMedical` is optional: in a chat without it the tap does nothing.
      open: () => (isDone ? showToast({ title: '该消息链接已上传过病历' }) : chat.uploadMedical?.(msgId)),
    }
  },

  MsgArticle: message => {
    const { valid, isHref } = message.msgPayload ?? {}
    const { title = '' } = metaOf<{ title: string }>(message.clientMeta)
    // Validity is judged at the tap, but from the message as it was when the card was built. A
    // message without a payload counts as deleted.
    const open = () => (valid ? openArticle(message, isHref) : showToast({ title: '该文章已删除' }))
    return { icon: 'sheet', title: '患教文章', text: short(title), open }
  },

  MsgApplyForComment: ({ from: doctorId, to: patientId, orderId }) => ({
    icon: 'star',
    title: '评价医生',
    text: '欢迎对服务做出评价',
    open: () =>
      pageAddress('pages/doctorDetail/thumbs', {
        entryType: 32,
        doctorId,
        patientId,
        orderId,
        source: 'evaluate',
      }),
  }),

  // Without `open`, this card only tells.
  MsgVideoCall: ({ clientMetaNew }) => {
    const { icon, title, text } = metaOf<NewNoticeMeta>(clientMetaNew)
    return { icon: 'video', picture: icon, title, text }
  },

  MsgSecretPresc: (message, { patientId, isReadOnly }) => {
    const { from: doctorId, msgId } = message
    const meta = metaOf<NoticeMeta>(message.clientMeta)
    const { icon, title, content, secretPrescId, secretPrescSource } = meta
    const open = () => {
      // The mark is set at the tap, before the page is opened, and not when the card is merely
      // drawn.
      setBigData('fakeChat-ShareMsg')
      const prescription = { secretPrescId, patientId, secretPrescSource, doctorId, msgId }
      return pageAddress('pages/secret/fakeChat', { ...prescription, sensorEntry: 'secretPresc' })
    }
    return { icon: 'bowl', picture: icon, title, text: content, open: isReadOnly ? undefined : open }
  },

  MsgPoi: ({ clientMeta }) => {
    const meta = metaOf<NoticeMeta>(clientMeta)
    const { icon, title, content } = meta
    return { icon: 'location', picture: icon, title, text: content, open: () => openPlace(meta) }
  },

  // The look comes from three places: icon and title from clientMetaNew, the text from clientMeta,
  // the note from msgDesc.
  MsgCommodityShare: (message, { isReadOnly }) => {
    const { icon, title } = metaOf<NewNoticeMeta>(message.clientMetaNew)
    const { directionDesc } = metaOf<NoticeMeta>(message.clientMeta)
    const open = isReadOnly ? undefined : () => shareGoods(message)
    return { icon: 'bag', picture: icon, title, text: directionDesc, note: message.msgDesc, open }
  },

  MsgMedicalHistory: formNotice,
  MsgApplyForInquiry: formNotice,
  MsgApplyForConsultPhoto: formNotice,
  MsgDiagnosis: formNotice,

  // The sender alone tells the two apart: an H5 message from the patient is taken for a pennant
  // whatever type its data names.
  MsgH5: (message, chat) => (message.from === chat.patientId ? pennant(message) : h5Notice(message, chat)),
}

export const noticeOf = (message: ChatMessage, chat: Chat): Notice =>
  notices[message.msgType]?.(message, chat) ?? {
    icon: 'info',
    title: '立即升级',
    text: '版本过低不支持该功能',
  }
