/*
 * Takes a tap on a service of a doctor's card through analytics, the clinic's current answers and
 * `serviceStep`, and ends by opening a page, calling `openProfile` or `buy`, or showing a toast.
 * Each wait for the clinic is followed by a check that the page is still on and that no later tap
 * was counted, so an outdated answer opens nothing.
 */
import { countHitAbout } from '@/analytics/clicks'
import { trackServiceTap } from '@/analytics/consultEvents'
import { sensorUtilFactory } from '@/analytics/sensorUtilFactory'
import { openLink, openPage } from '@/app/openPage'
import { showToast } from '@/runtime/feedback'
import { isStillOn, type Page } from '@/runtime/pages'
import { checkOpenDoctorMeeting } from '@/server/doctorMeeting'
import { doctorProfilesApi } from '@/server/endpoints/doctorProfiles'
import { doctorsApi } from '@/server/endpoints/doctors'
import { http } from '@/server/http'
import type { ConsultType } from '@/server/types/consult'
import type { DoctorListService } from '@/server/types/doctor'
import type { Card, CardPlace } from './card'
import { serviceStep } from './serviceStep'

/** the label "可挂号" of the search */
const BOOKABLE = '22'

const tappedAreas: Partial<Record<CardPlace, string>> = {
  search: '找专家列表医生列表卡片点击挂号按钮',
  appointmentRefundOrder: '预约信息详情页医生列表卡片点击挂号按钮',
}

/** What a tap may lead to beside other pages. */
interface Ways {
  /** A late answer opens nothing once the patient has left it. */
  page: Page
  openProfile: () => void
  buy: (type: ConsultType) => void
}

/**
 * Shared by all cards, so a tap on one card also outdates the answer that another still waits for.
 */
let latestTap = 0

/** Leads from a service on a doctor's card to where it is booked or bought, as the clinic offers it right now. */
export async function openService(card: Card, service: DoctorListService, ways: Ways): Promise<void> {
  const { fromPage, itemIndex: index, fastFilterLabel, preClickArea } = card
  const { doctorId } = card.doctor
  const isSearch = fromPage === 'search'
  const countInSearch = (projectId: string) => isSearch && countHitAbout(projectId, index)
  const openDuties = (query: { noDuty?: boolean; fastLabel?: string } = {}) =>
    void openPage('pages/order/appointment/appointmentInfo', { doctorId, ...query })

  // Set before the check for closed services, so a tap on one of those changes the area too. It
  // doesn't raise `latestTap`, though, and leaves an earlier tap in force.
  sensorUtilFactory.setPreClickArea(tappedAreas[fromPage] ?? preClickArea, true)
  if (!service.switchStatus) return
  const tap = ++latestTap
  /** The patient hasn't chosen another service or page meanwhile. */
  const isAwaited = async () => (await isStillOn(ways.page)) && tap === latestTap
  countInSearch('doctorListPageDoctorListClick')

  const wantsVisit = isSearch && fastFilterLabel.includes(BOOKABLE)
  // A registration or studio visit without free duty goes straight to the calendar here, and
  // `getServiceEntryStatus` isn't asked. A service with an external address skips this check.
  if (wantsVisit && [3, 4].includes(service.type) && !service.externalJumpUrl) {
    const { hasDuty } = await http.post(doctorsApi.checkHasDuty, { doctorId })
    if (!(await isAwaited())) return
    if (!hasDuty) {
      void trackServiceTap(doctorId, { ...service, type: 3 })
      return openDuties({ noDuty: true, fastLabel: BOOKABLE })
    }
  }

  const open = await http.get(doctorProfilesApi.getServiceEntryStatus, { doctorId })
  if (!(await isAwaited())) return
  const step = serviceStep(service, open, wantsVisit)
  const isBooking = step === 'appointment' || step === 'studioVisit'
  countInSearch(`doctorListPageDoctorList${isBooking ? 'Appointment' : 'Consult'}Click`)
  void trackServiceTap(doctorId, step === 'studioVisit' ? { ...service, type: 3 } : service)

  if (step === 'appointment') return openDuties()
  if (step === 'profile') return ways.openProfile()
  if (step === 'closed') return showToast({ title: '医生服务调整中，暂不可购买', duration: 2000 })
  // The other texts have returned above, so what isn't 'studioVisit' must be the object that
  // carries `buy`.
  if (step !== 'studioVisit') return ways.buy(step.buy)

  const { openMeet, jumpPath } = await checkOpenDoctorMeeting(doctorId, true)
  if (openMeet && (await isAwaited())) void openLink(jumpPath)
}
