/** Names the questions of one consultation: text and video may run side by side, and a quick one asks by a card. */
export const sheetName = ({
  doctorId = '',
  patientId = '',
  msgId = '',
  isVideoOrder,
}: Partial<Record<'doctorId' | 'patientId' | 'msgId' | 'isVideoOrder', string>>): string =>
  [doctorId, patientId, msgId, isVideoOrder === 'true' ? 'video' : ''].join()
