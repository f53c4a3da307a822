import { photographedPrescriptionsApi } from './endpoints/photographedPrescriptions'
import { http } from './http'

/** For whom a prescription is photographed, and what it costs. */
export const getPrescPatientInfoAPI = (query: { patientId?: string }) =>
  http.get(photographedPrescriptionsApi.getPatientInfo, query)
