/*
 * Builds the chat messages that surround a prescription: plans, inquiry sheets, consultation
 * events and clinic notices. Each sample is a function of the scene, so patient and time are
 * filled in only when it is called. A message of type MsgDiagnosis has a second use: cardsFor in
 * cards/scene.ts hands its msgPayload to keepPlan, which prescribes what it finds there and puts
 * the resulting id on the message. The shape of prescMsgVo and prescMsgList therefore matters
 * beyond display.
 */
import type { PlanMeta, PlanSummary } from '@/server/types/chatCards'
import type { Saying } from '../chat/conversations.ts'
import { ARRIVED } from '../herbs/order.ts'
import { dayAndTime, withMeta, withNewMeta, type Sample, type Scene } from './sample.ts'

/** What a patient suffers from, and what the doctor calls it. */
export type Finding = Pick<PlanSummary, 'disease' | 'diagnosis'>

const summaryOf = (scene: Scene): Partial<PlanSummary> => ({
  patientName: scene.patient.nickName,
  patientSex: String(scene.patient.sex),
  patientAge: scene.patient.ageStr,
  disease: '失眠',
  diagnosis: '心脾两虚证',
  time: dayAndTime(scene, 0),
  charged: 0,
  deleted: 0,
})

/** A plan of one prescription. */
export const plan =
  (more: Partial<PlanSummary> = {}): Sample =>
  scene => {
    // The caller's fields come last and win. plan({ charged: 1 }) keeps the default disease, but
    // the 1 makes keepPlan pass latestHerbOrderId on as the order's id.
    const prescMsgVo = { ...summaryOf(scene), ...more }
    const { patientName, disease, diagnosis, time } = prescMsgVo
    return {
      ...withNewMeta<Partial<PlanMeta>>('MsgDiagnosis', {
        dt: time,
        item1: `患者：${patientName}`,
        item2: `诊断：${disease}；${diagnosis}`,
      }),
      clientMeta: scene.isPaste ? '膏方' : '中药饮片',
      msgPayload: { prescMsgVo, latestHerbOrderId: ARRIVED },
    }
  }

/** In a quick consultation a summary leads to the prescription. */
export const quickSummary =
  (finding?: Finding): Sample =>
  scene => ({ ...plan(finding)(scene), ...withMeta('MsgDiagnosis', { status: 1, title: '问诊小结' }) })

/**
 * keepPlan walks prescMsgList when there is one and ignores prescMsgVo. Both entries are
 * prescribed under the first one's plan id, the second as withdrawn because its deleted is 1.
 */
const severalPlans: Sample = scene => {
  const each = summaryOf(scene)
  return {
    ...withNewMeta<Partial<PlanMeta>>('MsgDiagnosis', { dt: each.time }),
    msgPayload: {
      multiDiagnosis: true,
      diagnosisCount: 2,
      prescMsgVo: each,
      prescMsgList: [
        { ...each, diagnosisTitle: '处方一 · 中药饮片' },
        { ...each, diagnosisTitle: '处方二 · 膏方', deleted: 1 },
      ],
      latestHerbOrderId: ARRIVED,
    },
  }
}

/**
 * Both callers repeat in highlightContent exactly the words that stand between the two ## marks in
 * content.
 */
const notice = (content: string, highlightContent: string, type: string, url = ''): Saying =>
  withMeta('MsgSystem', { urlList: [{ key: '##', content, highlightContent, type, url }] })

/** What doctors prescribe, what patients have sent for it, and what the clinic says between the bubbles. */
export const plans: Record<string, Sample> = {
  MsgDiagnosis: plan(),
  quickSummary: quickSummary(),
  paidPlan: plan({ charged: 1 }),
  withdrawnPlan: plan({ deleted: 1 }),
  severalPlans,
  // The second withNewMeta replaces clientMetaNew as a whole, so dt, item1 and item2 of plan() are
  // gone; clientMeta and msgPayload stay.
  agreedPlan: scene => ({
    ...plan()(scene),
    ...withNewMeta<Partial<PlanMeta>>('MsgDiagnosis', { source: 1, title: '安神助眠方' }),
  }),
  // The patient is named as sender, which matters because hasAnswered in chat/chatPage.ts counts
  // only messages from the doctor.
  MsgInquiry: scene => ({
    ...withMeta('MsgInquiry', { id: 'q-c50001' }),
    msgPayload: { inquiryMsgVo: summaryOf(scene) },
    from: scene.patient.patientId,
    to: scene.doctor.doctorId,
  }),
  MsgFullFeedBack: scene => ({
    msgType: 'MsgFullFeedBack',
    msgPayload: { inquiryMsgVo: summaryOf(scene) },
    from: scene.patient.patientId,
    to: scene.doctor.doctorId,
  }),
  MsgStartOrder: () => ({
    ...withNewMeta('MsgStartOrder', { introduceList: ['48小时内不限次数沟通', '医生本人回复，未接诊可退'] }),
    msgDesc: '图文问诊已开始',
  }),
  // When a message of this type passes through saySoon with an order, that order's status becomes
  // 'ended'.
  MsgEndOrder: () => ({ msgType: 'MsgEndOrder', msgDesc: 'MsgEndOrder' }),
  MsgSystem: () =>
    notice(
      '问诊前请阅读##《知情同意书》##，继续沟通即为同意。',
      '《知情同意书》',
      'RISK_NOTIFICATION_INFORMED_CONSENT',
    ),
  uploadNotice: () => notice('医生想看看您最近的检查，##点此上传##。', '点此上传', 'WX_PRESC_ALERT'),
  MsgBuyFollowUp: () => ({ msgType: 'MsgBuyFollowUp', msgDesc: '问诊已结束，还有疑问可以继续向医生提问' }),
  MsgDoctorApplyEndOrder: () => ({ msgType: 'MsgDoctorApplyEndOrder' }),
  MsgDoctorDelayEndOrder: () => ({ msgType: 'MsgDoctorDelayEndOrder', msgDesc: '医生将问诊延长了10分钟' }),
  MsgApplyForConsultPhoto: () => ({ msgType: 'MsgApplyForConsultPhoto' }),
  MsgApplyForReInquiry: () => ({ msgType: 'MsgApplyForReInquiry', msgDesc: '医生邀请您补充问诊资料' }),
}
