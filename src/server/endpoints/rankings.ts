import { get, post } from '../endpoint'
import type {
  DoctorRankingReply,
  DoctorRankingRequest,
  GoodDoctor,
  GoodDoctorRankInfo,
  GoodDoctorRanks,
  GoodDoctorsRequest,
  RankingPager,
} from '../types/ranking'

/** Rankings of doctors that have pages of their own. */
export const rankingsApi = {
  doctors: post<GoodDoctorsRequest, { pager?: RankingPager<GoodDoctor> }>('/patientApi/rank/doctorList'),
  info: post<{ rankId: string }, GoodDoctorRankInfo>('/patientApi/rank/rankInfo'),
  ranks: post<{ rankType: 12 }, GoodDoctorRanks>('/patientApi/rank/rankTypeInfo'),
  rankEffect: post<DoctorRankingRequest & { disease: string }, DoctorRankingReply>(
    '/patientApi/v2/search/list/effect',
  ),
  effectDisease: get<{ rankKey: string }, { disease?: string[] } | null>(
    '/patientApi/v2/search/list/effect/disease',
  ),
  rankPopular: post<DoctorRankingRequest & { office: string }, DoctorRankingReply>(
    '/patientApi/v2/search/list/popular',
  ),
  popularDisease: get<void, { more?: string[] } | null>('/patientApi/v2/search/list/popular/disease'),
}
