import { computed, ref } from 'vue'
import { openPage } from '@/app/openPage'
import { useBus } from '@/runtime/use/useBus'
import { useRecord } from '@/runtime/use/useRecord'
import { consultOrdersApi } from '@/server/endpoints/consultOrders'
import { pasteFestivalApi } from '@/server/endpoints/pasteFestival'
import { http } from '@/server/http'
import { filled } from '@/utils/text'
import { reportVisit } from './reports'
import { servicesOf, type ServiceKind } from './services'

const kinds: Partial<Record<string, ServiceKind>> = { 1: 'charge', 2: 'chargePhone' }

/** From where the patient came, and for what. */
export interface Wanted {
  doctorId?: string
  /** "1": a consultation by text, "2": by phone */
  type?: string
  /** the activity through which they came, by its name or number */
  act?: string
  activityId?: string
  patientId?: string
  trackEntryType?: string
  triageMsgId?: string
  triageDoctorId?: string
  /** One service is offered, in a sheet over another page. */
  isSheet?: boolean
}

/** What the doctor offers here, for how much, and what of it the patient has chosen. */
export function useServices(wanted: Wanted) {
  const { doctorId = '', type = '', act, activityId } = wanted
  /** The season of herbal pastes has its own prices. */
  const isFestival = act === 'gaofangAli'

  const chosen = ref(kinds[type])
  /** Without one the clinic proposes a coupon. */
  let couponId = ''
  const page = useRecord(
    async () => {
      const path = isFestival
        ? pasteFestivalApi.getActivityBuyConsultPageInfo
        : consultOrdersApi.getBuyConsultPageInfo
      const asked = { doctorId, couponId, activityId, defaultCharge: chosen.value === 'charge' }
      const info = filled(await http.get(path, asked))
      if (!info) throw new Error('The doctor has no prices.')
      return info
    },
    { when: 'call' },
  )
  const info = computed(() => page.data)
  const services = computed(() => (info.value ? servicesOf(info.value, doctorId, isFestival) : []))
  const service = computed(() => {
    const wished = services.value.find(({ kind }) => kind === chosen.value)
    // A sheet is named after the one that it sells.
    return wished ?? (wanted.isSheet ? undefined : services.value[0])
  })
  async function load(coupon = ''): Promise<void> {
    couponId = coupon
    await page.load()
    if (!wanted.isSheet) reportVisit(doctorId, chosen.value)
  }

  /** A page of its own lets the patient choose, and tells the choice. */
  function openCoupons(): void {
    if (!service.value) return
    const { offer, kind } = service.value
    const order = {
      doctorId,
      act,
      activityId,
      couponId: offer.couponId,
      orderPrice: offer.originalPrice,
      orderType: kind,
      type: kind === 'charge' ? 1 : 2,
      ifVolunteer: offer.volunteer ? 1 : 0,
    }
    void openPage('pages/personal/chooseCoupon', order)
  }
  useBus('back_event', choice => {
    if (choice.doctorId === doctorId) void load(choice.couponId)
  })

  return {
    wanted,
    doctorId,
    isFestival,
    info,
    /** The prices in sight may be out of date. */
    isLoading: computed(() => page.loading),
    hasFailed: computed(() => !page.loading && !page.data),
    /** why */
    reason: computed(() => page.reason),
    services,
    service,
    choose: (kind: ServiceKind) => (chosen.value = kind),
    load,
    openCoupons,
  }
}

export type Services = ReturnType<typeof useServices>
