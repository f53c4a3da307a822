/*
 * Gives a doctor and their figures to draw before the real ones arrive. Both constants have the
 * types of the server's data, so a field that becomes required there must be filled in here too.
 */
import { DOCTOR_HEAD } from '@/app/pictures'
import type { DoctorInfo, DoctorServiceData } from '@/server/types/doctorProfile'

/** These fill a doctor's place in grey while the doctor is on the way. */
export const sampleDoctor: DoctorInfo = {
  doctorId: '',
  doctorName: '青禾医',
  doctorTitle: '主任医师',
  departmentName: '中医内科',
  doctorHeadUrl: DOCTOR_HEAD,
  organName: '青禾中医互联网医院',
  showOrganInfoPage: false,
  doctorLabels: [{ labelName: '值得信赖的好医生' }],
  doctorSkills: '医生的擅长方向正在路上，请稍等片刻，马上就为您呈现医生的擅长方向和介绍，感谢您的耐心',
  doctorIntroduction: '医生的介绍正在路上，请稍等片刻，马上就为您呈现医生的擅长方向和介绍，感谢您的耐心等待',
  famousDoctor: false,
  selfDoctor: false,
  collected: true,
  hasVideo: false,
  showService: true,
}

/**
 * The list of services is empty: the sample offers none to choose.
 */
export const sampleFigures: DoctorServiceData = {
  entryServices: [],
  showService: true,
  score: 4,
  serviceSum: 1000,
  satisfactionLevel: '99%',
  responseTimeLevel: '较快',
}
