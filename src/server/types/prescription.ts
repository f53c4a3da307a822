/** For whom a photographed prescription is. */
interface PrescriptionPatient {
  patientId: string
  patientName: string
  /** "0" male, "1" female */
  patientSex: string | number
  patientMonths: number
  /** a province */
  patientArea?: string
  patientMobile?: string
  patientAllergy?: string
  patientSickHistory?: string
}

export interface PrescPatientInfo {
  patientVO?: PrescriptionPatient
  /** as the patient last put it */
  disease?: string
  switchPatient: boolean
  /** the account has no patient yet: one is created first */
  canEditPatientInfo: boolean
  needFillPhone: boolean
  /** yuan; "0": the order is free */
  price: string
  /** on the button that sends the prescription */
  priceText: string
  /** what the patient last added */
  supplement?: string
  /** markup */
  tipList?: string[]
}
