/*
 * Builds the card for an H5 message from the type named in its clientMeta. The type is looked up
 * first in `shared`, whose cards can be opened at any time, then in `sharedForNow`, whose cards
 * lose `open` in a read-only chat. A type in neither gets a hint to upgrade. Entries give only
 * what differs from a general look, which comes from clientMetaNew and the message's description.
 * Requests, toasts and addresses wait until `open` runs.
 */
import { globalData } from '@/app/globalData'
import { shareToMiniProgram } from '@/app/miniProgram'
import { pageAddress, type PageAddress } from '@/runtime/address'
import { showToast } from '@/runtime/feedback'
import type { ChatMessage } from '@/server/types/chat'
import type { NewNoticeMeta, NoticeMeta } from '@/server/types/chatCards'
import { metaOf } from '../chatConstants'
import { linkedPage } from '../linkedPage'
import { openArticle } from './articles'
import { claimPasteCoupon, familyCouponPage } from './coupons'
import { shareGoods } from './goods'
import type { Notice, NoticeOf } from './notice'
import { buyVideo, fillVideoProfile } from './videos'

const visitPage = ({ from: doctorId, clientMeta }: ChatMessage): PageAddress => {
  // An empty param becomes undefined, so the query and the choice of page below agree that there
  // is no single meeting to show.
  const meetId = metaOf<NoticeMeta>(clientMeta).param || undefined
  const query = { doctorId, fromShare: 1, meetId, bigDataLastPath: 34 }
  return pageAddress(meetId ? 'pages/meet/detail' : 'pages/meet/meet', query)
}

/** The festival of herbal pastes to which older invitations belong ended on that day. */
const FESTIVAL_END = new Date(2023, 8, 10).getTime()

/**
 * The time that counts is when the message was sent, not when it is tapped. A message without a
 * time gives NaN, which fails the comparison, and so ends in the toast.
 */
function festivalPage({ from: doctorId, msgTime }: ChatMessage): PageAddress | void {
  if (Number(msgTime) >= FESTIVAL_END) return pageAddress('pages/active/herbalActivity', { doctorId })
  showToast({ title: '2022年膏方节已结束' })
}

/**
 * Doctor and patient come from the message's data here, not from its sender and receiver as in the
 * other pages.
 */
const videoCouponPage = ({ clientMeta }: ChatMessage): PageAddress => {
  const { doctorId, doctorName, patientId, access, unionKey } = metaOf<NoticeMeta>(clientMeta)
  return pageAddress('pages/videoChat/detail/videoCoupon', {
    doctorId,
    doctorName,
    patientId,
    access,
    unionKey,
  })
}

const clinicProgram = (path = '') => shareToMiniProgram({ id: globalData.originAppId, path })

/** What a doctor shares, by the type that its data names. Most have title and sign of their own. */
const shared: Partial<
  Record<string, (message: ChatMessage, more: Partial<NewNoticeMeta>) => Partial<Notice>>
> = {
  ShareArticleActivity: message => ({
    icon: 'sheet',
    title: '医生分享文章',
    text: '点击查看',
    // The fixed 'yulan' makes `openArticle` choose the web view, whatever the message says.
    open: () => openArticle(message, 'yulan'),
  }),
  shareDoctorMeet: message => ({ icon: 'hospital', title: '工作室预约', open: () => visitPage(message) }),
  shareDoctorMeetTicket: ({ from: doctorId }) => ({
    icon: 'coupon',
    title: '工作室预约',
    open: () => pageAddress('pages/meet/coupon', { doctorId }),
  }),
  // No title here, so the one from clientMetaNew stays. The tap asks the clinic first whether the
  // doctor still offers video.
  shareDoctorVideoConsult: message => ({ icon: 'video', open: () => buyVideo(message) }),
  ShareSanFuPlasterActivity: (_, { patientUrl }) => ({ icon: 'bowl', open: () => linkedPage(patientUrl) }),
  ShareFamilyHerbCoupons: ({ to: patientId }, { patientUrl, relationId = '', text }) => ({
    icon: 'coupon',
    text,
    open: () => linkedPage(patientUrl, { relationId, patientId }),
  }),
  share_order_herbalPaste: ({ clientMeta }) => {
    const { title, url } = metaOf<NoticeMeta>(clientMeta)
    return { icon: 'bowl', title, open: () => linkedPage(url) }
  },
  invite_order_herbalPaste_202209: message => ({
    icon: 'bowl',
    title: metaOf<NoticeMeta>(message.clientMeta).title,
    text: message.msgDesc || '邀请您预订膏方',
    open: () => festivalPage(message),
  }),
}

/** Those of a past consultation do nothing any more. */
const sharedForNow: typeof shared = {
  shareDoctorVideoTicket: message => ({ icon: 'coupon', open: () => videoCouponPage(message) }),
  shareDoctorFamilyCoupons: message => ({ icon: 'coupon', open: () => familyCouponPage(message) }),
  receiveDoctorFamilyCoupons: () => ({
    icon: 'coupon',
    open: () => pageAddress('pages/personal/couponList'),
  }),
  // The address comes only after the claim has settled, and after a refusal only when the patient
  // has had time to read it.
  SharePasteBigTicket: message => ({ icon: 'coupon', open: () => claimPasteCoupon(message) }),
  SharePastePay202409: (_, { patientUrl }) => ({ icon: 'bowl', open: () => clinicProgram(patientUrl) }),
  MsgH5ShareCommodity: message => ({ icon: 'bag', open: () => shareGoods(message) }),
  MsgH5ProfileRemind: message => ({ icon: 'sheet', waiting: true, open: () => fillVideoProfile(message) }),
}

/**
 * Has neither icon nor title, so the general look shows through and only the tap differs.
 */
const unknown = { open: () => showToast({ title: '当前版本过低，请升级查看', duration: 2000 }) }

export const h5Notice: NoticeOf = (message, { isReadOnly }) => {
  const { type = '' } = metaOf<NoticeMeta>(message.clientMeta)
  const more = metaOf<NewNoticeMeta>(message.clientMetaNew)
  const { icon: picture, title } = more
  const general = { icon: 'link', picture, title, text: message.msgDesc } as const
  const lasting = shared[type]?.(message, more)
  // A key that an entry gives wins even when its value is undefined, and then hides the general
  // one. An entry that wants the general title or text has to leave the key out.
  if (lasting) return { ...general, ...lasting }
  // `open` is taken out of the look so that a read-only chat can drop it. That holds for the
  // upgrade hint too.
  const { open, ...look } = sharedForNow[type]?.(message, more) ?? unknown
  return { ...general, ...look, open: isReadOnly ? undefined : open }
}
