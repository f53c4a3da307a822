/** Says to the medicine endpoints that a patient asks, not a doctor on their behalf. */
export const FOR_PATIENTS = { header: { 'qinghe-diagnosisId': '' } }
