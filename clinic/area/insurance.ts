/*
 * Checks an insurance number against the seeded policies and answers with an empty object when the
 * policy is valid and names the same patient; otherwise the first check that fails decides the
 * code of the refusal.
 */
import { homeSearchApi } from '@/server/endpoints/homeSearch'
import { area, refuse } from '../clinic.ts'

interface Policy {
  patientName: string
  status: 'valid' | 'waiting' | 'expired'
}

declare module '../clinic.ts' {
  interface State {
    /** by number */
    policies: Record<string, Policy>
  }
}

/** Insurance policies that pay for a patient's medicine. */
export default area(clinic => {
  clinic.seed('policies', () => ({
    '10000000000000000001': { patientName: '林晓', status: 'valid' },
    '10000000000000000002': { patientName: '林晓', status: 'waiting' },
    '10000000000000000003': { patientName: '林晓', status: 'expired' },
  }))

  clinic.post(homeSearchApi.checkInsuranceNumber, ({ body, state }) => {
    const policy = state.policies[body.insuranceNumber] ?? refuse(121003, '未查询到保单信息')
    // The name is checked before the status, so a wrong name gets 111038 even on an expired
    // policy.
    if (policy.patientName !== body.patientName) refuse(111038, '姓名/性别与保单登记信息不一致')
    if (policy.status === 'waiting') refuse(121004, '保单未过等待期')
    if (policy.status === 'expired') refuse(121005, '保单已过期')
    return {}
  })
})
