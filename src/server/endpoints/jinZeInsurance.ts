import { file, get, post } from '../endpoint'
import type { InsuredPatient, InsuredPatientForm } from '../types/insuredPayment'
import type { StoredInquiryPicture } from './upload'

/** Medicine that the insurance of Guangzhou pays, by way of a partner clinic. */
export const jinZeInsuranceApi = {
  fillPatientInfoPage: get<{ diagnosisId: string }, InsuredPatient>(
    '/patientApi/medicineInsurance/jzmz/fillPatientInfoPage',
  ),
  submitPatientInfo: post<InsuredPatientForm, unknown>(
    '/patientApi/medicineInsurance/jzmz/submitPatientInfo',
  ),
  uploadEntityImage: file<{ imgUrl: StoredInquiryPicture }>(
    '/patientApi/medicineInsurance/jzmz/uploadEntityImage',
  ),
  jumpToOtherMiniProgram: post<{ scene: string; herbOrderId: string }, unknown>(
    '/patientApi/common/jumpToOtherMiniProgram',
  ),
}
