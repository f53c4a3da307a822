/*
 * Builds sample chat cards for studio visits, external treatments, extra charges and video times.
 * The exported makers take a booking's or charge's data and return a Sample, a function that
 * produces the message once it gets a scene; bookings maps names to such samples. The sample data
 * repeat orders v1 and v2 and charge m1, which the clinic's visit orders are seeded with, so a
 * change to ids, times or amounts on one side needs the same change on the other.
 */
import type {
  ConfirmedTreatmentCard,
  SharedTreatmentCard,
  SharedVisitCard,
  SnapshotMeta,
  TreatmentCard,
  VideoReserveCard,
  VisitCard,
  VisitChargeCard,
  VisitRequestCard,
} from '@/server/types/chatCards'
import { dayAndTime, withMeta, withNewMeta, type Sample, type Scene } from './sample.ts'

const STUDIO = '青禾国医馆·三楼'

/**
 * The status at the front of reserveId keeps the four samples apart when they share one scene
 * time, as the video reservation endpoints look a card up by that id. The two hour deadline is
 * mentioned while waiting, and answering the card clears it.
 */
const videoReserve =
  (status: VideoReserveCard['status']): Sample =>
  scene =>
    withNewMeta<VideoReserveCard>('MsgVideoReserve', {
      status,
      icon: '',
      title: '视频问诊时间',
      text: `${scene.doctor.name}医生提议`,
      startTime: dayAndTime(scene, 1, '19:30'),
      duration: '15分钟',
      tips: status === 'waiting' ? '请在2小时内确认，逾期需重新预约' : '',
      reserveId: `${status}-${scene.now.getTime()}`,
      orderId: '',
    })

/**
 * Spread into the request cards of both visits and treatments, so these keys have to suit both
 * card types.
 */
const person = ({ patient, area }: Scene) => ({
  patientName: patient.nickName,
  patientSex: patient.sexStr,
  patientAge: patient.ageStr,
  patientArea: area,
})

interface Booking {
  orderId: string
  /** texts to read */
  time: string
  address: string
  /**
   * Empty for a studio visit, since the visit cards do not show it.
   */
  serviceName: string
  symptom?: string
}

/** A patient asks for a visit to the studio. */
export const visitRequest =
  ({ orderId, time, address, symptom = '' }: Booking): Sample =>
  scene => ({
    ...withMeta<SnapshotMeta>('MsgPatientInfoSnapshot', {
      orderTypeNew: 'meet',
      newStyleVersion: '1',
      recordId: orderId,
      snapshotId: '',
    }),
    ...withNewMeta<Partial<VisitRequestCard>>('MsgPatientInfoSnapshot', {
      ...person(scene),
      symptom,
      time,
      address,
      buttonText: '查看预约详情',
    }),
    msgPayload: { patientInfoSnapshot: { patientMonths: scene.patient.ageMonths } },
    orderId,
  })

/**
 * The scene is not needed, as the card shows nothing of the patient or doctor; orderId goes into
 * the card as recordId and onto the message itself.
 */
export const visitConfirmed =
  ({ orderId, time, address }: Booking): Sample =>
  () => ({
    ...withMeta<VisitCard>('MsgConfirmMeet', {
      icon: '',
      title: '工作室预约成功',
      cardContent1: time,
      cardContent1HighLight: '1',
      cardContent2: address,
      cardContent2HighLight: '',
      cardContent3: '请带上近半年的检查报告。',
      cardContent4: '如需改期，请提前一天联系客服',
      recordId: orderId,
    }),
    orderId,
  })

export const treatmentRequest =
  ({ orderId, time, address, serviceName }: Booking): Sample =>
  scene => ({
    ...withNewMeta<TreatmentCard>('MsgAppointmentMeet', {
      ...person(scene),
      serviceName,
      time,
      meetAddress: address,
    }),
    orderId,
  })

export const treatmentConfirmed =
  ({ orderId, time, address, serviceName }: Booking): Sample =>
  () => ({
    ...withNewMeta<ConfirmedTreatmentCard>('MsgAppointmentConfirmMeet', {
      title: '外治服务预约已确认',
      cardContent1: time,
      cardContent2: address,
      cardContent3: serviceName,
    }),
    orderId,
  })

/** A visit costs something more. */
export const visitCharge =
  (charge: {
    chargeId: string
    name: string
    /**
     * A plain number to which the card adds the currency sign, so 120 reads ¥120.
     */
    money: number
    remark: string
    address: string
    /**
     * Left out means unpaid, payStatus '0'.
     */
    isPaid?: boolean
  }): Sample =>
  ({ patient }) =>
    withNewMeta<VisitChargeCard>('MsgMeetChargeOrder', {
      icon: '',
      title: '工作室待支付订单',
      text: '本次面诊有一项费用待支付',
      patientInfo: `${patient.nickName} ${patient.sexStr} ${patient.ageStr}`,
      meetAddress: charge.address,
      chargeMoney: `¥${charge.money}`,
      chargeName: charge.name,
      remark: charge.remark,
      payStatus: charge.isPaid ? '1' : '0',
      chargeOrderId: charge.chargeId,
    })

/**
 * Order v1, three days ahead at 09:30, as in its seeded startTime.
 */
const studioVisit = (scene: Scene): Booking => ({
  orderId: 'v1',
  time: dayAndTime(scene, 3, '09:30'),
  address: STUDIO,
  serviceName: '',
  symptom: '腰疼三个月，久坐加重',
})
const treatment = (scene: Scene): Booking => ({
  orderId: 'v2',
  time: dayAndTime(scene, 5, '14:00'),
  address: '青禾国医馆·外治室',
  serviceName: '督脉灸',
})

/** Visits, treatments and consultations by video. */
export const bookings: Record<string, Sample> = {
  shareDoctorMeet: () =>
    withMeta<SharedVisitCard>('MsgH5', {
      type: 'shareDoctorMeet',
      icon: '',
      title: '邀请您到工作室面诊',
      meetAddr: STUDIO,
      meetCost: '¥300',
      doctorMessage: '面诊前请不要化妆，早上可以正常吃饭。',
      qingheTip: '请提前15分钟到馆签到',
      hintText: '号源有限，约满为止',
      param: '',
    }),
  // The booking is built inside the sample because its time depends on the scene; the maker's
  // result is then called with that same scene.
  meetRequest: scene => visitRequest(studioVisit(scene))(scene),
  MsgConfirmMeet: scene => visitConfirmed(studioVisit(scene))(scene),
  MsgMeetChargeOrder: visitCharge({
    chargeId: 'm1',
    name: '针刺治疗',
    money: 120,
    remark: '',
    address: STUDIO,
  }),
  // For doctor d1 param becomes 'd1-t2', the serviceId of the seeded treatment order.
  shareDoctorExternalTreatment: ({ doctor }) =>
    withMeta<SharedTreatmentCard>('MsgH5', {
      type: 'shareDoctorExternalTreatment',
      icon: '',
      title: '推荐您做外治调理',
      serviceName: '督脉灸',
      meetAddr: '青禾国医馆·外治室',
      duration: '60分钟',
      price: 260,
      mode: '到馆',
      param: `${doctor.doctorId}-t2`,
    }),
  MsgAppointmentMeet: scene => treatmentRequest(treatment(scene))(scene),
  MsgAppointmentConfirmMeet: scene => treatmentConfirmed(treatment(scene))(scene),
  MsgVideoReserve: videoReserve('waiting'),
  videoReserveRefused: videoReserve('refuse'),
  videoReserveConfirmed: videoReserve('confirm'),
  videoReserveExpired: videoReserve('expire'),
}
