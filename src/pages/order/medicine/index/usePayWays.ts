import { computed, ref, shallowRef } from 'vue'
import { getCloudOrganId } from '@/app/edition'
import { herbOrderApi } from '@/server/endpoints/herbOrder'
import { http } from '@/server/http'
import { FOR_PATIENTS } from '../header'
import { payWaysOf, usualWays } from './payWays'

/** How the order can be paid, and how the patient wants to. */
export function usePayWays() {
  const offered = shallowRef(usualWays)
  const payWay = ref(usualWays.proposed)
  const currentPayWay = computed(() => offered.value.ways.find(({ id }) => id === payWay.value))

  /** Without an answer the usual ways stay. */
  async function loadPayWays(): Promise<void> {
    const reply = await http.get(herbOrderApi.apiGetPayList, undefined, FOR_PATIENTS).catch(() => undefined)
    if (!reply?.paymentTypes) return
    offered.value = payWaysOf(reply.paymentTypes, Boolean(getCloudOrganId()))
    payWay.value = offered.value.proposed
  }

  return {
    payWays: computed(() => offered.value.ways),
    payWay,
    currentPayWay,
    isOtherPayWay: () => payWay.value !== offered.value.proposed,
    loadPayWays,
  }
}

export type PayWayChoice = ReturnType<typeof usePayWays>
