import { computed, ref, shallowRef } from 'vue'
import { openPage } from '@/app/openPage'
import { usePage } from '@/runtime/hooks'
import { useBus } from '@/runtime/use/useBus'
import { useLatest } from '@/runtime/use/useLatest'
import { activityLinkApi } from '@/server/endpoints/activityLink'
import { doctorConsultApi } from '@/server/endpoints/doctorConsult'
import { http } from '@/server/http'
import { showRefusal } from '@/server/reply'
import type { BuyPageInfo } from '@/server/types/buyPage'
import { reportVisit } from './reports'
import { servicesOf, type ServiceKind } from './services'

const kinds: Partial<Record<string, ServiceKind>> = { 1: 'charge', 2: 'chargePhone' }

/** What the doctor offers here, for how much, and what of it the patient has chosen. */
export function useServices() {
  const { query } = usePage()
  const { doctorId = '', type = '', act } = query
  /** The season of herbal pastes has its own prices. */
  const isFestival = act === 'gaofangAli'
  const latest = useLatest()

  const info = shallowRef<BuyPageInfo>()
  /** The prices in sight may be out of date. */
  const isLoading = ref(false)
  const hasFailed = ref(false)
  const chosen = ref(kinds[type])
  const services = computed(() => (info.value ? servicesOf(info.value, doctorId, isFestival) : []))
  const service = computed(
    () => services.value.find(({ kind }) => kind === chosen.value) ?? services.value[0],
  )
  /** Without a coupon's id the clinic proposes one. */
  async function load(couponId = ''): Promise<void> {
    isLoading.value = true
    hasFailed.value = false
    const path = isFestival
      ? activityLinkApi.getActivityBuyConsultPageInfo
      : doctorConsultApi.getBuyConsultPageInfo
    const request = http.get(path, { doctorId, couponId, defaultCharge: chosen.value === 'charge' })
    const reply = await latest(request).catch(showRefusal)
    isLoading.value = false
    info.value = reply ?? info.value
    hasFailed.value = !info.value
    reportVisit(doctorId, chosen.value)
  }

  /** A page of its own lets the patient choose, and tells the choice. */
  function openCoupons(): void {
    if (!service.value) return
    const { offer, kind } = service.value
    const order = {
      couponId: offer.couponId,
      orderPrice: offer.originalPrice,
      orderType: kind,
      type: kind === 'charge' ? 1 : 2,
      ifVolunteer: offer.volunteer ? 1 : 0,
    }
    void openPage('pages/personal/chooseCoupon', { ...query, ...order })
  }
  useBus('back_event', choice => {
    if (choice.doctorId === doctorId) void load(choice.couponId)
  })

  return {
    doctorId,
    isFestival,
    info,
    isLoading,
    hasFailed,
    services,
    service,
    choose: (kind: ServiceKind) => (chosen.value = kind),
    load,
    openCoupons,
  }
}

export type Services = ReturnType<typeof useServices>
