import { pageAddress, type PageAddress, type Query } from '@/runtime/address'
import { refusal } from '@/server/reply'

const steps = {
  140009: 'pages/secret/step/patientInfo',
  140010: 'pages/secret/step/sheet',
  140011: 'pages/secret/step/tonguePic',
  140013: 'pages/ask/ask',
} as const

const isStep = (code: number): code is keyof typeof steps => code in steps

/** The page for what the doctor still has to know, as the clinic names it by its refusal. */
export const dealInquiryBlank = (code = 0, fields: Query): PageAddress | undefined =>
  isStep(code) ? pageAddress(steps[code], fields) : undefined

interface VideoOrderIds {
  doctorId: string
  patientId: string
  orderId: string
  /** the entry that some partners' patients come by */
  platform?: string
}

/** The same for a consultation by video: the clinic refuses the `question` as long as something is missing. */
export async function missingVideoStep(
  question: Promise<unknown>,
  ids: VideoOrderIds,
): Promise<PageAddress | undefined> {
  try {
    await question
  } catch (reason) {
    const { code, data } = refusal(reason)
    const { msgId = '', patientId = ids.patientId }: { msgId?: string; patientId?: string } = Object(data)
    const page = dealInquiryBlank(code, { isVideoOrder: true, ...ids, patientId, msgId })
    if (page) return page
    throw reason
  }
}
