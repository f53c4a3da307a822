import { randomUUID } from 'node:crypto'
import { medicalRecordsApi } from '@/server/endpoints/medicalRecords'
import { area } from '../clinic.ts'
import { patientOf } from '../people/patients.ts'

/** A picture of a hospital's record that a patient has handed in. */
export interface MedicalPicture {
  id: string
  patientId: string
  url: string
}

declare module '../clinic.ts' {
  interface State {
    /** by id */
    medicalPictures: Record<string, MedicalPicture>
  }
}

/** What patients bring from other hospitals. */
export default area(clinic => {
  clinic.seed('medicalPictures', () => ({}))

  clinic.post(medicalRecordsApi.sendUploadImageMessage, ({ account, body, state }) => {
    const { patientId } = patientOf(state, account, body.patientId)
    for (const url of body.prescPictureList) {
      const id = randomUUID()
      state.medicalPictures[id] = { id, patientId, url }
      // A doctor who asked for them gets them in the chat.
      if (body.doctorId) {
        clinic.conversations.hear(
          { doctorId: body.doctorId, patientId },
          { msgId: id, msgType: 'MsgPic', msgDesc: url },
        )
      }
    }
    const asked = { doctorId: body.doctorId, patientId }
    if (body.msgId) clinic.conversations.change(asked, body.msgId, { msgPayload: { has_upload: 1 } })
  })
})
