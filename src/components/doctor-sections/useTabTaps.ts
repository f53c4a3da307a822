/*
 * Handles taps on the service tabs. Each tap is tracked first and then sent by its type to the
 * steps for a consultation, a registration or a video; other types lead nowhere further. Each of
 * these steps waits for an answer before it opens a page, and asks isHere after the wait, because
 * the patient may have left meanwhile. What is rejected on the way goes to showRefusal.
 */
import { countHit } from '@/analytics/clicks'
import { trackServiceTap } from '@/analytics/consultEvents'
import { globalData } from '@/app/globalData'
import { openLink, openPage } from '@/app/openPage'
import { isNewConsult } from '@/components/buy-sheet/consultEntry'
import { showToast } from '@/runtime/feedback'
import { useSubmit } from '@/runtime/use/useSubmit'
import { useWayOn } from '@/runtime/use/useWayOn'
import { checkOpenDoctorMeeting } from '@/server/doctorMeeting'
import { doctorProfilesApi } from '@/server/endpoints/doctorProfiles'
import { http } from '@/server/http'
import { showRefusal } from '@/server/reply'
import { setBigData } from '@/server/tracking/marks'
import type { ServiceTab } from '@/server/types/doctorProfile'

const FROM_DOCTOR = 'new-doctor-detail-desc'

/** Where the services in the bar below a doctor's contents lead. A late answer opens nothing over another page. */
export function useTabTaps(doctorId: string, entryType: string) {
  const { isHere } = useWayOn()
  // A function, so that globalData is read when a page is about to open and not once when the
  // component is set up.
  const triage = () => ({
    triageMsgId: globalData.triageMsgId,
    triageDoctorId: globalData.triageDoctorId,
  })

  async function consult(serviceType: 'charge' | 'chargePhone'): Promise<void> {
    const open = await http.get(doctorProfilesApi.getServiceEntryStatus, { doctorId, entryType })
    if (!(await isHere())) return
    if (!open.openCharge && !open.openChargePhone)
      return showToast({ title: '医生不在线，暂不可购买', duration: 2000 })
    countHit('doctorDetailPageBuyConsult')
    setBigData(FROM_DOCTOR)
    // A true answer from isNewConsult ends the way here. The page is checked a second time because
    // isNewConsult was awaited too, and the check above says nothing about the time since then.
    if ((await isNewConsult(doctorId, serviceType)) || !(await isHere())) return
    const type = serviceType === 'charge' ? 1 : 2
    const way = { ...triage(), trackEntryType: 'doctorDetail', type }
    await openPage('pages/doctorDetail/buyService', { doctorId, ...way })
  }

  async function register(): Promise<void> {
    const { openMeet, jumpPath } = await checkOpenDoctorMeeting(doctorId, true)
    if (!(await isHere())) return
    countHit('doctorDetailPageBuyAppointment')
    // An open meeting leaves for jumpPath before setBigData, so the mark is set just on the way to
    // the app's own registration page.
    if (openMeet) return void openLink(jumpPath)
    setBigData(FROM_DOCTOR)
    await openPage('pages/order/appointment/appointmentInfo', { doctorId, dutyId: '', ...triage() })
  }

  async function consultByVideo(): Promise<void> {
    if ((await isNewConsult(doctorId, 'video')) || !(await isHere())) return
    await openPage('pages/doctorDetail/buyVideoService', { doctorId })
  }

  async function lead({ serviceType, servicePrice, virtualText }: ServiceTab): Promise<void> {
    // Not awaited, so that a slow tracking request doesn't hold up the tap.
    void trackServiceTap(doctorId, { type: serviceType, time: virtualText, price: servicePrice })
    if (serviceType === 'charge' || serviceType === 'chargePhone') await consult(serviceType)
    else if (serviceType === 'appointment') await register()
    else if (serviceType === 'video') await consultByVideo()
  }

  return useSubmit((tab: ServiceTab) => lead(tab).catch(showRefusal))
}
