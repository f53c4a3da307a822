/*
 * Handles what goes through insurers: it fills in the patient's details from a prescription, takes
 * pictures of medical records, and looks up video consultations booked beforehand. A reservation
 * is found by its id and refused if unknown, both when it is read and when it is reported. The
 * handlers here don't write to reservations; an orderId on one is what marks it as used.
 */
import { randomUUID } from 'node:crypto'
import { insuredPaymentsApi } from '@/server/endpoints/insuredPayments'
import { area, refuse } from '../clinic.ts'
import { belongsTo, prescriptionOf } from '../herbs/prescription.ts'
import { patientRecord } from '../people/patients.ts'
import { pictureOf } from '../pictures/addresses.ts'

/** A video consultation that an insurer has booked for a customer. */
interface InsuredReservation {
  doctorId: string
  phoneNum: string
  orderType: 'video'
  hasArrived: true
  toastText: string
  /** once it has begun */
  orderId?: string
}

declare module '../clinic.ts' {
  interface State {
    /** by id */
    insuredReservations: Record<string, InsuredReservation>
  }
}

const NOTICE = '138dac7a5e83485abdb181a6c01f9d92'

/** What insurers pay: medicine by way of a partner clinic, and video consultations. */
export default area(clinic => {
  clinic.seed('placements', () => ({
    [NOTICE]: [
      {
        top_notice_text: '医保支付由「锦泽门诊部」提供服务',
        img_example: pictureOf('cover', '选择定点医院', 750, 1100),
      },
    ],
  }))
  clinic.seed('insuredReservations', () => ({
    // @force an insurer has booked a video consultation: pages/order/insurance/login?reserveId=ins1
    ins1: { doctorId: 'd1', phoneNum: '13810012345', orderType: 'video', hasArrived: true, toastText: '' },
  }))

  clinic.get(insuredPaymentsApi.fillPatientInfoPage, ({ account, query, state }) => {
    const prescription = prescriptionOf(state, query.diagnosisId)
    // Somebody else's prescription is refused as not existing, so the answer doesn't tell that it
    // is there.
    if (!belongsTo(state, account, prescription)) refuse(40010, '处方不存在')
    const { patientId, disease } = prescription
    const { nickName, sex, idCard } = patientRecord(state.patients[patientId])
    return {
      patientName: nickName,
      gender: sex,
      idCard,
      needPhone: false,
      conditionReport: disease,
      sameNamePatientId: '',
      diagnosisPatientId: patientId,
    }
  })
  clinic.post(insuredPaymentsApi.uploadEntityImage, ({ account, files }) => {
    // Without a picture the refusal comes before anything is kept. The random part of the name
    // keeps a person's uploads apart from one another.
    const url = clinic.files.keep(
      files.imageFile ?? refuse(40026, '请选择图片'),
      `${account.personId}-${randomUUID()}`,
    )
    return { imgUrl: { url, clientMate: url } }
  })
  clinic.post(insuredPaymentsApi.submitPatientInfo, ({ body }) => {
    // At least one picture of a record is required; the details themselves aren't stored here.
    if (!body.medicalRecordPicList.length) refuse(40010, '请上传实体医疗机构病历')
  })
  clinic.post(insuredPaymentsApi.jumpToOtherMiniProgram, () => undefined)

  const reservationOf = (id = '') => clinic.state.insuredReservations[id] ?? refuse(40010, '预约不存在')
  clinic.get(insuredPaymentsApi.reserveInfoGet, ({ query }) => {
    const { doctorId, phoneNum, orderId } = reservationOf(query.reserveId)
    const jumpPath = `/pages/videoChat/order/status?doctorId=${doctorId}&orderId=${orderId}`
    return { doctorId, phoneNum, hasUsed: orderId !== undefined, jumpPath }
  })
  clinic.post(insuredPaymentsApi.getSmsCode, () => undefined)
  clinic.post(insuredPaymentsApi.videoReserveReport, ({ body }) => {
    // Called for its refusal alone: a known reservation is left unchanged.
    reservationOf(body.reserveId)
    return {}
  })
})
