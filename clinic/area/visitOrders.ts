/*
 * Shows a booked visit or treatment to the patient, along with extra charges on it, and takes
 * payment for those charges. A booking with a treatment is an external treatment and one without
 * is a studio visit, which decides much of the detail reply. A charge has its own id and points to
 * its visit through orderId, so chargeOf loads the charge first and then the visit for the
 * account. The payment's callback settles the charge, and a separate web route moves paid visits
 * to another stage or time.
 */
import { visitOrdersApi } from '@/server/endpoints/visitOrders'
import { formateDate, ONE_DAY_TIMESTAMP } from '@/utils/time'
import { area, refuse, type State } from '../clinic.ts'
import { doctorOf } from '../doctors/doctor.ts'
import type { Account } from '../people/accounts.ts'
import { patientRecord } from '../people/patients.ts'
import { pictureOf } from '../pictures/addresses.ts'
import { settleCharge } from '../visits/charges.ts'
import { studioOf } from '../visits/rooms.ts'
import { confirm, moveVisit, timeText, visitOf, type BookedVisit } from '../visits/visit.ts'

/**
 * unpaid and waiting share 20, so meetStatus alone cannot tell them apart; getMeetDetail also
 * sends the raw stage as zhichiCardStatus. The Record type makes a new stage a type error until it
 * gets a number here.
 */
const meetStatuses: Record<BookedVisit['stage'], number> = {
  unpaid: 20,
  waiting: 20,
  confirmed: 21,
  over: 30,
  cancelled: 31,
}

/** What the customer service reads beside the patient's questions. */
const serviceCard = ({ personId, paidAt }: BookedVisit) => ({
  personId,
  consultantName: '小禾',
  zhichiPictureUrl: pictureOf('sign', '工作室预约'),
  paySuccessTime: formateDate(paidAt, 's'),
})

