import type { GoodDoctor, RankingPager } from './ranking'

/** A consultation that a patient has bought in a partner's shop. */
export interface ConsultCardCheck {
  /** then the consultation is with this doctor, for this patient */
  usedAlready?: boolean
  doctorId?: string
  patientId?: string
}

/** A doctor who takes the card. */
export interface ConsultCardDoctor extends GoodDoctor {
  doctorScore?: number
  /** captions of the two figures, where they aren't the usual ones */
  serviceCountDesc?: string
  cureRateDesc?: string
  doctorSkills?: string
  /** stands in for the skills */
  briefIntro?: string
  /** may hold markup */
  doctorIntroduction?: string
}

export interface ConsultCardDoctors {
  pager?: RankingPager<ConsultCardDoctor>
}
