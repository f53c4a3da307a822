/*
 * Shows patients what they are about to send and then sends it. Each request finds its inquiry
 * through `inquiryFor`, so all three work on the same sheet. Submitting hands the sheet over, and
 * if an invitation in the chat asked for it, marks that invitation as answered and lets the doctor
 * reply.
 */
import { consultConfirmApi } from '@/server/endpoints/consultConfirm'
import { answerPatient } from '../chat/answers.ts'
import { area, refuse } from '../clinic.ts'
import { inquiryFor, isWanted, openInvitation } from '../consultations/inquiries.ts'
import { handOver, materialOf } from '../consultations/inquiryMaterial.ts'
import { patientRecord } from '../people/patients.ts'

/** Who consults, and the end of the form: the patient reads what was told, and the doctor gets it. */
export default area(clinic => {
  clinic.get(consultConfirmApi.getPatientDetail, ({ account, query, state }) => {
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

  clinic.get(consultConfirmApi.previewInquiry, async ({ account, query, state }) => {
    const inquiry = inquiryFor(state, account, query)
    const { doctorId, patientId, orderId } = inquiry
    // Spread first, so that the inquiry's own doctor and patient win over fields of the same name
    // in the material.
    return {
      ...(await materialOf(state, inquiry)),
      doctorId,
      patientId,
      buyTime: state.consultOrders[orderId].createdAt,
      formCompleted: true,
    }
  })

  clinic.post(consultConfirmApi.submitPatientInquiry, async ({ account, body, state }) => {
    const inquiry = inquiryFor(state, account, body)
    // Read before `handOver`, because the steps after it need to know whether the sheet had
    // already been sent before this request.
    const { sentAt, orderId } = inquiry
    const invitation = openInvitation(state, inquiry, body.msgId)
    // A sheet that was already sent gets a plain success, so trying again does no harm. One that
    // was never sent and isn't wanted is refused.
    if (!isWanted(state, inquiry, body.msgId)) {
      // The answer to the first try may have been lost.
      return sentAt ? undefined : refuse(40051, '本次问诊无需再填写资料')
    }
    await handOver(clinic, inquiry)
    // A sheet that no message asked for is done once it is handed over: there is no card to
    // change.
    if (!invitation) return
    const msgPayload = { ...invitation.msgPayload, buttonState: 1, snapshotId: orderId }
    clinic.conversations.change(inquiry, invitation.msgId, { msgPayload })
    // Only a sheet that had been sent before also puts the patient's answer into the talk as a
    // message of its own.
    if (sentAt) clinic.conversations.hear(inquiry, { msgType: invitation.msgType, msgPayload })
    answerPatient(clinic, clinic.conversations.of(inquiry))
  })
})
