/*
 * Serves three kinds of rankings: popular doctors by department, effective ones by disease, and
 * the lists of good doctors with a page for each disease. The doctors come from the clinic's state
 * at each request, and pageOf cuts the ranked list before the entries are built, so only one page
 * of them is worked out. ranks hands out the ids that info and doctors expect back.
 */
import { rankingsApi } from '@/server/endpoints/rankings'
import type { GoodDoctor } from '@/server/types/ranking'
import { area, type State } from '../clinic.ts'
import { listItem, satisfactionOf } from '../doctors/cards.ts'
import { departmentNames, diseaseNames } from '../doctors/departments.ts'
import { hospitalOf, type Doctor } from '../doctors/doctor.ts'
import { rankDoctor } from '../doctors/rankedDoctor.ts'
import { hasRanking, mostEffective, mostPopular } from '../doctors/rankings.ts'
import { pageOf } from '../doctors/search.ts'
import { pictureOf } from '../pictures/addresses.ts'

/** Patients whom a doctor has treated for a disease: most of them for what they treat most. */
const casesOf = ({ served, diseases }: Doctor, disease: string): number =>
  Math.round(served / (diseases.indexOf(disease) + 2))

/**
 * An empty city means everywhere.
 */
const goodDoctors = (state: State, disease: string, city = '') =>
  mostEffective(Object.values(state.doctors), disease).filter(
    doctor => !city || hospitalOf(state, doctor).city === city,
  )

/** Rankings of doctors that have pages of their own. */
export default area(clinic => {
  clinic.get(rankingsApi.popularDisease, () => ({ more: departmentNames }))
  clinic.post(rankingsApi.rankPopular, ({ body, state }) => {
    const page = pageOf(mostPopular(Object.values(state.doctors), body.office), body)
    // Replaces the doctors with list items and keeps the other fields of the page.
    return { ...page, result: page.result.map(doctor => listItem(state, doctor)) }
  })

  clinic.get(rankingsApi.effectDisease, ({ state }) => ({
    disease: diseaseNames.filter(disease => hasRanking(Object.values(state.doctors), disease)),
  }))
  clinic.post(rankingsApi.rankEffect, ({ body, state }) => {
    const page = pageOf(mostEffective(Object.values(state.doctors), body.disease), body)
    return { ...page, result: page.result.map(doctor => listItem(state, doctor)) }
  })

  clinic.post(rankingsApi.ranks, ({ state }) => {
    // Only diseases that some doctor is goodAt are listed, in the order of diseaseNames. The name
    // itself serves as rankId, which is why goodDoctors can take it as the disease.
    const named = new Set(Object.values(state.doctors).map(({ goodAt }) => goodAt))
    return {
      doctorRankList: diseaseNames
        .filter(disease => named.has(disease))
        .map(disease => ({ rankId: disease, rankName: disease })),
      updateText: '根据患者真实评价，每周更新',
    }
  })

  // The cities come from the whole ranking, each once, in the order in which they first appear
  // there.
  clinic.post(rankingsApi.info, ({ body, state }) => ({
    areas: [...new Set(goodDoctors(state, body.rankId).map(doctor => hospitalOf(state, doctor).city))],
    rankShareWechatInfo: {
      shareImgUrl: pictureOf('banner', `${body.rankId}好医生榜`),
      shareWechatText: `看${body.rankId}，找青禾好医生`,
    },
  }))

  clinic.post(rankingsApi.doctors, ({ body, state, visitor }) => {
    // Inside this handler area is the city from the request and hides the imported function.
    const { rankId, pageNum, pageSize, area } = body
    const { result, ...page } = pageOf(goodDoctors(state, rankId, area), { pageNo: pageNum, pageSize })
    // casesOf shrinks with the place of the disease: of 1200 patients served, 600 count for a
    // doctor's first disease, 400 for the second and 300 for the third.
    return {
      pager: {
        ...page,
        result: result.map((doctor): GoodDoctor => ({
          ...rankDoctor(state, doctor, visitor),
          serviceCount: casesOf(doctor, rankId),
          cureRate: satisfactionOf(doctor),
        })),
      },
    }
  })
})
