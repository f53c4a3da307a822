/*
 * Turns a tap on one of a doctor's services into its next step. The returned handler counts the
 * tap, then opens a registration or hands the type to the caller's buy, and at last reports it
 * through chosen. A failure before that skips chosen and ends in showRefusal.
 */
import { countHit } from '@/analytics/clicks'
import { trackServiceTap } from '@/analytics/consultEvents'
import { sensorUtilFactory } from '@/analytics/sensorUtilFactory'
import { openPage } from '@/app/openPage'
import { usePage } from '@/runtime/hooks'
import { useSubmit } from '@/runtime/use/useSubmit'
import { showRefusal } from '@/server/reply'
import type { DoctorServiceEntry, DoctorServiceType } from '@/server/types/doctorProfile'
import { openVisits } from './openVisits'

/**
 * followUp has no entry, so its taps send no hit.
 */
const countedTaps: Partial<Record<DoctorServiceType, string>> = {
  charge: 'doctorDetailPageChargeCardClick',
  chargePhone: 'doctorDetailPageChargePhoneCardClick',
  video: 'doctorDetailPageVideoCardClick',
  appointment: 'doctorDetailPageAppointmentCardClick',
}

interface Ways {
  buy: (kind: DoctorServiceType) => void
  /** after every tap that led somewhere */
  chosen: (kind: DoctorServiceType) => void
}

/** Where taps on a doctor's services lead: a registration opens its page, the others are bought. */
export function useServiceTaps(doctorId: string, preClickArea: string, { buy, chosen }: Ways) {
  const page = usePage()

  async function register({ externalJumpUrl }: DoctorServiceEntry): Promise<void> {
    sensorUtilFactory.setPreClickArea(`${preClickArea}点击预约挂号`, true)
    if (externalJumpUrl) {
      countHit('doctorDetailPageAppointmentCardClickToAlipay')
      // The page isn't awaited: chosen runs without waiting for it to open.
      return void openPage('pages/common/webView', { webView: externalJumpUrl })
    }
    await openVisits(doctorId, page)
  }

  async function lead(service: DoctorServiceEntry): Promise<void> {
    const { serviceType: type, servicePrice: price, virtualText: time, externalJumpUrl } = service
    const counted = countedTaps[type]
    // A registration with an external address is counted in register under another name, so it
    // must not be counted here as well.
    if (counted && !externalJumpUrl) countHit(counted)
    if (type === 'video') void trackServiceTap(doctorId, { type, time, price })

    if (type === 'appointment') await register(service)
    else buy(type)
    chosen(type)
  }

  return useSubmit((service: DoctorServiceEntry) => lead(service).catch(showRefusal))
}
