/*
 * Taps the cards that a doctor can send into a conversation and checks where they lead. Two tables
 * list card, words and destination, and one journey runs through each table in a single open chat,
 * coming back after each card. The remaining journeys deal with cards that lead nowhere or change:
 * unknown pages, a coupon that has run out, a withdrawn plan and goods no longer sold. opensChat
 * puts another page beneath the chat, so that leaving it has a visible goal.
 */
import type { Query } from '@/runtime/address'
import type { Route } from '@/runtime/route'
import { couponCampaignsApi } from '@/server/endpoints/couponCampaigns'
import { mallApi } from '@/server/endpoints/mall'
import { expect, journey, type Patient } from './journey'

const talk = { doctorId: 'd1', patientId: 'p1001' }
const ids = { doctorId: 'd1', patientId: 'p1001' }

async function opensChat(patient: Patient) {
  await patient.isLoggedIn()
  await patient.open('pages/common/noResult')
  // The chat is followed from noResult and not opened directly, because a later journey goes back
  // and expects to land there.
  await patient.follows('pages/inquiry/chat', talk)
  await patient.sees('陈静怡医生')
}

/** A card, the words on it that are tapped, and where they lead. */
type Way = [card: string, tapped: string, route: Route, query?: Query]

/**
 * Read a row as follows: the card linkedText is sent, 查看医生主页 is tapped, and the doctor's page must
 * open with doctorId d1.
 */
const inBubbles: Way[] = [
  ['linkedText', '查看医生主页', 'pages/doctorDetail/newDoctorDetail', { doctorId: 'd1' }],
  ['MsgInquiry2', '去填写', 'pages/consult/patientInfo', { skipStep: 0, operationType: 'invite' }],
  ['MsgArticle', '患教文章', 'pages/doctorDetail/patientEduDetail', { doctorId: 'd1', id: 'a-d1-0' }],
  ['MsgNoticeDutyInfoList', '坐诊信息', 'pages/order/appointment/appointmentInfo', { organIds: 'o27' }],
  ['MsgSecretPresc', '安神助眠方', 'pages/secret/fakeChat', { ...ids, secretPrescId: 's1' }],
  [
    'shareDoctorVideoConsult',
    '面对面沟通，看得更清楚',
    'pages/doctorDetail/buyVideoService',
    { doctorId: 'd1', isShare: 1 },
  ],
  [
    'ShareFamilyHerbCoupons',
    '家人购药券',
    'pages/active/gratitudeCoupon',
    { doctorId: 'd1', relationId: 'f1' },
  ],
  ['shareDoctorFamilyCoupons', '亲友问诊券', 'pages/active/inquiryCoupon', { ...ids, batchId: 'b1' }],
  ['MsgApplyForInquiry', '请填写问诊单', 'pages/secret/step/sheet', { ...ids, source: 'chatOrder' }],
  ['filledForm', '已提交问诊单', 'pages/personal/inquiryDetail', { doctorId: 'd1', source: 'chatOrder' }],
]

/**
 * The words must occur on the card itself, as the tap finds it by them. A row without a query,
 * such as MsgSystem, checks the page alone.
 */
const inTheMiddle: Way[] = [
  ['MsgDiagnosis', '查看治疗方案', 'pages/order/medicine/index', { entry: 'chat' }],
  ['paidPlan', '查看订单详情', 'pages/order/medicine/orderDetail', { orderId: '60001' }],
  ['MsgInquiry', '林淑芬的问诊单', 'pages/secret/step/filledSheet', { ...ids, inquiryId: 'q-c50001' }],
  ['MsgSystem', '《知情同意书》', 'pages/common/webView'],
  ['MsgBuyFollowUp', '继续提问', 'pages/ask/buyAsk', ids],
  ['MsgPatientInfoSnapshot', '问诊资料', 'pages/personal/inquiryDetail', { snapshotId: 's1' }],
  ['MsgChatTemplate', '点此支付', 'pages/order/medicine/purchaseMedicinePay', { extraOrderId: 'x1' }],
  ['shareDoctorMeet', '点此立即预约', 'pages/meet/meet', { doctorId: 'd1', fromShare: 1 }],
  ['MsgConfirmMeet', '工作室预约成功', 'pages/order/appointment/appointmentMeetOrder', { recordId: 'v1' }],
  ['MsgAppointmentMeet', '点此查看详情', 'pages/order/appointment/appointmentMeetOrder', { meetType: 1 }],
  ['MsgVideoReserve', '点此确认视频时间', 'pages/videoChat/order/confirm', { doctorId: 'd1' }],
]

