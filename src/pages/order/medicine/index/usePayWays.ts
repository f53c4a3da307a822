import { computed, ref, shallowRef } from 'vue'
import { getCloudOrganId } from '@/app/edition'
import { herbPurchaseApi } from '@/server/endpoints/herbPurchase'
import { http } from '@/server/http'
import { FOR_PATIENTS } from '../header'
import { payWaysOf, usualWays, type PayWays } from './payWays'

/** How the order can be paid, and how the patient wants to. */
export function usePayWays() {
  const offered = shallowRef<PayWays>()
  const payWay = ref('')
  const payWays = computed(() => offered.value?.ways ?? [])
  const currentPayWay = computed(() => payWays.value.find(({ id }) => id === payWay.value))

  /** Without an answer the usual ways are offered. */
  async function loadPayWays(): Promise<void> {
    const reply = await http.get(herbPurchaseApi.getPayList, undefined, FOR_PATIENTS).catch(() => undefined)
    const types = reply?.paymentTypes
    offered.value = types ? payWaysOf(types, Boolean(getCloudOrganId())) : usualWays
    payWay.value = offered.value.proposed
  }

  return {
    /** Until then the patient can't pay: the way in sight would change under their finger. */
    areKnown: computed(() => offered.value !== undefined),
    payWays,
    payWay,
    currentPayWay,
    isOtherPayWay: () => payWay.value !== offered.value?.proposed,
    loadPayWays,
  }
}

export type PayWayChoice = ReturnType<typeof usePayWays>
