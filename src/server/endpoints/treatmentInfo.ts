/** The treatment plan that a doctor wrote. */
export const treatmentInfoModule = {
  treatmentInfo: '/patientApi/prescription/baseInfo',
}
