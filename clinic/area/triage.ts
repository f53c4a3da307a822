/*
 * Runs a scripted chat that asks four questions and then proposes doctors for what the patient
 * complained of. Each person has one triage in state.triages: fetching the message list creates or
 * restarts it, and each message sent moves its answered counter on, which picks the next question
 * or, past the last one, the doctor list. The send call returns no reply; the assistant's answer
 * is stored and pushed over the person's socket channel. The list has to be fetched before
 * anything is sent, because a message is accepted only with the orderId of the current triage.
 */
import { randomUUID } from 'node:crypto'
import { triageApi } from '@/server/endpoints/triage'
import type { TriageDoctorCard, TriageMessage, TriageMeta } from '@/server/types/triage'
import { markWords } from '@/utils/text'
import { area, refuse, type State } from '../clinic.ts'
import { replySpeedOf, satisfactionOf, skillOf } from '../doctors/cards.ts'
import { hospitalOf, hospitalRank, portrait, priceOf, type Doctor } from '../doctors/doctor.ts'
import { findDoctors, matches } from '../doctors/search.ts'
import { patientRecord, patientsOf } from '../people/patients.ts'

interface Triage {
  /**
   * Renewed at each restart, so a message that still carries the id from before the restart is
   * refused.
   */
  orderId: string
  /** how many questions the patient has answered */
  answered: number
  /** what hurts, in the patient's words */
  complaint: string
  /**
   * Oldest first. A restart hands this array on to the new triage, so the history outlives the
   * orderId.
   */
  messages: TriageMessage[]
}

declare module '../clinic.ts' {
  interface State {
    /** by the id of the person */
    triages: Record<string, Triage>
  }
}

const ASSISTANT = 'TriageAssistantIdPlaceholder'
const MOST = 7

/**
 * The index is the number of answers given so far, so the order here is the order of the talk. The
 * optional second entry is sent as the clientMeta of the question.
 */
const questions: [string, TriageMeta?][] = [
  ['您好，我是分诊助理。请说说您哪里不舒服？'],
  ['请问患者多大年纪？', { answerInputType: 10 }],
  ['方便的话，请拍一张舌面照片，能帮助我找到更合适的医生。', { answerInputType: 21 }],
  ['这种情况有多久了？'],
]

const cardOf = (state: State, doctor: Doctor, complaint: string): TriageDoctorCard => {
  const hospital = hospitalOf(state, doctor)
  // The first fitting word is quoted in the reason and in the similar case. With none,
  // recommendReason is undefined and showSimilar is false, though the card is still built.
  const fitting = matches(doctor, complaint)
  return {
    doctorId: doctor.doctorId,
    doctorName: doctor.name,
    doctorTitle: doctor.title,
    departmentName: doctor.fields[0],
    organName: hospital.name,
    photoFacade: hospital.grade === '三甲' ? 1 : 0,
    organRankInfo: { name: hospitalRank(hospital) },
    doctorHeadUrl: portrait(doctor),
    videoCalling: doctor.isOnline && priceOf(doctor, 'video') !== undefined,
    doctorLabel: doctor.honour ? [{ labelName: doctor.honour }] : [],
    description: markWords(skillOf(doctor), fitting),
    recommendReason: fitting.length ? `擅长治疗${fitting[0]}` : undefined,
    consultPrice: priceOf(doctor, 'charge') ?? 0,
    openVideo: priceOf(doctor, 'video') !== undefined,
    score: doctor.score,
    statisticsTitle: '疗效满意度',
    statisticsCount: satisfactionOf(doctor),
    showSimilar: Boolean(fitting.length),
    similarCaseText: `同样因为${fitting[0] ?? ''}来看诊，回复${replySpeedOf(doctor)}`,
    similarCaseTime: '今天',
  }
}

