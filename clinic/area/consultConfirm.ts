import { doctorConsultApi } from '@/server/endpoints/doctorConsult'
import { inquiryInfoApi } from '@/server/endpoints/inquiryInfo'
import { answerPatient } from '../answers.ts'
import { area } from '../clinic.ts'
import { inquiryFor } from '../inquiries.ts'
import { topicOf } from '../conversations.ts'
import { handOver, materialOf } from '../inquiryMaterial.ts'
import { patientRecord } from './patients.ts'

/** Who consults, and the end of the form: the patient reads what was told, and the doctor gets it. */
export default area(clinic => {
  clinic.get(inquiryInfoApi.getPatientDetail, ({ account, query, state }) => {
    const { patientId } = inquiryFor(state, account, query)
    const { nickName, sex, birthday, idCardType, idCard, guardian, profileType } = patientRecord(
      state.patients[patientId],
    )
    return {
      patientId,
      profileType,
      nickName,
      gender: sex,
      birthday,
      idCardType,
      idCardNumber: idCard,
      guardian,
      skipCertification: false,
      phoneNumber: account.phoneNumber,
    }
  })

  clinic.get(doctorConsultApi.previewInquiry, async ({ account, query, state }) => {
    const inquiry = inquiryFor(state, account, query)
    const { doctorId, patientId, orderId } = inquiry
    return {
      ...(await materialOf(state, inquiry)),
      doctorId,
      patientId,
      buyTime: state.consultOrders[orderId].createdAt,
      formCompleted: true,
    }
  })

  clinic.post(doctorConsultApi.submitPatientInquiry, async ({ account, body, state }) => {
    const inquiry = inquiryFor(state, account, body)
    await handOver(clinic, inquiry)
    const card = state.conversations[topicOf(inquiry)]?.messages.find(({ msgId }) => msgId === body.msgId)
    if (card && card.msgPayload?.buttonState !== 1) {
      clinic.conversations.change(inquiry, card.msgId, { msgPayload: { ...card.msgPayload, buttonState: 1 } })
      answerPatient(clinic, clinic.conversations.of(inquiry))
    }
  })
})
