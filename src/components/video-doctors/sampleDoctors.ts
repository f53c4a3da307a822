import type { VideoDoctorCard } from '@/server/types/videoDoctor'

/** Stand under a skeleton until the first doctors come. */
export const sampleDoctors: readonly VideoDoctorCard[] = ['01', '02', '03', '04'].map(doctorId => ({
  doctorId,
  doctorName: '医生名',
  doctorTitle: '主任医师',
  departmentName: '中医内科',
  organName: '所在的医院',
  doctorHeadUrl: '',
  photoFacade: 1,
  skill: '擅长的疾病',
  videoService: { price: '100' },
  videoConsultStateVO: { responseDuration: '6小时内可视频' },
}))
