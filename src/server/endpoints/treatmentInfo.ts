import { get } from '../endpoint'

/** The treatment plan that a doctor wrote. */
export const treatmentInfoModule = {
  treatmentInfo: get('/patientApi/prescription/baseInfo'),
}
