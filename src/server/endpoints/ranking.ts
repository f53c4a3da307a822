import { get, post } from '../endpoint'
import type {
  GoldenBoards,
  GoldenDoctorsQuery,
  GoldenDoctorsReply,
  GoldenFilters,
  GoldenIntroduction,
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

/** The golden ranking of each year. */
export const goldenJJRankApi = {
  goldenJJRankTitle: get<{ timeGroup: string }, GoldenBoards>('/patientApi/rank/goldenJJRankTitle'),
  goldenJJRankDoctors: get<GoldenDoctorsQuery, GoldenDoctorsReply>('/patientApi/rank/goldenJJRankDoctors'),
  filters: get<{ rankId: string }, GoldenFilters>('/patientApi/rank/getQueryDepartmentAndArea'),
  /** 1: everybody may see this year's ranking */
  goldenJJRankIsPublished: get<void, { publishedStatus?: number }>(
    '/patientApi/rank/goldenJJRankIsPublished',
  ),
  /** the poster until then */
  goldenJJRankPrePublish: get<void, { imageUrl?: string }>('/patientApi/rank/goldenJJRankPrePublish'),
  goldenJJRankVideoIntroduction: get<void, GoldenIntroduction>(
    '/patientApi/rank/goldenJJRankVideoIntroduction',
  ),
}
