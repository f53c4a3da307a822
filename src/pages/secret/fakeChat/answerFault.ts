import type { SecretPrescChatPage } from '@/server/types/agreedPurchase'

/** What the patient says of their body, and agrees to. */
export interface Answers {
  /** ids of the states that hold for the patient */
  limits: readonly string[]
  /** diseases that the patient doesn't have */
  refused: readonly string[]
  agreed: boolean
}

/** Why the answers don't allow the purchase. */
export function answerFault(
  { bianBingList = [] }: SecretPrescChatPage,
  { limits, refused, agreed }: Answers,
): string | undefined {
  if (limits.length) return '您当前身体状态不适合购买此处方,请咨询医生'
  if (bianBingList.length && bianBingList.every(name => refused.includes(name))) return '请选择已确认疾病'
  if (!agreed) return '请先阅读并同意相关协议'
}
