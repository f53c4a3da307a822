import { computed, ref, shallowRef } from 'vue'
import { askCoupons } from '@/components/buy-sheet/requests'
import { usePage } from '@/runtime/hooks'
import { useLatest } from '@/runtime/use/useLatest'
import { useMask } from '@/runtime/use/useMask'
import { useSubmit } from '@/runtime/use/useSubmit'
import { activityLinkApi } from '@/server/endpoints/activityLink'
import { doctorConsultApi } from '@/server/endpoints/doctorConsult'
import { http } from '@/server/http'
import { showRefusal } from '@/server/reply'
import type { BuyPageInfo } from '@/server/types/buyPage'
import { NO_COUPON, type CouponGroup } from '@/server/types/coupon'
import { reportVisit } from './reports'
import { servicesOf, type ServiceKind } from './services'

const kinds: Partial<Record<string, ServiceKind>> = { 1: 'charge', 2: 'chargePhone' }

/** What the doctor offers here, for how much, and what of it the patient has chosen. */
export function useServices() {
  const { doctorId = '', type = '', act } = usePage().query
  /** The season of herbal pastes has its own prices. */
  const isFestival = act === 'gaofangAli'
  const latest = useLatest()
  const mask = useMask(6000)

  const info = shallowRef<BuyPageInfo>()
  /** The prices in sight may be out of date. */
  const isLoading = ref(false)
  const hasFailed = ref(false)
  const chosen = ref(kinds[type])
  const services = computed(() => (info.value ? servicesOf(info.value, doctorId, isFestival) : []))
  const service = computed(
    () => services.value.find(({ kind }) => kind === chosen.value) ?? services.value[0],
  )
  /** to choose from, while the drawer is open */
  const coupons = shallowRef<CouponGroup[]>()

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

  const { submit: openCoupons } = useSubmit(async () => {
    if (!service.value) return
    const { offer, kind } = service.value
    const groups = await mask.during(askCoupons(offer, kind)).catch(showRefusal)
    if (groups?.length) coupons.value = groups
  })

  function chooseCoupons({ couponIds }: { couponIds: string[] }): void {
    coupons.value = undefined
    void load(couponIds[0] ?? NO_COUPON)
  }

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
    coupons,
    openCoupons,
    chooseCoupons,
  }
}

export type Services = ReturnType<typeof useServices>
