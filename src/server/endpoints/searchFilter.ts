/** Departments and diseases to filter by. */
export const searchFilterApi = {
  getDataVersion: '/patientApi/common/setupDataVersion',
  getDepartments: '/patientApi/common/v3p1/departments',
  getDiseases: '/patientApi/common/v3p1/diseases',
  getNotes: '/patientApi/search/history/notes',
}
