import type { Routes } from '@/runtime/route'

/** Names the questions of one consultation: text and video may run side by side, and a quick one asks by a card. */
export const sheetName = ({
  doctorId = '',
  patientId = '',
  msgId = '',
  isVideoOrder,
}: Routes[`pages/secret/step/${'patientInfo' | 'sheet'}`]): string =>
  [doctorId, patientId, msgId, isVideoOrder === 'true' ? 'video' : ''].join()
