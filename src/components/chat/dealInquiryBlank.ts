import { pageAddress, type PageAddress, type Query } from '@/runtime/address'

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
