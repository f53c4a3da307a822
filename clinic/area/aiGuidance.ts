/*
 * Leads a person through the questions that come before a quick consultation. Each account has one
 * guidance in `state.guidances`, holding its step, patient, complaints and messages. The handlers
 * choose what comes next with the helpers from `quick/guidance.ts`, which give a step and the
 * assistant's words, and `turn` carries that out: it stores the messages, sends them over the
 * socket and moves the step. The app must begin with `getAiChatData` or `refillInfo`, since the
 * other calls refuse without a guidance.
 */
import { codesOf } from '@/server/endpoint'
import { aiGuidanceApi } from '@/server/endpoints/aiGuidance'
import { MSGFROM, STEPFROM } from '@/server/types/aiGuidance'
import { area, refuse, type State } from '../clinic.ts'
import type { Account } from '../people/accounts.ts'
import { patientOf, patientRecord, type Patient } from '../people/patients.ts'
import { portraitOf } from '../pictures/addresses.ts'
import {
  askForComplaint,
  askForName,
  beginGuidance,
  concludeComplaint,
  namedPatients,
  remark,
  takeAnswer,
  welcomePatient,
  type Guidance,
} from '../quick/guidance.ts'
import { quickConsultsOf } from '../quick/quickConsults.ts'

const { OUTDATED, BUSY } = codesOf(aiGuidanceApi.sendAiMsg)

/** The app leads away with this one: the guidance has to begin anew. */

const assistant = portraitOf({ name: '小青', sex: 'female', age: 28, role: 'doctor' })

