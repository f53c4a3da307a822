import { pageAddress, type PageAddress, type Query } from '@/runtime/address'
import { cardsApi } from '@/server/endpoints/cards'
import { refusal } from '@/server/reply'

const steps = {
  TO_PATIENT: 'pages/secret/step/patientInfo',
  TO_QUESTIONS: 'pages/secret/step/sheet',
  TO_PICTURES: 'pages/secret/step/tonguePic',
  TO_ASK: 'pages/ask/ask',
} as const

const isStep = (name: string): name is keyof typeof steps => name in steps

/** The page for what the doctor still has to know, as the clinic names it by its refusal. */
export const dealInquiryBlank = (name: string, fields: Query): PageAddress | undefined =>
  isStep(name) ? pageAddress(steps[name], fields) : undefined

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
    const { name, data } = refusal(reason, cardsApi.videoPatientProfileJump)
    if (!name) throw reason
    const { msgId = '', patientId = ids.patientId } = data ?? {}
    const page = dealInquiryBlank(name, { isVideoOrder: true, ...ids, patientId, msgId })
    if (page) return page
    throw reason
  }
}
