/*
 * Holds sample chat messages beyond plain words, keyed by name. A notice is a function from a
 * scene to a message; shared builds the many MsgH5 cards, which differ by type, and form builds
 * the questionnaires by status. answers reuses some notices and turns them round, so that they
 * come from the patient.
 */
import { TRIAGE_ASSISTANT } from '@/components/chat/chatConstants'
import type { MessageKind } from '@/server/types/chat'
import type { AdviceText, NewNoticeMeta, NoticeMeta } from '@/server/types/chatCards'
import type { DoctorArticle } from '@/server/types/doctorProfile'
import type { Saying } from '../chat/conversations.ts'
import { articlesOf } from '../doctors/writings.ts'
import { pictureOf } from '../pictures/addresses.ts'
import { goodsNamed } from '../shop/goods.ts'
import { dayAndTime, withMeta, withNewMeta, type Sample, type Scene } from './sample.ts'

/** "MsgH5" of a type, with what it needs beside title and text. */
const shared =
  (
    type: string,
    title: string,
    msgDesc: string,
    meta?: Partial<NoticeMeta>,
    more?: Partial<NewNoticeMeta>,
  ): Sample =>
  () => ({
    ...withMeta<Partial<NoticeMeta>>('MsgH5', { type, title, ...meta }),
    ...withNewMeta<Partial<NewNoticeMeta>>('MsgH5', { title, ...more }),
    msgDesc,
  })

/**
 * Takes whichever article it is given, where the MsgArticle sample passes the doctor's first one.
 */
export const articleCard = (article: DoctorArticle): Saying => ({
  ...withMeta('MsgArticle', article),
  msgPayload: { valid: true, isHref: '0' },
})

const coupon = { access: 'doctor', batchId: 'b1', unionKey: 'u1' }
/**
 * Looked up once when the module loads, so the goods list has to contain these names by then.
 */
const paste = goodsNamed('秋梨枇杷膏')
const goods = {
  guidanceId: 'g1',
  commodityId: goodsNamed('酸枣仁百合茶').id,
  commodityHeatValue: 86,
  recommendedTime: '',
}

/** A form of a quick consultation: 0 to be filled in, 1 filled in, 2 too late. */
const form =
  (msgType: MessageKind, status: 0 | 1 | 2): Sample =>
  () =>
    withMeta(msgType, { status })

