export interface InsuranceQuestion {
  patientId: string
  patientName: string
  /** of the policy, 20 digits */
  insuranceNumber: string
  newPatient: boolean
}
