import type { ConsultType } from '@/server/types/consult'
import type { DoctorListService, ServiceEntryStatus } from '@/server/types/doctor'
import { serviceConsults } from './serviceSigns'

/** Where a tap on an open service leads: a page, or the purchase of a consultation. */
export type ServiceStep = 'appointment' | 'studioVisit' | 'profile' | 'closed' | { buy: ConsultType }

/** `wantsVisit`: the patient looks for doctors with free appointments, so a consultation isn't sold at once. */
export function serviceStep(
  { type, externalJumpUrl }: DoctorListService,
  { openAppointment, openInquiry }: ServiceEntryStatus,
  wantsVisit: boolean,
): ServiceStep {
  if ((type === 3 && openAppointment) || externalJumpUrl) return 'appointment'
  if (type === 4) return 'studioVisit'
  const buy = serviceConsults[type]
  if (!openInquiry || !buy) return 'closed'
  return wantsVisit ? 'profile' : { buy }
}
