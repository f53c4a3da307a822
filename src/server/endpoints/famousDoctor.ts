/** Studios of famous doctors. */
export const famousDoctorApi = {
  getStudioMembersInfo: '/patientApi/famousDoctor/getStudioMembersInfo',
  apiGetFamousDoctorList: '/patientApi/famousDoctor/indexDoctorList',
}