// The first entry of each pair fills %s in the title, the second is the table that the journey
// works through.
journey.for([
  ['the bubbles', inBubbles],
  ['the middle', inTheMiddle],
] as const)('a tap on a card in %s leads to its page', async ([, ways], { patient, clinic }) => {
  // Nothing of an earlier consultation bears the same words.
  const conversations = { 'd1-p1001': { messages: [] } }
  // An empty conversation is needed because the taps go by text, and an older message with the
  // same words could be hit instead.
  await clinic.state({ conversations, questions: { 'd1-p1001': { remainFollowUpQuestions: 0 } } })
  await opensChat(patient)
  for (const [card, tapped, route, query] of ways) {
    // The cards are sent one at a time, each after the return from the last, so the chat also has
    // to receive messages after having been left.
    await clinic.sendCard(card, talk)
    await patient.taps(tapped)
    await patient.arrivesAt(route, query)
    await patient.page.goBack()
    // Without this check the next card could be tapped while the former page is still being left.
    await patient.arrivesAt('pages/inquiry/chat')
  }
})

journey(
  'a card opens no page that this app lacks, and takes nobody back to a talk they have left',
  async ({ patient, clinic }) => {
    await opensChat(patient)
    // The first address is a page the app doesn't have. The second ends like a page it does have,
    // but belongs to another site and must be refused as well.
    for (const patientUrl of ['pages/newer/page', 'https://example.com/pages/ask/ask']) {
      const clientMeta = JSON.stringify({ type: 'ShareSanFuPlasterActivity' })
      // The address doubles as the title, which gives the tap below a text that is unique to this
      // card.
      const clientMetaNew = JSON.stringify({ title: patientUrl, patientUrl })
      await clinic.say({ ...talk, msgType: 'MsgH5', clientMeta, clientMetaNew })
      await patient.taps(patientUrl)
      await patient.sees('当前版本过低，请升级查看')
      await patient.arrivesAt('pages/inquiry/chat')
    }

    // The refusal is ready before the card is tapped, since the coupon is requested as a result of
    // the tap.
    await clinic.next(couponCampaignsApi.getCoupon, { code: 111021, message: '该券已领完' })
    await clinic.sendCard('SharePasteBigTicket', talk)
    await patient.taps('膏方大额券')
    await patient.sees('该券已领完')
    await patient.page.goBack()
    // Three seconds give a delayed change of page time to happen. If one were still pending from
    // the coupon, the patient would be pulled away from noResult.
    await patient.page.waitForTimeout(3000)
    await patient.arrivesAt('pages/common/noResult')
  },
)

journey('a plan that the doctor withdraws can no longer be bought', async ({ patient, clinic }) => {
  await opensChat(patient)
  // A fixed msgId lets the later push reach this very card.
  const msgId = 'plan'
  await clinic.say({ ...talk, msgId, msgType: 'MsgDiagnosis', msgPayload: { prescMsgVo: { deleted: 0 } } })
  await patient.sees('查看治疗方案')
  // The message itself stays, with deleted 0 in the push, and just the plan inside it is marked as
  // withdrawn. The card therefore remains and changes its words.
  const msgPayload = { prescMsgVo: { deleted: 1 } }
  await clinic.push('aLi/chatMsg/', { msgId, msgType: 'MsgDiagnosis', deleted: 0, msgPayload })
  await patient.sees('医生已撤回处方，调理方案不可购买')
  await patient.seesNo('查看治疗方案')
})

journey('goods that the mall no longer has say so', async ({ patient, clinic }) => {
  await opensChat(patient)
  await clinic.sendCard('MsgGuidance', talk)
  await clinic.next(mallApi.linkUrl, { code: 130020, message: '商品已下架' })
  await patient.taps('去购买')
  await patient.sees('商品已下架')
  // The mall refuses one request, yet 缺货中 must appear in two places. It is polled because the
  // marks may follow the notice.
  await expect.poll(() => patient.page.getByText('缺货中').count()).toBe(2)
})
