/** Prescriptions that a patient photographs. */
export const prescriptionUploadApi = {
  genPrescriptionOrder: '/patientApi/patientPrescription/genPrescriptionOrder',
  getPatientInfoAPI: '/patientApi/patientPrescription/getPatientInfo',
  getUploadPageInfoAPI: '/patientApi/patientPrescription/getUploadPrescriptionPageInfo',
  prescRecordListAPI: '/patientApi/patientPrescription/listPatientPrescriptionRecord',
  prescOrderInfoRecordAPI: '/patientApi/patientPrescription/patientPrescriptionOrderInfoRecord',
  prescriptionPayAPI: '/patientApi/patientPrescription/prescriptionPay',
  updatePatientInfoAPI: '/patientApi/patientPrescription/updatePatientPrescriptionInfo',
  /** takes a file */
  uploadPrescImageAPI: '/patientApi/patientPrescription/uploadPrescriptionImage',
}
