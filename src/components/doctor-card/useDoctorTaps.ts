import { commonPvClick, simplePvClick, trackListTap } from '@/analytics/clicks'
import { sensorClickConsult } from '@/analytics/consultEvents'
import { sensorUtilFactory } from '@/analytics/sensorUtilFactory'
import { openPage } from '@/app/openPage'
import { buildAddress } from '@/runtime/address'
import { showToast } from '@/runtime/feedback'
import { usePage } from '@/runtime/hooks'
import { checkOpenDoctorMeeting } from '@/server/doctorMeeting'
import { endpoint } from '@/server/endpoint'
import { homeSearchApi } from '@/server/endpoints/homeSearch'
import { http } from '@/server/http'
import { showRefusal } from '@/server/reply'
import type { DoctorListItem, DoctorListService } from '@/server/types/doctor'
import { throttle } from '@/utils/timing'
import { serviceStep } from './serviceStep'
import type { PurchaseKind } from './typeObject'

/** Where a card stands. Lists of other pages pass nothing. */
export type CardPlace = 'index' | 'search' | 'cloudOrganIndex' | 'appointmentRefundOrder' | 'meetList' | ''

export interface Card {
  doctor: DoctorListItem
  fromPage: CardPlace
  itemIndex: number
  trackType: string
  depLabel: string
  fastFilterLabel: string[]
  preClickArea: string
}

const checkHasDuty = endpoint<{ doctorId: number | string }, { hasDuty: boolean }>(
  '/patientApi/doctor/checkHasDuty',
)

/** the label "可挂号" of the search */
const BOOKABLE = '22'

const tappedAreas: Partial<Record<CardPlace, string>> = {
  search: '找专家列表医生列表卡片点击挂号按钮',
  appointmentRefundOrder: '预约信息详情页医生列表卡片点击挂号按钮',
}

/** Where taps on a doctor's card and on its services lead. A purchase is the page's: `buy` hands it over. */
export function useDoctorTaps(card: Card, buy: (type: PurchaseKind) => void) {
  const page = usePage()

  const countInSearch = (projectId: string) => {
    if (card.fromPage === 'search') commonPvClick({ projectId, index: card.itemIndex })
  }

  function openProfile(): void {
    const { fromPage, itemIndex: index, depLabel: skill } = card
    if (fromPage === 'index') commonPvClick({ projectId: 'indexPageDoctorListClick', index, skill })
    if (fromPage === 'appointmentRefundOrder') simplePvClick('refundSuccessPageDoctorClick')
    countInSearch('doctorListPageDoctorListClick')
    if (card.trackType === '3') trackListTap(5)

    const address = buildAddress('pages/doctorDetail/newDoctorDetail', {
      doctorId: card.doctor.doctorId,
      trackEntryType: fromPage === 'search' ? 'doctorList' : 'indexDoctorList',
    })
    // The page still has to note the tap for the events of the next one.
    setTimeout(() => openPage(address))
  }

  function openDuties(query: { noDuty?: boolean; fastLabel?: string } = {}): void {
    const { doctorId } = card.doctor
    void openPage(buildAddress('pages/order/appointment/appointmentInfo', { doctorId, ...query }))
  }

  async function openService(service: DoctorListService): Promise<void> {
    const { doctorId } = card.doctor
    const isVisit = service.type === 3 || service.type === 4
    const wantsVisit = card.fromPage === 'search' && card.fastFilterLabel.includes(BOOKABLE)

    if (wantsVisit && isVisit && !service.externalJumpUrl) {
      const { hasDuty } = await http.post(checkHasDuty, { doctorId })
      if (!hasDuty) {
        void sensorClickConsult(doctorId, { ...service, type: 3 })
        return openDuties({ noDuty: true, fastLabel: BOOKABLE })
      }
    }

    const open = await http.get(homeSearchApi.getServiceEntryStatus, { doctorId })
    // The patient has gone on meanwhile.
    if (!page.shown) return
    const step = serviceStep(service, open, wantsVisit)
    const isBooking = step === 'appointment' || step === 'studioVisit'
    countInSearch(`doctorListPageDoctorList${isBooking ? 'Appointment' : 'Consult'}Click`)
    void sensorClickConsult(doctorId, step === 'studioVisit' ? { ...service, type: 3 } : service)

    if (step === 'appointment') openDuties()
    else if (step === 'studioVisit') await openStudioVisit()
    else if (step === 'profile') openProfile()
    else if (step === 'closed') showToast({ title: '医生服务调整中，暂不可购买', duration: 2000 })
    else buy(step.buy)
  }

  async function openStudioVisit(): Promise<void> {
    const { openMeet, jumpPath } = await checkOpenDoctorMeeting(card.doctor.doctorId)
    if (openMeet && page.shown) void openPage(jumpPath)
  }

  const tapService = throttle((service: DoctorListService) => {
    if (card.fromPage === 'index' || card.fromPage === 'cloudOrganIndex') return openProfile()
    sensorUtilFactory.setPreClickArea(tappedAreas[card.fromPage] ?? card.preClickArea, true)
    if (!service.switchStatus) return
    countInSearch('doctorListPageDoctorListClick')
    openService(service).catch(showRefusal)
  }, 800)

  return { openProfile, tapService }
}
