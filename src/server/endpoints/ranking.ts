import { post } from '../endpoint'
import type {
  GoodDoctor,
  GoodDoctorRankInfo,
  GoodDoctorRanks,
  GoodDoctorsRequest,
  RankingPager,
} from '../types/ranking'

/** The rankings of good doctors, one for each disease. */
export const goodDoctorRankApi = {
  ranks: post<{ rankType: 12 }, GoodDoctorRanks>('/patientApi/rank/rankTypeInfo'),
  info: post<{ rankId: string }, GoodDoctorRankInfo>('/patientApi/rank/rankInfo'),
  doctors: post<GoodDoctorsRequest, { pager?: RankingPager<GoodDoctor> }>('/patientApi/rank/doctorList'),
}
