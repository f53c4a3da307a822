import { get } from '../endpoint'
import type {
  GoldenBoards,
  GoldenDoctorsQuery,
  GoldenDoctorsReply,
  GoldenFilters,
  GoldenIntroduction,
} from '../types/ranking'

/** The golden ranking: of the whole country, of each department, of young doctors. */
export const goldenRankingApi = {
  filters: get<{ rankId: string }, GoldenFilters>('/patientApi/rank/getQueryDepartmentAndArea'),
  goldenJJRankDoctors: get<GoldenDoctorsQuery, GoldenDoctorsReply>('/patientApi/rank/goldenJJRankDoctors'),
  /** 1: everybody may see this year's ranking */
  goldenJJRankIsPublished: get<void, { publishedStatus?: number }>(
    '/patientApi/rank/goldenJJRankIsPublished',
  ),
  /** the poster until then */
  goldenJJRankPrePublish: get<void, { imageUrl?: string }>('/patientApi/rank/goldenJJRankPrePublish'),
  goldenJJRankTitle: get<{ timeGroup: string }, GoldenBoards>('/patientApi/rank/goldenJJRankTitle'),
  goldenJJRankVideoIntroduction: get<void, GoldenIntroduction>(
    '/patientApi/rank/goldenJJRankVideoIntroduction',
  ),
}
