import { homeSearchApi } from './endpoints/homeSearch'
import { http } from './http'
import { refusal } from './reply'
import type { InsuranceQuestion } from './types/insurance'

export type InsuranceAnswer = { success: true } | { failCode: true; code: number; message: string }

/**
 * Asks whether a policy covers the patient. A refusal is an answer: its code says what is wrong with the policy. Only
 * when no answer came at all does it reject.
 */
export async function apiCheckInsuranceNumber(question: InsuranceQuestion): Promise<InsuranceAnswer> {
  try {
    const details = await http.form(homeSearchApi.checkInsuranceNumber, question)
    return { ...details, success: true }
  } catch (error) {
    const { code, message = '' } = refusal(error)
    if (code === undefined) throw error
    return { failCode: true, code, message }
  }
}
