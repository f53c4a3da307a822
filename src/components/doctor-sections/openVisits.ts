import { openPage } from '@/app/openPage'
import { isStillOn, type Page } from '@/runtime/pages'
import { checkOpenDoctorMeeting } from '@/server/doctorMeeting'
import { dutyAddress } from './dutyPeriods'

/** Shows when the doctor can be visited; doctors with a studio tell it there. Nothing opens once `page` has been left. */
export async function openVisits(doctorId: string, page: Page): Promise<void> {
  const openMeet = await checkOpenDoctorMeeting(doctorId)
  if (!(await isStillOn(page))) return
  if (openMeet) void openPage('pages/meet/meet', { doctorId })
  else void openPage(dutyAddress(doctorId))
}
