import { doctorConsultApi } from '@/server/endpoints/doctorConsult'
import { area } from '../clinic.ts'

/** Doctors, and how patients stand to them. */
export default area(clinic => {
  clinic.get(doctorConsultApi.pdRelation, () => ({
    scanQrcodeRelation: '未扫码',
    consultRelation: '未问诊',
    doctorRecommendScore: 4.9,
  }))
  clinic.get(doctorConsultApi.doctorServiceTypes, () => ({ serviceTypeList: ['图文问诊'], online: true }))
})
