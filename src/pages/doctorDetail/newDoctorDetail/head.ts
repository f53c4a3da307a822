import type { DoctorLabel } from '@/server/types/doctor'
import type { DoctorInfo } from '@/server/types/doctorProfile'

/** What is known to each head of a profile. */
export interface HeadProps {
  info: DoctorInfo
  isCloudDoctor: boolean
  /** Only what the tapped card showed is known so far. */
  isComing?: boolean
  /** and no more is on its way */
  still?: boolean
}

/** Where taps on it may lead. */
export interface HeadEvents {
  qualificatClick: []
  toggleCollectFn: []
  goDoctorRank: [label: DoctorLabel]
  lookDoctorAddress: []
}
