import { computed, ref } from 'vue'
import { useRecord } from '@/runtime/use/useRecord'
import { useWaitNote } from '@/runtime/use/useWaitNote'
import { herbOrdersApi } from '@/server/endpoints/herbOrders'
import { http } from '@/server/http'

/** The order in sight, and which of its parcels. Each return to the page asks anew. */
export function useOrder(first: string) {
  const wanted = ref({ orderId: first, batchId: '' })
  const note = useWaitNote()
  const record = useRecord(
    async () => {
      const { batchId } = wanted.value
      const order = await note(http.get(herbOrdersApi.getNewOrderDetail, wanted.value))
      // What the reply says of steps and address holds for this parcel.
      return { ...order, batchId }
    },
    { when: 'show' },
  )

  const orderId = computed(
    () => record.data?.herbOrderTab?.find(({ selected }) => selected)?.herbOrderId ?? first,
  )
  const batch = computed(() => {
    const { batchShip, expressTrackList = [] } = record.data?.herbOrderBatchShipVO ?? {}
    if (!batchShip) return undefined
    return expressTrackList.find(({ batchId }) => batchId === record.data?.batchId) ?? expressTrackList[0]
  })

  async function choose(order: string, batchId = ''): Promise<void> {
    const former = wanted.value
    wanted.value = { orderId: order, batchId }
    await record.load()
    // What didn't come isn't what the next return asks for.
    if (record.failed) wanted.value = former
  }

  return { record, orderId, batch, choose }
}

export type Order = ReturnType<typeof useOrder>
