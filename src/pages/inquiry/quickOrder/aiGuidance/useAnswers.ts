import { CREATE_PATIENT_CLICK, CREATE_PATIENT_RESULT } from '@/analytics/events'
import { sensorTrack } from '@/analytics/sensor'
import { getRouteInfo } from '@/app/routeInfo'
import { whileTheirs } from '@/runtime/person'
import { useMask } from '@/runtime/use/useMask'
import { aiGuidanceApi } from '@/server/endpoints/aiGuidance'
import { http } from '@/server/http'
import { refusal } from '@/server/reply'
import { MSGFROM, STEPFROM } from '@/server/types/aiGuidance'
import { createUuid } from '@/utils/uuid'
import type { Guidance } from './useGuidance'

/** What the patient writes and chooses. The clinic says each time where it leads. */
export function useAnswers(guidance: Guidance) {
  const mask = useMask(10_000)
  const arrival = getRouteInfo()
  /** the patient has asked to tell of somebody new */
  let isNewPatient = false

  async function explain(error: unknown): Promise<void> {
    guidance.explain(error)
    // Perhaps only the reply was lost.
    if (refusal(error).code === undefined) await guidance.talk.load()
  }

  const questionNow = () => guidance.lines.findLast(({ from }) => from !== MSGFROM.PATIENTMSG)?.msgId

  /**
   * One thing said after another: the next question may be there before the reply to the last answer, and whoever reads
   * of a failure says it again before the talk has been looked up. What comes too late for its question, or a second
   * time, means nothing.
   */
  function inTurn(): (say: () => Promise<boolean>) => Promise<boolean> {
    let underWay: { question?: string; isHeard: Promise<boolean> } | undefined
    return async say => {
      const question = questionNow()
      while (underWay) {
        const former = underWay
        if ((await whileTheirs(former.isHeard)) && former.question === question) return false
      }
      if (questionNow() !== question) return false
      const isHeard = say()
      underWay = { question, isHeard }
      return isHeard.finally(() => (underWay = undefined))
    }
  }
  const answerInTurn = inTurn()
  const chooseInTurn = inTurn()

  /** Yields whether the clinic has the answer. */
  const answer = (msg: string) => answerInTurn(() => send(msg))

  async function send(msg: string): Promise<boolean> {
    const { PATIENTMSG: from } = MSGFROM
    const sent = { msgId: createUuid(), from, msg, sendOver: false, qingheQuick: true } as const
    const isThere = () => guidance.lines.some(({ msgId }) => msgId === sent.msgId)
    guidance.lines = [...guidance.lines, { ...sent, msgTime: Date.now() }]
    try {
      const { step, patientId = '' } = await http.post(aiGuidanceApi.sendAiMsg, sent)
      // The talk has begun anew meanwhile: only the clinic knows what it made of the answer.
      if (!isThere()) {
        await guidance.talk.load()
        return true
      }
      guidance.lines = guidance.lines.map(line =>
        line.msgId === sent.msgId ? { ...line, sendOver: true } : line,
      )
      guidance.patientId = patientId
      if (step === STEPFROM.STEP_CHOOSE_QUICK_DOCTOR && isNewPatient) {
        sensorTrack(CREATE_PATIENT_RESULT, { create_patient_click_url: arrival.zh_url })
      }
      await guidance.goTo(step)
      return true
    } catch (error) {
      guidance.lines = guidance.lines.filter(({ msgId }) => msgId !== sent.msgId)
      await explain(error)
      return isThere()
    }
  }

  const choose = (choice: () => Promise<unknown>) =>
    chooseInTurn(async () => {
      try {
        await mask.during(choice())
        return true
      } catch (error) {
        await explain(error)
        return false
      }
    })

  const addNew = () =>
    choose(async () => {
      isNewPatient = true
      sensorTrack(CREATE_PATIENT_CLICK, { create_patient_click_url: arrival.zh_url })
      await http.post(aiGuidanceApi.createNewOpe, { opeType: '1' })
      await guidance.talk.load()
    })

  const confirmPatient = (patientId: string) =>
    choose(async () => {
      const { step } = await http.get(aiGuidanceApi.choosePatient, { patientId })
      guidance.patientId = patientId
      await guidance.goTo(step)
    })

  const askNew = () =>
    choose(async () => {
      await http.post(aiGuidanceApi.createNewOpe, { opeType: '2' })
      guidance.wantsNewQuestion = true
      await guidance.talk.load()
    })

  /** A former complaint; an empty one leaves what was told for the next free doctor. */
  const recordSymptom = (symptom: string) =>
    choose(async () =>
      guidance.goTo(await http.post(aiGuidanceApi.recordSymptom, { symptom, qingheQuick: true })),
    )

  const restart = () =>
    choose(async () => {
      isNewPatient = false
      await guidance.refill()
    })

  return { answer, addNew, confirmPatient, askNew, recordSymptom, restart }
}
