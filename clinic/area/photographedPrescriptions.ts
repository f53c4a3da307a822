/*
 * Takes photographed prescriptions, charges for them and reports how far each has come. No timer
 * moves an order on: reading its record does, since working out the status also issues the
 * prescription once enough time has passed. From then on the status follows the prescription,
 * whether it has been bought and where its first parcel is. Lists and single records go through
 * the same function and so agree.
 */
import { photographedPrescriptionsApi } from '@/server/endpoints/photographedPrescriptions'
import type { GenPrescriptionOrderRequest, PrescriptionUploadOrder } from '@/server/types/prescriptionOrder'
import { formateDate, ONE_MIN_TIMESTAMP } from '@/utils/time'
import { area, refuse, type State } from '../clinic.ts'
import { doctorOf } from '../doctors/doctor.ts'
import { parcelsOf, stageOf } from '../herbs/parcel.ts'
import { prescribe, type MadeAs } from '../herbs/prescription.ts'
import type { Account } from '../people/accounts.ts'
import { patientRecord, patientsOf } from '../people/patients.ts'

/**
 * The request is kept whole with the order. diagnosisId is missing at first and set once by
 * statusOf; its presence means that the doctor is done.
 */
interface Photographed extends GenPrescriptionOrderRequest {
  orderId: string
  personId: string
  /** milliseconds */
  createdAt: number
  /** nothing is due any more */
  isPaid: boolean
  /** what the doctor made of it */
  diagnosisId?: string
}

declare module '../clinic.ts' {
  interface State {
    /** by id */
    photographedPrescriptions: Record<string, Photographed>
  }
}

const DOCTOR = 'd1'
/**
 * Kept as text so that the page shows both decimals; it becomes a number only for the payment.
 */
const PRICE = '9.90'

/**
 * A kind's id is the form's idx times ten plus its position: 代煎 is 11 and 蜜丸 is 32. Stored orders
 * refer to these ids in herbStatus, so new kinds belong at the end of a form. More than ten in one
 * form would run into the ids of the next.
 */
const forms: { idx: number; showText: string; kinds: Record<string, MadeAs> }[] = [
  { idx: 1, showText: '饮片', kinds: { 自煎: 'self', 代煎: 'decocted' } },
  { idx: 2, showText: '颗粒', kinds: { 袋装: 'granules' } },
  { idx: 3, showText: '丸剂', kinds: { 不限: 'pills', 水丸: 'pills', 蜜丸: 'pills' } },
]

/** The kinds of a form as the app chooses among them. */
const kindsOf = ({ idx, kinds }: (typeof forms)[number]) =>
  Object.entries(kinds).map(([showText, madeAs], at) => ({ idx: idx * 10 + at, showText, madeAs }))

