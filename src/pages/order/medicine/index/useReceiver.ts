import { shallowRef } from 'vue'
import { useBus } from '@/runtime/use/useBus'
import { useLatest } from '@/runtime/use/useLatest'
import { herbPurchaseApi } from '@/server/endpoints/herbPurchase'
import { http } from '@/server/http'
import { showRefusal } from '@/server/reply'
import type { HerbReceiver } from '@/server/types/buyHerb'
import { FOR_PATIENTS } from '../header'
import { keptAddress } from '@/components/medicine/keptAddress'

/** Where the order goes: to the address that the patient has chosen, or else to the clinic's proposal. */
export function useReceiver(diagnosisId: string) {
  const latest = useLatest()
  const addressInfo = shallowRef<HerbReceiver>({})

  let chosenAddress = keptAddress(diagnosisId)
  useBus('CHANGE_ADDRESS', ({ addressId }) => {
    chosenAddress = addressId
  })

  /** A failure leaves the former address. */
  async function loadReceiver(): Promise<void> {
    const asked = { diagnosisId, addressId: chosenAddress }
    try {
      const reply = await latest(http.post(herbPurchaseApi.getAddressInfo, asked, FOR_PATIENTS))
      addressInfo.value = reply ?? {}
    } catch (reason) {
      showRefusal(reason)
    }
  }

  return { addressInfo, loadReceiver }
}

export type Receiver = ReturnType<typeof useReceiver>
