import { questionApi } from '@/server/endpoints/question'
import type { QuestionCount } from '@/server/types/chatPage'
import { area, refuse } from '../clinic.ts'
import { topicOf } from '../conversations.ts'
import { canConsult, doctorOf, hospitalOf, portrait } from '../doctors/doctor.ts'
import { patientRecord, patientsOf } from './patients.ts'

const VALID_DAYS = 7
const offers = { singleFollowUp: { price: 9.9, qaTimes: 1 }, moreFollowUp: { price: 29, qaTimes: 5 } }

/** Questions between consultations: bought one by one or by the handful, for any of the account's patients. */
export default area(clinic => {
  const countOf = (doctorId: string, patientId: string): QuestionCount =>
    (clinic.state.questions[topicOf({ doctorId, patientId })] ??= {})

  clinic.get(questionApi.buyingQuestionInfo, ({ query, state }) => {
    const doctor = doctorOf(state, query.doctorId)
    const isOpen = canConsult(doctor)
    return {
      famousDoctor: Boolean(doctor.studio),
      doctorBaseInfo: {
        doctorHeadUrl: portrait(doctor),
        doctorName: doctor.name,
        doctorTitle: doctor.title,
        doctorDepartment: doctor.fields[0],
        organName: hospitalOf(state, doctor).name,
      },
      singleSetting: { ...offers.singleFollowUp, qaSwitch: isOpen, qaValidDays: VALID_DAYS },
      moreSetting: { ...offers.moreFollowUp, qaSwitch: isOpen, qaValidDays: VALID_DAYS },
    }
  })

  clinic.post(questionApi.followUpPay, ({ account, body, state }) => {
    const { doctorId, orderType, payChannel } = body
    const patient =
      patientsOf(state, account).find(({ patientId }) => patientId === body.patientId) ??
      patientsOf(state, account)[0] ??
      refuse(40010, '请先添加就诊人')
    const { price, qaTimes } = offers[orderType]
    const orderId = `q${Date.now()}`
    const payInfo = clinic.payments.create(
      {
        title: `向${doctorOf(state, doctorId).name}医生提问`,
        amount: price,
        channel: payChannel ?? 'wx',
        orderId,
      },
      () => {
        const count = countOf(doctorId, patient.patientId)
        count.remainFeeQuestions = Number(count.remainFeeQuestions ?? 0) + qaTimes
      },
    )
    return { orderId, payInfo }
  })

  clinic.get(questionApi.usingQuestionInfo, ({ account, query, state }) => {
    const own = patientsOf(state, account)
    const record = own.find(({ patientId }) => patientId === query.patientId) ?? own[0]
    if (!record) refuse(40007, '请先添加就诊人')
    const { patientId, nickName, sex, ageMonths } = patientRecord(record)
    const count = countOf(query.doctorId ?? '', patientId)
    return {
      usingPatientInfo: { patientId, patientName: nickName, sex, ageMonth: ageMonths },
      usingQuestionBanner: { canSwitchPatient: own.length > 1, showNotAskDiagnosis: true },
      remainQuestion: { bindingRemainQuestionTimes: Number(count.remainFeeQuestions ?? 0) },
    }
  })
  clinic.get(questionApi.getCanSwitchPatientList, ({ account, state }) => ({
    patientList: patientsOf(state, account).map(patientRecord),
  }))

  clinic.post(questionApi.submitQuestionAndFace, ({ account, body, state }) => {
    const { doctorId, patientId, question, imgList } = body
    if (!patientsOf(state, account).some(each => each.patientId === patientId)) refuse(40010, '患者不存在')
    const count = countOf(doctorId, patientId)
    const left = Number(count.remainFeeQuestions ?? 0)
    if (!left) refuse(40011, '提问次数已用完，请先购买')
    count.remainFeeQuestions = left - 1
    const pair = { doctorId, patientId }
    clinic.conversations.hear(pair, { msgType: 'MsgText', msgDesc: question })
    for (const msgDesc of imgList) clinic.conversations.hear(pair, { msgType: 'MsgPic', msgDesc })
  })
})
