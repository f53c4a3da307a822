/*
 * Lets the holder of a sold card find a doctor. The card is checked first, then the app offers
 * departments or diseases depending on the product, and the id picked there comes back to list the
 * doctors. That id doesn't say which of the two it is, so the list of doctors works it out again.
 */
import { codesOf } from '@/server/endpoint'
import { consultCardsApi } from '@/server/endpoints/consultCards'
import { area, refuse } from '../clinic.ts'
import { satisfactionOf, skillOf } from '../doctors/cards.ts'
import { departmentTree, diseaseTree } from '../doctors/departments.ts'
import { rankDoctor } from '../doctors/rankedDoctor.ts'
import { chosen, conditions, findDoctors, pageOf, treats } from '../doctors/search.ts'
import { introductionOf } from '../doctors/writings.ts'

const { INVALID } = codesOf(consultCardsApi.check)

/** Cards of this product are for a disease, all others for a department. */
const FOR_DISEASE = 'disease'
const MOST_DISEASES = 12

const isDepartment = (id: string) => departmentTree.some(({ it }) => it.depId === id)
const takesText = chosen(conditions.serviceType, 1)

/** Who takes the card of a partner's shop: `consultCards` has those that were sold. */
export default area(clinic => {
  clinic.post(consultCardsApi.check, ({ body, state }) => {
    // Only an unknown card is refused. A used one is answered with `usedAlready` and its doctor
    // and patient.
    const card = state.consultCards[body.sourceOrderId] ?? refuse(INVALID, '问诊卡不存在或已过期')
    const { used, doctorId, patientId } = card
    return { usedAlready: used, doctorId, patientId }
  })

  clinic.get(consultCardsApi.departments, ({ query }) => {
    // Takes the first disease of each group, so that the choice spans many groups, and stops at
    // twelve. A group without diseases adds nothing.
    const diseases = diseaseTree.flatMap(({ leaf = [] }) => leaf.slice(0, 1)).slice(0, MOST_DISEASES)
    const offered = query.productId === FOR_DISEASE ? diseases : departmentTree
    return offered.map(({ it: { depId, depLabel } }) => ({ depId, depLabel }))
  })

  clinic.post(consultCardsApi.doctors, ({ body, state, visitor }) => {
    const { diseaseType: id, pageNum, pageSize } = body
    // Despite its name, `diseaseType` may hold a department. Whatever isn't found among the
    // departments is taken for a disease and becomes one more test beside `takesText`.
    const doctors = isDepartment(id)
      ? findDoctors(state, { department: id, tests: [takesText] })
      : findDoctors(state, { tests: [takesText, treats(id)] })
    // The page's own fields pass through unchanged. Only `result` is taken out, to be rewritten
    // doctor by doctor.
    const { result, ...page } = pageOf(doctors, { pageNo: pageNum, pageSize })
    return {
      pager: {
        ...page,
        result: result.map(doctor => ({
          ...rankDoctor(state, doctor, visitor),
          doctorScore: doctor.score,
          serviceCount: doctor.served,
          serviceCountDesc: '接诊人次',
          cureRate: satisfactionOf(doctor),
          doctorSkills: skillOf(doctor),
          doctorIntroduction: introductionOf(state, doctor),
        })),
      },
    }
  })
})
