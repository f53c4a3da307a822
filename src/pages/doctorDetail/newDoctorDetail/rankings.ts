/*
 * Decides whether a doctor's label leads to a ranking, and opens the page that suits its
 * `rankType`. The note of where the tap came from is set before the page opens. A missing
 * `rankType` counts as 0, which matches no ranking.
 */
import { countHitInFull } from '@/analytics/clicks'
import { trackElementTap } from '@/analytics/sensor'
import { sensorUtilFactory } from '@/analytics/sensorUtilFactory'
import { openPage } from '@/app/openPage'
import type { DoctorLabel } from '@/server/types/doctor'

/** Rankings by `rankType`; the golden one counts three kinds of doctors. */
const GOOD_DOCTORS = 12
const POPULARITY = 1
const EFFICACY = 2
const golden = [3, 4, 5]

/**
 * These two rankings are found by `rankKey`, the others by `labelId`; so without a key they lead
 * nowhere.
 */
const isOfHospitals = (rankType = 0) => rankType === POPULARITY || rankType === EFFICACY

export const leadsToRanking = ({ rankType = 0, rankKey }: DoctorLabel): boolean =>
  rankType === GOOD_DOCTORS || golden.includes(rankType) || (isOfHospitals(rankType) && Boolean(rankKey))

/** Opens the ranking behind a doctor's label, if there is one. */
export function openLabel(label: DoctorLabel, doctorId: string): void {
  const { rankType = 0, rankKey, labelId, labelName } = label
  if (rankType === GOOD_DOCTORS) {
    sensorUtilFactory.setPre('医生详情页标签')
    const query = { rankId: labelId, source_terminal: '医生详情页标签-好医生' }
    void openPage('pages/ranks/goodDoctorRank', query)
    return
  }
  // Labels of other types aren't tracked at all. A label of type 1 or 2 without a `rankKey` passes
  // here, is tracked below as a tap, and then opens nothing.
  if (!isOfHospitals(rankType) && !golden.includes(rankType)) return

  trackElementTap('医生详情页-医生标签', { labelName })
  if (!leadsToRanking(label)) return
  sensorUtilFactory.setPre('医生详情页-医生标签')
  if (isOfHospitals(rankType)) {
    const route = rankType === EFFICACY ? 'pages/organInfo/rankEfficacy' : 'pages/organInfo/rankPopular'
    void openPage(route, { rankKey })
    return
  }
  countHitInFull({ index: labelId, targetId: doctorId, projectId: 'doctorDetailPageGoldenJJIconClick' })
  const query = {
    source_terminal: '医生详情页标签-金橘井',
    rankId: labelId,
    rankType,
    newLastPath: 'doctorDetail',
  }
  void openPage('pages/goldenJuJingRank/index', query)
}
