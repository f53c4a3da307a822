import { get, post, refusing } from '../endpoint'
import type { AiGuidanceMessage, GuidanceAnswer, GuidanceTalk } from '../types/aiGuidance'

/** What ends the guidance, or keeps it from beginning. */
export const guidanceRefusals = {
  /** The account has begun at WeChat. */
  ELSEWHERE: 170001,
  /** It has to begin anew before the patient can come back to it. */
  OUTDATED: 170010,
  BUSY: 160001,
  CHANGED: 160002,
}

/** The assistant who asks what a doctor must know, before whoever is free takes over. */
export const aiGuidanceApi = {
  choosePatient: refusing(
    get<{ patientId: string }, GuidanceAnswer>('/patientApi/aiGuidance/choosePatient'),
    guidanceRefusals,
  ),
  /** "1": for somebody new, "2": for a new complaint */
  createNewOpe: refusing(
    post<{ opeType: '1' | '2' }, unknown>('/patientApi/aiGuidance/createNewOpe'),
    guidanceRefusals,
  ),
  getAiChatData: refusing(
    get<{ qingheQuick: true }, GuidanceTalk>('/patientApi/aiGuidance/getAiChatData'),
    guidanceRefusals,
  ),
  /** what the patient has complained of before */
  historyConsultList: get<void, string[]>('/patientApi/aiGuidance/historyConsultList'),
  /** a former complaint, or none: yields the next step */
  recordSymptom: refusing(
    post<{ symptom: string; qingheQuick: true }, number>('/patientApi/aiGuidance/recordSymptom'),
    guidanceRefusals,
  ),
  /** begins anew; 1: it did */
  refillInfo: refusing(post<void, { flag: number }>('/patientApi/aiGuidance/refillInfo'), guidanceRefusals),
  sendAiMsg: refusing(
    post<AiGuidanceMessage, GuidanceAnswer>('/patientApi/aiGuidance/sendMsg'),
    guidanceRefusals,
  ),
}
