/** How the patient stands to a doctor, in the words that events carry. */
export interface DoctorRelation {
  /** whether the patient came by the doctor's own code */
  scanQrcodeRelation: string
  /** whether the patient has consulted the doctor before */
  consultRelation: string
  doctorRecommendScore?: number
  ifPopularDoctor?: boolean
  popularDoctorDepartmentName?: string
  /** the disease for which the doctor is on the list of good doctors */
  specialtyGoodDoctor?: string
}

export interface DoctorServices {
  serviceTypeList: string[]
  online: boolean
}