/** The assistant who asks what hurts and proposes doctors. */
export default area(clinic => {
  clinic.seed('triages', () => ({}))
  clinic.sockets.on('triage/ai/chatMsg/patient/', undefined, ({ personId }, id) => personId === id)

  // Fills in a text message from the assistant to the person, then lets the given fields override
  // it. That is how the patient's own messages swap from and to and keep the msgId of the app.
  const say = (triage: Triage, personId: string, said: Partial<TriageMessage>): TriageMessage => {
    const message: TriageMessage = {
      msgId: randomUUID(),
      msgType: 'MsgText',
      msgDesc: '',
      from: ASSISTANT,
      to: personId,
      orderId: triage.orderId,
      clientMeta: {},
      ...said,
    }
    triage.messages.push(message)
    return message
  }

  clinic.post(triageApi.getMessageList, ({ account, body, state }) => {
    const { personId } = account
    let triage = state.triages[personId]
    // Whoever has found doctors begins anew, below what was said before.
    if (!triage || triage.answered >= questions.length) {
      // Taken from the old triage before the next line replaces it; a first visit starts with an
      // empty list and gets no separator.
      const messages = triage?.messages ?? []
      triage = state.triages[personId] = { orderId: randomUUID(), answered: 0, complaint: '', messages }
      if (messages.length)
        say(triage, personId, { msgType: 'MsgAiTriageLastChatSeparator', msgDesc: '以上是之前的对话' })
      say(triage, personId, { msgType: 'MsgWelcomeText', msgDesc: questions[0][0] })
    }
    const [patient] = patientsOf(state, account)
    const patientHeadUrl = patient && patientRecord(patient).headUrl
    // The page is cut from the end: with 30 messages and a pageSize of 10, the last ten are
    // returned, oldest first.
    return {
      orderId: triage.orderId,
      result: triage.messages.slice(-body.pageSize),
      patientId: personId,
      patientHeadUrl,
    }
  })

  clinic.post(triageApi.sendChatMsg, ({ account, body, state }) => {
    const { personId } = account
    const triage = state.triages[personId]
    if (triage?.orderId !== body.orderId) refuse(40010, '对话已结束，请重新开始')
    // Sent twice, because its answer was lost, it is still one message.
    if (triage.messages.some(({ msgId }) => msgId === body.msgId)) return
    const { msgId, msgType, msgDesc } = body
    say(triage, personId, { msgId, msgType, msgDesc, from: personId, to: ASSISTANT })
    // The first answer replies to the welcome question, so it alone becomes the complaint. This
    // has to run before the counter goes up.
    if (!triage.answered) triage.complaint = msgDesc
    triage.answered++

    // After the first answer the counter is 1 and questions[1] asks the age; after the fourth it
    // is 4, there is no such question, and the doctors follow.
    const next = questions[triage.answered]
    const answer = next
      ? { msgDesc: next[0], clientMeta: next[1] ?? {} }
      : { msgType: 'MsgAiTriageRecommendDoctorListV2', msgDesc: JSON.stringify(doctorsFor(state, triage)) }
    // The answer is stored by say before it is pushed, so a client that misses the push finds it
    // in the message list.
    clinic.sockets.push(`triage/ai/chatMsg/patient/${personId}?`, say(triage, personId, answer))
  })

  const doctorsFor = (state: State, { complaint }: Triage) => {
    // When the complaint finds nobody, the search runs again without text, so the patient still
    // gets doctors to choose from. Either way at most seven are shown.
    const found = findDoctors(state, { text: complaint })
    return (found.length ? found : findDoctors(state))
      .slice(0, MOST)
      .map(doctor => cardOf(state, doctor, complaint))
  }

  clinic.post(triageApi.uploadImage, ({ account, files }) => ({
    url: clinic.files.keep(
      files.filePath ?? refuse(40026, '请选择图片'),
      `${account.personId}-${randomUUID()}`,
    ),
  }))
  clinic.post(triageApi.recommendClick, () => undefined)
})
