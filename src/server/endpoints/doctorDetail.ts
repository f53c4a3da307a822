import { post } from '../endpoint'

export const doctorDetailApi = {
  /** the patient looks at the doctor whom the triage recommended */
  updateRecommendDoctorMessage: post<{ msgId: string; doctorId: string; triageDoctorId: string }, unknown>(
    '/patientApi/patientTriage/updateRecommendDoctorMessage',
  ),
}