/** Booked visits and treatments, and what else they cost. */
export default area(clinic => {
  clinic.seed('visits', seed)
  clinic.seed('visitCharges', () => ({
    // @force a visit has a fee due: pages/meet/order?orderId=m1&doctorId=d1
    m1: { chargeId: 'm1', orderId: 'v1', name: '针刺治疗', money: 120, remark: '', status: 'due' },
  }))

  clinic.get(visitOrdersApi.getMeetDetail, ({ account, query, state }) => {
    // With || instead of ?? an empty recordId falls back to orderId as well.
    const visit = visitOf(state, account, query.recordId || query.orderId)
    const { doctorId, patientId, treatment, stage, meetId } = visit
    const doctor = doctorOf(state, doctorId)
    const patient = patientRecord(state.patients[patientId])
    return {
      ...serviceCard(visit),
      meetStatus: meetStatuses[stage],
      meetType: treatment ? 1 : 0,
      serviceName: treatment?.serviceName,
      serviceId: treatment?.serviceId,
      duration: treatment?.duration,
      meeTimeText: timeText(visit),
      meetAddress: visit.address,
      roomLatitude: '39.915119',
      roomLongitude: '116.403963',
      selfBuildRoom: !treatment,
      patientNoSwitch: true,
      patientNo: visit.queueNumber,
      patientRoomKeySwitch: true,
      patientRoomKey: visit.doorCode,
      doctorId,
      doctorName: doctor.name,
      doctorDesc: doctor.title,
      patientId,
      patientName: patient.nickName,
      patientSex: patient.sexStr,
      patientMonths: patient.ageMonths,
      doctorTip: treatment ? '' : studioOf(state, doctorId).note,
      qhTip: '请提前15分钟到达，迟到可能需要重新排队。',
      roomGuideBannerImgURL: treatment ? '' : pictureOf('banner', '怎么找到工作室', 702, 200),
      roomGuideBannerJumpURL: '/workRoom/find-room.html',
      fillInformation: Boolean(patient.idCard),
      zhichiCardType: treatment ? '外治服务' : '工作室预约',
      zhichiCardTitle: `${doctor.name}医生的${treatment?.serviceName ?? '工作室预约'}`,
      zhichiCardStatus: stage,
      mode: meetId,
      payType: visit.payChannel,
      actualPrice: visit.price,
      orderPrice: visit.fee,
    }
  })

  const chargeOf = (state: State, account: Account, id = '') => {
    const charge = state.visitCharges[id] ?? refuse(40010, '订单不存在')
    const visit = visitOf(state, account, charge.orderId)
    // A cancelled visit blocks a charge that is still due; paid and refunded ones stay readable.
    if (charge.status === 'due' && visit.stage === 'cancelled') refuse(40010, '预约已取消，该费用无需支付')
    return { charge, visit }
  }

  clinic.get(visitOrdersApi.meetExtraPayDetail, ({ account, query, state }) => {
    // The request's orderId is the charge's id here, such as m1, not the visit's v1.
    const { charge, visit } = chargeOf(state, account, query.orderId)
    const { chargeId, name, money, remark, status, paidAt } = charge
    const { doctorId, patientId } = visit
    const { nickName, sexStr, ageStr } = patientRecord(state.patients[patientId])
    // For a charge of 120, paidMoney and refundMoney are 0 and 0 while due, 120 and 0 once paid,
    // 120 and 120 after a refund.
    return {
      ...serviceCard(visit),
      orderId: chargeId,
      status: { due: '0', paid: '1', refunded: '2' }[status],
      typeStr: name,
      meetName: `${doctorOf(state, doctorId).name}中医工作室`,
      remark,
      toPayMoney: money,
      price: money,
      paidMoney: status === 'due' ? 0 : money,
      refundMoney: status === 'refunded' ? money : 0,
      payTime: formateDate(paidAt, 's'),
      doctorId,
      doctorName: doctorOf(state, doctorId).name,
      patientId,
      patientName: nickName,
      sexStr,
      ageStr,
      zhichiCardType: '工作室加收费用',
      zhichiCardStatus: status,
    }
  })

  clinic.post(visitOrdersApi.meetExtraPay, ({ account, body, state }) => {
    const { charge, visit } = chargeOf(state, account, body.orderId)
    const { chargeId: orderId, name: title, money: amount, status } = charge
    if (status !== 'due') refuse(40026, '该费用已支付')
    // The price that the patient agreed to has to equal the stored one. Text such as '120' is
    // converted first, and a missing price becomes NaN, which equals nothing and is refused.
    if (Number(body.orderPrice) !== amount) refuse(40006, '金额有变动，请重新确认')
    // Nothing in this handler marks the charge as paid; that is left to the callback, whose
    // promise is not awaited.
    const payInfo = clinic.payments.create({ title, amount, channel: body.payChannel ?? '', orderId }, () => {
      void settleCharge(clinic, visit, charge)
    })
    return { success: true, payInfo, orderId, patientId: visit.patientId }
  })

  // The doctor and the customer service move visits on.
  clinic.web.post('/_clinic/visit', async ({ req, json, text }) => {
    const { orderId, stage, startTime } = await req.json<
      Pick<BookedVisit, 'orderId' | 'stage'> & Partial<BookedVisit>
    >()
    const visit = clinic.state.visits[orderId]
    if (!visit || visit.stage === 'unpaid') return text('Nobody has paid this visit.', 404)
    // A new time drops the queue number given for the old one. It is set before the stage changes,
    // so that confirm works on the new time.
    if (startTime) Object.assign(visit, { startTime, endTime: startTime, queueNumber: undefined })
    if (stage === 'confirmed') await confirm(clinic, visit)
    else moveVisit(clinic, visit, stage)
    return json(visit)
  })
})

/** What the chat's sample cards speak of: a visit to the studio, and a treatment. */
function seed(): Record<string, BookedVisit> {
  // Dashes are removed so that a time can follow directly, as in on(3) with 0930. The days and
  // times agree with the chat's booking cards, which name v1 and v2 three and five days ahead.
  const on = (days: number) => formateDate(Date.now() + days * ONE_DAY_TIMESTAMP).replaceAll('-', '')
  const now = Date.now()
  // as const keeps stage as the literal 'confirmed'; widened to string it would not fit
  // BookedVisit.
  const common = {
    personId: '10001',
    patientId: 'p1001',
    doctorId: 'd1',
    payChannel: 'wx',
    createdAt: now,
    paidAt: now,
    stage: 'confirmed',
  } as const
  return {
    // @force 林淑芬's visit to a studio, and her treatment: the orders v1 and v2
    v1: {
      ...common,
      orderId: 'v1',
      meetId: 'm-d1',
      address: '青禾国医馆三楼 陈静怡中医工作室',
      startTime: `${on(3)}0930`,
      endTime: `${on(3)}1000`,
      fee: 300,
      price: 300,
      queueNumber: 3,
      doorCode: '528416',
    },
    v2: {
      ...common,
      orderId: 'v2',
      meetId: 't-d1',
      treatment: { serviceId: 'd1-t2', serviceName: '督脉灸', duration: '60分钟' },
      address: '青禾国医馆·外治室',
      startTime: `${on(5)}1400`,
      endTime: `${on(5)}1500`,
      fee: 260,
      price: 260,
    },
  }
}