/** The assistant who asks what a doctor must know, before whoever is free takes over. */
export default area(clinic => {
  clinic.seed('guidances', () => ({}))
  clinic.seed('guidanceDesk', () => ({ isClosed: false, hasLevels: true }))
  // Keyed by patient and not by account, as `historyConsultList` reads it with the guidance's
  // `patientId`.
  clinic.seed('pastComplaints', () => ({
    p1001: ['最近一个月睡不好，半夜两三点就醒', '饭后胃胀，总打嗝'],
  }))

  // After a reset an open app may still be in the middle of a chat; this code tells it that its
  // guidance is gone.
  const guidanceOf = (state: State, { personId }: Account): Guidance =>
    state.guidances[personId] ?? refuse(OUTDATED, '病情信息#已过期#，请重新填写')

  /** Says one or both sides, and leads on. */
  function turn(
    account: Account,
    guidance: Guidance,
    [step, says]: [number, string],
    answer?: string,
  ): number {
    // The patient's words go before the assistant's, in the stored list as on the socket. Without
    // an answer only the assistant speaks.
    const said = answer ? [remark(MSGFROM.PATIENTMSG, answer)] : []
    for (const message of [...said, remark(MSGFROM.DOCTORMSG, says)]) {
      guidance.messages.push(message)
      clinic.sockets.tell(account, 'aiGuidance/chatMsg/patient', message)
    }
    // Returned as well as stored, so that a handler can pass the new step straight on to the app.
    return (guidance.step = step)
  }

  /** 1: with a doctor right now, 2: one is being looked for */
  function orderStatusOf(state: State, account: Account, { patientId }: Patient): number {
    // A running consultation outranks a search: a patient with both gets 1. With neither it is 0,
    // which `choosePatient` takes as free.
    if (quickConsultsOf(state, account).some(order => order.patientId === patientId)) return 1
    const isWaiting = Object.values(state.quickOrders).some(
      order => order.patientId === patientId && order.status === 'searching',
    )
    return isWaiting ? 2 : 0
  }

  // One line of name, sex and age. It labels the patient in the list and is also what the patient
  // appears to say when chosen.
  const infoOf = (patient: Patient) => {
    const { nickName, sexStr, ageStr } = patientRecord(patient)
    return [nickName, sexStr, ageStr].join(' ')
  }

  // The same name that `turn` sends its messages under; the two have to stay equal.
  clinic.sockets.on('aiGuidance/chatMsg/patient')

  clinic.get(aiGuidanceApi.getAiChatData, ({ account, state }) => {
    const known = state.guidances[account.personId]
    // The control door may have set a step before anything was said.
    const guidance = known?.messages ? known : Object.assign(beginGuidance(state, account), known)
    const { step, patientId, messages } = guidance
    const patient = patientId ? patientRecord(state.patients[patientId]) : undefined
    // The list of patients comes only at the step that asks for a name; at other steps it is
    // undefined.
    return {
      step,
      patientId,
      aiChatMsgList: messages,
      aiHeadUrl: assistant,
      patientHeadUrl: patient?.headUrl,
      patientList:
        step === STEPFROM.NAME
          ? namedPatients(state, account).map(patient => ({
              patientId: patient.patientId,
              patientInfo: infoOf(patient),
              orderStatus: orderStatusOf(state, account, patient),
            }))
          : undefined,
    }
  })

  clinic.get(aiGuidanceApi.choosePatient, ({ account, query, state }) => {
    const guidance = guidanceOf(state, account)
    const patient = patientOf(state, account, query.patientId)
    // Refuses for both 1 and 2, so a patient for whom a doctor is still being sought can't be
    // chosen either.
    if (orderStatusOf(state, account, patient))
      refuse(BUSY, `#${patient.nickName}#正在问诊中，请先完成当前问诊`)
    const { patientId } = patient
    return {
      step: turn(account, guidance, welcomePatient(state, guidance, patientId), infoOf(patient)),
      patientId,
    }
  })

  clinic.post(aiGuidanceApi.createNewOpe, ({ account, body, state }) => {
    // `1` goes back to the question of who is ill, any other value to the complaint. The patient
    // says nothing here, so only the assistant's question is added.
    turn(account, guidanceOf(state, account), body.opeType === '1' ? askForName : askForComplaint)
  })

  // An unknown patient has no history and gets an empty list; otherwise at most ten complaints are
  // given.
  clinic.get(aiGuidanceApi.historyConsultList, ({ account, state }) =>
    (state.pastComplaints[guidanceOf(state, account).patientId] ?? []).slice(0, 10),
  )

  clinic.post(aiGuidanceApi.sendAiMsg, ({ account, body, state }) => {
    const guidance = guidanceOf(state, account)
    const { msgId, msg = '' } = body
    // Sent twice, because its answer was lost, it is still one answer.
    if (!guidance.messages.some(message => message.msgId === msgId)) {
      // Stored under the app's own `msgId`, by which a repeat is recognised. `turn` therefore gets
      // no answer to add, or the message would stand there twice.
      guidance.messages.push(remark(MSGFROM.PATIENTMSG, msg, { msgId }))
      turn(account, guidance, takeAnswer(state, account, guidance, msg))
    }
    // A repeat gets the current step, the same reply that was lost if nothing has happened since.
    return { step: guidance.step, patientId: guidance.patientId, msgId }
  })

  clinic.post(aiGuidanceApi.recordSymptom, ({ account, body, state }) => {
    const guidance = guidanceOf(state, account)
    const { symptom } = body
    // Without a doctor right now, the complaint is left for the next one.
    if (!symptom) return turn(account, guidance, [STEPFROM.AIEND, '已提交，医生会尽快回复您。'])
    // Replaces what was gathered before, and must happen before `concludeComplaint`, which is
    // handed the guidance to work from.
    guidance.complaints = [symptom]
    return turn(account, guidance, concludeComplaint(state, guidance), symptom)
  })

  // Flag 1 means that a new guidance has begun and the old one no longer counts; 0 means that it
  // stays as it is.
  clinic.post(aiGuidanceApi.refillInfo, ({ account, state }) => {
    // Whoever has paid gets a doctor first.
    if (state.guidances[account.personId]?.step === STEPFROM.STEP_PAID) return { flag: 0 }
    beginGuidance(state, account)
    return { flag: 1 }
  })
})
