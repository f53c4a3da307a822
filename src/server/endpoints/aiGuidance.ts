import { get, post } from '../endpoint'
import type { AiGuidanceMessage, GuidanceAnswer, GuidanceTalk } from '../types/aiGuidance'

/** The assistant who asks what a doctor must know, before whoever is free takes over. */
export const aiGuidanceApi = {
  choosePatient: get<{ patientId: string }, GuidanceAnswer>('/patientApi/aiGuidance/choosePatient'),
  /** "1": for somebody new, "2": for a new complaint */
  createNewOpe: post<{ opeType: '1' | '2' }, unknown>('/patientApi/aiGuidance/createNewOpe'),
  getAiChatData: get<{ qingheQuick: true }, GuidanceTalk>('/patientApi/aiGuidance/getAiChatData'),
  /** what the patient has complained of before */
  historyConsultList: get<void, string[]>('/patientApi/aiGuidance/historyConsultList'),
  /** a former complaint, or none: yields the next step */
  recordSymptom: post<{ symptom: string; qingheQuick: true }, number>('/patientApi/aiGuidance/recordSymptom'),
  /** begins anew; 1: it did */
  refillInfo: post<void, { flag: number }>('/patientApi/aiGuidance/refillInfo'),
  sendAiMsg: post<AiGuidanceMessage, GuidanceAnswer>('/patientApi/aiGuidance/sendMsg'),
}
