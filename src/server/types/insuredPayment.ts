/** A patient as the insurance has to know them. */
export interface InsuredPatient {
  patientName: string
  gender: number
  /** may be masked */
  idCard?: string
  needPhone?: boolean
  conditionReport?: string
  sameNamePatientId?: string
  diagnosisPatientId?: string
  /** pictures of a record that the clinic has already */
  medicalRecordPicList?: string[]
}

export interface InsuredPatientForm {
  herbOrderId: string
  diagnosisId: string
  patientName: string
  gender: number
  idCard: string
  phoneNumber: string
  smsCode: string
  conditionReport: string
  medicalRecordPicList: string[]
  sameNamePatientId: string
}

/** A video consultation that an insurer has booked. */
export interface InsuredReservation {
  doctorId: string
  phoneNum: string
  /** It has begun, on the page of `jumpPath`. */
  hasUsed?: boolean
  jumpPath?: string
}
