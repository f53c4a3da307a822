/*
 * Lists the conversations of an account's patients, with a tab for each patient who has one. Tabs
 * and rows come from the same talks, but only the rows follow the chosen patient, so the other
 * tabs stay in view.
 */
import { conversationListApi } from '@/server/endpoints/conversationList'
import { conversationRow } from '../chat/conversationRow.ts'
import { area } from '../clinic.ts'
import { latestOrder } from '../consultations/consults.ts'
import { patientRecord, patientsOf } from '../people/patients.ts'
import { hasFreeDoctor } from '../quick/quickLevels.ts'

/** Whom a person's patients talk with. */
export default area(clinic => {
  clinic.get(conversationListApi.selectDoctorVO, ({ account, query, state }) => {
    const patients = patientsOf(state, account)
    // A conversation without messages still counts if this patient has an order with this doctor;
    // otherwise it stays hidden.
    const talks = Object.values(state.conversations).filter(
      ({ patientId, doctorId, messages }) =>
        patients.some(patient => patient.patientId === patientId) &&
        (messages.length > 0 || latestOrder(state, { patientId, doctorId })),
    )
    // One unread talk is enough for a patient's red point. Rows are sorted after conversationRow
    // has run, because it supplies the time; the latest comes first.
    return {
      patientTabList: patients
        .filter(({ patientId }) => talks.some(talk => talk.patientId === patientId))
        .map(patientRecord)
        .map(({ patientId, nickName, sex, ageStr }) => ({
          patientId,
          nameAlias: nickName,
          patientSex: sex,
          ageStr,
          redPoint: talks.some(talk => talk.patientId === patientId && talk.unread > 0),
        })),
      doctorList: talks
        .filter(({ patientId }) => !query.patientId || patientId === query.patientId)
        .map(talk => conversationRow(state, talk))
        .sort((a, b) => b.time - a.time),
      availableQuickDoctor: hasFreeDoctor(state),
    }
  })
})