/** Prescriptions from elsewhere. A doctor takes each over as soon as a parcel would move on. */
export default area(clinic => {
  clinic.seed('photographedPrescriptions', () => ({}))

  // Reads the status but may also write to the order. The steps go from the earliest state to the
  // latest, and each returns as soon as the order has got no further.
  function statusOf(state: State, order: Photographed): Partial<PrescriptionUploadOrder> {
    const isDue = Date.now() - order.createdAt > state.herbPace.minutes * ONE_MIN_TIMESTAMP
    // The test for an existing diagnosisId keeps repeated reads from issuing a second
    // prescription.
    if (!order.diagnosisId && isDue) {
      const { patientId, disease, herbStatus } = order
      // Searches the kinds of all forms by id, so 32 gives 'pills'. An unknown id leaves madeAs
      // undefined.
      const madeAs = forms.flatMap(kindsOf).find(({ idx }) => idx === herbStatus)?.madeAs
      // The order is the object held in the state, so the next read finds the new id.
      order.diagnosisId = prescribe(state, { doctorId: DOCTOR, patientId, disease, madeAs })
    }
    if (!order.diagnosisId) {
      return { orderStatus: 0, orderStatusText: '待医生开方', pageFirstText: '医生正在查看您的处方，请稍候' }
    }
    const prescription = state.prescriptions[order.diagnosisId]
    const doctor = {
      diagnosisId: order.diagnosisId,
      doctorName: doctorOf(state, DOCTOR).name,
      diagnosis: prescription.disease,
      bianBing: prescription.symptom,
    }
    // Without an order for the prescription the patient can still buy, and the status stays at 1.
    const bought = state.herbOrders[prescription.orderId ?? '']
    if (!bought) {
      return { ...doctor, orderStatus: 1, orderStatusText: '已开方', buttonText: '立即购药' }
    }
    const [parcel] = parcelsOf(state, bought)
    const stage = stageOf(state, parcel)
    // Stages other than the two named all give 3, refunds included, unlike in the personal
    // centre's rows. The text beside it still shows the exact stage.
    const orderStatus = stage === '已签收' ? 5 : stage === '配送中' ? 4 : 3
    return {
      ...doctor,
      herbOrderId: parcel.herbOrderId,
      orderStatus,
      orderStatusText: stage,
      buttonText: '查看订单',
    }
  }

  // Joins order, patient and status into one record. statusOf promises only part of the fields, so
  // the two status fields get defaults, and it is spread last to replace them.
  function recordOf(state: State, order: Photographed): PrescriptionUploadOrder {
    const { nickName, sex, ageMonths, phoneNumber } = patientRecord(state.patients[order.patientId])
    const form = forms.find(({ idx }) => idx === order.prescType)
    return {
      orderId: order.orderId,
      patientId: order.patientId,
      patientName: nickName,
      patientSex: sex,
      patientMonths: ageMonths,
      areaName: order.patientDetailParam.patientArea,
      patientMobile: phoneNumber,
      symptom: order.disease,
      prescribeUrlList: order.urlList,
      prescTypeText: form?.showText,
      specialPhase: order.patientDetailParam.specialPhase,
      supplement: order.supplement,
      consultOrderTime: formateDate(order.createdAt, 'm'),
      orderStatus: 0,
      orderStatusText: '',
      ...statusOf(state, order),
    }
  }

  // Someone else's order is refused with the same words as one that doesn't exist.
  const orderOf = ({ personId }: Account, orderId: string): Photographed => {
    const order = clinic.state.photographedPrescriptions[orderId]
    return order?.personId === personId ? order : refuse(40010, '订单不存在')
  }

  clinic.get(photographedPrescriptionsApi.getPatientInfo, ({ account, query, state }) => {
    const own = patientsOf(state, account)
    // An id that isn't among the account's patients falls back to the first one. An account
    // without patients gets no patientVO, and canEditPatientInfo is then true.
    const record = own.find(({ patientId }) => patientId === query.patientId) ?? own[0]
    const patient = record && patientRecord(record)
    return {
      patientVO: patient && {
        patientId: patient.patientId,
        patientName: patient.nickName,
        patientSex: patient.sex,
        patientMonths: patient.ageMonths,
        patientMobile: patient.phoneNumber || account.phoneNumber,
        patientArea: '北京市',
      },
      switchPatient: own.length > 1,
      canEditPatientInfo: !patient,
      needFillPhone: !account.phoneNumber,
      price: PRICE,
      priceText: `提交申请 ¥${PRICE}`,
    }
  })
  clinic.get(photographedPrescriptionsApi.inquiryCanSwitch, ({ account, state }) => ({
    patientList: patientsOf(state, account).map(patientRecord),
  }))
  clinic.get(photographedPrescriptionsApi.getUploadPageInfo, () => ({
    tipList: ['处方须在有效期内；医生审核后为您开具电子处方。', '审核不通过时，费用原路退回。'],
    prescInfoVOS: forms.map(form => ({
      idx: form.idx,
      showText: form.showText,
      prescriptionHerbStatusVOList: kindsOf(form).map(({ idx, showText }) => ({ idx, showText })),
    })),
  }))
  clinic.post(photographedPrescriptionsApi.genPrescriptionOrder, ({ account, body, state }) => {
    if (!patientsOf(state, account).some(({ patientId }) => patientId === body.patientId)) {
      refuse(40010, '请先添加就诊人')
    }
    // With two orders stored the next is pp3. This relies on orders never being removed, or a
    // number would come up again and overwrite an order.
    const orderId = `pp${Object.keys(state.photographedPrescriptions).length + 1}`
    // The body is spread first, so the fields set here win over any of the same name in it. A
    // price of 0 needs no payment and counts as paid from the start.
    state.photographedPrescriptions[orderId] = {
      ...body,
      orderId,
      personId: account.personId,
      createdAt: Date.now(),
      isPaid: Number(body.price) === 0,
    }
    return { orderId }
  })
  clinic.post(photographedPrescriptionsApi.prescriptionPay, ({ account, body }) => {
    const order = orderOf(account, body.orderId)
    // A paid order answers with an empty payInfo, and no second payment is created.
    if (order.isPaid) return { payInfo: '' }
    const payInfo = clinic.payments.create(
      {
        title: '按方开药',
        amount: Number(order.price || PRICE),
        channel: body.channel,
        orderId: order.orderId,
      },
      () => (order.isPaid = true),
    )
    return { payInfo }
  })
  // Unpaid orders are left out, and the ones added last come first.
  clinic.post(photographedPrescriptionsApi.prescRecordList, ({ account, state }) =>
    Object.values(state.photographedPrescriptions)
      .filter(({ personId, isPaid }) => isPaid && personId === account.personId)
      .toReversed()
      .map(order => recordOf(state, order)),
  )
  clinic.post(photographedPrescriptionsApi.prescOrderInfoRecord, ({ account, body, state }) =>
    recordOf(state, orderOf(account, body.orderId)),
  )
})