/** What a doctor sends in a bubble. */
export const notices: Record<string, Sample> = {
  MsgWelcomeText: ({ doctor }) => ({
    msgType: 'MsgWelcomeText',
    msgDesc: `您好，我是${doctor.name}。请说说哪里不舒服。`,
  }),
  // content holds the marker given in key, '#link#', at the place of the link, and
  // highlightContent is the text to show there. The marker has to be the same in both.
  linkedText: ({ doctor }) =>
    withMeta('MsgText', {
      urlList: [
        {
          key: '#link#',
          type: 'DOCTOR_DETAIL_PAGE',
          url: `/pages/doctorDetail/newDoctorDetail?doctorId=${doctor.doctorId}`,
          content: '我的出诊时间有调整，请到我的主页查看。#link#',
          highlightContent: '查看医生主页',
        },
      ],
    }),
  // The advice is cut into parts so that the middle one alone is a link. Its id is the paste's,
  // and the child messages repeat that id for the picture and the closing line.
  recommendingText: () =>
    withNewMeta<AdviceText>('MsgText', {
      herbalPasteRecommend: true,
      textLinkList: [
        { msgDesc: '入秋后可以用' },
        { id: paste.id, msgDesc: paste.name, link: true },
        { msgDesc: '润肺，早晚各一勺。' },
      ],
      childMsgList: [
        {
          id: paste.id,
          msgType: 'MsgTextAndPic',
          msgDesc: paste.title,
          msgPic: pictureOf('goods', paste.name, 400, 240),
        },
        { id: paste.id, msgType: 'MsgSystem', msgDesc: '点击查看商品详情', highlightContent: '商品详情' },
      ],
    }),
  MsgPic: () => ({ msgType: 'MsgPic', msgDesc: pictureOf('example', 'tongueTop', 600, 600) }),
  MsgCallSound: () => ({ msgType: 'MsgCallSound', msgDesc: '/_sounds/voice-20.wav', clientMeta: '3分20秒' }),
  // The patient's data travel in msgPayload, not in a meta. answers.filledSheet builds on this
  // sample, so changes here show there too.
  MsgInquiry2: scene => {
    const { patient, orderId } = scene
    const { nickName: patientName, sexStr: patientSex, ageStr: patientAge } = patient
    const inquiryMsgVo = { patientName, patientSex, patientAge, time: dayAndTime(scene, 0) }
    return {
      msgType: 'MsgInquiry2',
      msgPayload: { inquiryMsgVo, buttonState: 0, buttonText: '去填写', orderId },
    }
  },
  MsgPrescriptionUploader: () => ({
    msgType: 'MsgPrescriptionUploader',
    msgDesc: '请上传您最近的病历和检查报告',
  }),
  UpgradeEntityOrganPrescPicture: () => ({ msgType: 'UpgradeEntityOrganPrescPicture', msgDesc: 'pic1' }),
  MsgApplyForComment: ({ orderId }) => ({ msgType: 'MsgApplyForComment', orderId }),
  // Needs a doctor with at least one article; [0] of an empty list would hand undefined to the
  // card.
  MsgArticle: ({ doctor }) => articleCard(articlesOf(doctor)[0]),
  MsgDutyInfo: () => ({ msgType: 'MsgDutyInfo' }),
  // organIds is a JSON text of a list, so even a single organ is wrapped in an array before it is
  // stringified.
  MsgNoticeDutyInfoList: ({ doctor }) =>
    withMeta('MsgNoticeDutyInfoList', { organIds: JSON.stringify([doctor.organId]) }),
  MsgRefund: () => ({ msgType: 'MsgRefund', msgDesc: '退款¥80将在1-5个工作日内到账' }),
  MsgVideoCall: () =>
    withNewMeta<Partial<NewNoticeMeta>>('MsgVideoCall', { title: '视频问诊已结束', text: '通话时长 12:30' }),
  MsgSecretPresc: () =>
    withMeta<Partial<NoticeMeta>>('MsgSecretPresc', {
      title: '安神助眠方',
      content: '入睡困难、多梦易醒者适用',
      secretPrescId: 's1',
      secretPrescSource: 1,
    }),
  MsgPoi: () =>
    withMeta<Partial<NoticeMeta>>('MsgPoi', {
      title: '青禾国医馆',
      content: '北京市朝阳区建国路88号',
      longitude: 116.4764,
      latitude: 39.9087,
    }),
  // The title has to name the same goods as commodityId in goods, since the two are set apart from
  // each other.
  MsgCommodityShare: () => ({
    ...withMeta<Partial<NoticeMeta>>('MsgCommodityShare', {
      ...goods,
      directionDesc: '每日一袋，睡前温水冲泡',
    }),
    ...withNewMeta<Partial<NewNoticeMeta>>('MsgCommodityShare', { title: '酸枣仁百合茶' }),
    msgDesc: '点击查看商品详情',
  }),

  // The link needs the scene's origin, so shared is called inside the sample and its result at
  // once with the scene. The path is the herb field page that the clinic's web pages serve.
  ShareArticleActivity: scene =>
    shared('ShareArticleActivity', '', '', { url: `${scene.origin}/yulan/vozavo/medicinalField` })(scene),
  shareDoctorMeetPlain: shared('shareDoctorMeet', '', '点击查看可预约时间'),
  shareDoctorMeetTicket: shared('shareDoctorMeetTicket', '', '送您一张工作室预约券'),
  shareDoctorVideoConsult: shared('shareDoctorVideoConsult', '视频问诊', '面对面沟通，看得更清楚'),
  shareDoctorVideoTicket: scene => {
    const { doctor, patient } = scene
    const whom = { doctorId: doctor.doctorId, doctorName: doctor.name, patientId: patient.patientId }
    const meta = { ...coupon, ...whom }
    return shared('shareDoctorVideoTicket', '视频问诊券', '医生送您一张视频问诊券', meta)(scene)
  },
  // patientUrl belongs to the newer meta, the fifth argument, so an empty object fills the place
  // of the older one.
  ShareSanFuPlasterActivity: scene => {
    const patientUrl = `pages/active/25sanfu?doctorId=${scene.doctor.doctorId}&activityId=sanfu&source=pageBubble`
    return shared('ShareSanFuPlasterActivity', '三伏贴预约', '冬病夏治，名额有限', {}, { patientUrl })(scene)
  },
  ShareFamilyHerbCoupons: scene =>
    shared(
      'ShareFamilyHerbCoupons',
      '家人购药券',
      '',
      {},
      {
        text: '送给您和家人，购药可用',
        patientUrl: `/pages/active/gratitudeCoupon?doctorId=${scene.doctor.doctorId}&ticketSource=38&unionKey=u1`,
        relationId: 'f1',
      },
    )(scene),
  share_order_herbalPaste: shared('share_order_herbalPaste', '膏方预订', '点击查看并支付', {
    url: '/pages/active/gaofang',
  }),
  invite_order_herbalPaste_202209: shared('invite_order_herbalPaste_202209', '膏方节邀请', ''),
  shareDoctorFamilyCoupons: shared('shareDoctorFamilyCoupons', '亲友问诊券', '送给您的家人', coupon),
  receiveDoctorFamilyCoupons: shared('receiveDoctorFamilyCoupons', '亲友问诊券', '您已领取，点击查看'),
  SharePasteBigTicket: shared('SharePasteBigTicket', '膏方大额券', '最高减500元', {
    ...coupon,
    ticketSource: '41',
  }),
  SharePastePay202409: shared(
    'SharePastePay202409',
    '膏方待支付',
    '点击前往支付',
    {},
    { patientUrl: 'pages/paste/pay' },
  ),
  MsgH5ShareCommodity: shared('MsgH5ShareCommodity', '艾草泡脚包', '医生推荐您使用', goods),
  MsgH5ProfileRemind: scene =>
    shared('MsgH5ProfileRemind', '完善视频问诊资料', '请在视频前填写', { orderId: scene.orderId })(scene),
  laterType: shared('somethingNewer', '新的卡片', '旧版本打不开'),
  // The cast lets through a name outside MessageKind, so the sample can stand for a kind that the
  // client does not know.
  laterKind: () => ({ msgType: 'MsgSomethingNewer' as MessageKind }),

  MsgMedicalHistory: form('MsgMedicalHistory', 0),
  MsgApplyForInquiry: form('MsgApplyForInquiry', 0),
  formFilled: form('MsgApplyForInquiry', 1),
  formExpired: form('MsgApplyForInquiry', 2),
  // from is set so that the message comes from the assistant and not from the doctor.
  triageAssistant: () => ({
    msgType: 'MsgText',
    from: TRIAGE_ASSISTANT,
    msgDesc: '正在为您安排医生，请稍候。',
  }),
}

/**
 * Has to be spread last, so that from and to replace what the sample may have set.
 */
const byPatient = ({ doctor, patient }: Scene) => ({ from: patient.patientId, to: doctor.doctorId })

/** What the patient has sent beside words. */
export const answers: Record<string, Sample> = {
  filledSheet: scene => ({ ...notices.MsgInquiry2(scene), ...byPatient(scene) }),
  filledForm: scene => ({ ...notices.formFilled(scene), ...byPatient(scene) }),
  // Unlike the cards made by shared, this one has no type; tipInfo is what it carries.
  pennant: scene => ({ ...withMeta('MsgH5', { tipInfo: '妙手回春' }), ...byPatient(scene) }),
}
