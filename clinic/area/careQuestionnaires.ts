/*
 * Hands out one fixed questionnaire and keeps what patients answer in the shared state. The key
 * under which an answer is kept travels to the app as the sheet's `orderId` and comes back with
 * the answers. That is how the next request for the same questionnaire finds them and is refused.
 */
import { codesOf } from '@/server/endpoint'
import { careQuestionnairesApi } from '@/server/endpoints/careQuestionnaires'
import type { CareAnswers } from '@/server/types/careQuestionnaire'
import { area, refuse } from '../clinic.ts'
import { doctorOf } from '../doctors/doctor.ts'
import { patientsOf } from '../people/patients.ts'
import { pictureOf } from '../pictures/addresses.ts'

const { ANSWERED } = codesOf(careQuestionnairesApi.getQuestionnaire)

declare module '../clinic.ts' {
  interface State {
    /** by person and questionnaire */
    careAnswers: Record<string, CareAnswers>
  }
}

/** How doctors ask after patients whom they have treated. Each questionnaire takes one answer. */
export default area(clinic => {
  clinic.seed('careAnswers', () => ({}))

  clinic.get(careQuestionnairesApi.getQuestionnaire, ({ account, query, state }) => {
    // Person "p1" and questionnaire "7" make "p1/7", so two people can answer the same
    // questionnaire without getting in each other's way.
    const id = `${account.personId}/${query.actQuestionBaseId}`
    if (state.careAnswers[id]) refuse(ANSWERED, '您已填写过该问卷，感谢您的参与')
    const doctor = doctorOf(state, 'd1')
    return {
      headPicUrl: pictureOf('banner', '医生关怀您的健康'),
      questionDesc: '<p>您好，想了解一下您最近的恢复情况，只需要<b>一分钟</b>。</p>',
      orderId: id,
      doctorName: doctor.name,
      doctorId: doctor.doctorId,
      patientId: patientsOf(state, account)[0]?.patientId ?? '',
      subjectList: [
        {
          idx: 1,
          type: 1,
          label: '最近睡得怎么样？',
          typeStr: '单选',
          options: ['很好', '一般', '仍然难以入睡'].map((option, at) => ({ idx: at + 1, option })),
        },
        {
          idx: 2,
          type: 2,
          label: '还有哪些不舒服？',
          typeStr: '可多选',
          options: ['心慌', '乏力', '胃口不好', '以上都没有'].map((option, at) => ({ idx: at + 1, option })),
        },
        { idx: 3, type: 3, label: '想对医生说的话', typeStr: '选填', placeholder: '请输入' },
      ],
    }
  })
  clinic.post(careQuestionnairesApi.submitQuestionnaire, ({ body, state }) => {
    // `orderId` must come back just as the sheet gave it: under another key, the check before the
    // sheet would not find these answers.
    state.careAnswers[body.orderId] = body
  })
})
