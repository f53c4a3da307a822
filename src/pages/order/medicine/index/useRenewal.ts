import { showToast } from '@/runtime/feedback'
import { onShow, usePage } from '@/runtime/hooks'
import { useBus } from '@/runtime/use/useBus'
import { useMask } from '@/runtime/use/useMask'
import type { BuyPlan } from './useBuyPlan'
import type { Courier } from './useCourier'
import type { HerbPayment } from './useHerbPayment'
import type { Receiver } from './useReceiver'

interface Surroundings {
  receiver: Receiver
  buyPlan: BuyPlan
  courier: Courier
  payment: HerbPayment
}

/**
 * Whenever the page comes back into view, address and price are asked for anew: nobody pays for the way to the former
 * address, nor reads again what was wrong with it. What is paid meanwhile leads on instead.
 */
export function useRenewal({ receiver, buyPlan, courier, payment }: Surroundings): void {
  const { plan, obstacle, renew } = buyPlan

  async function refresh(): Promise<void> {
    await receiver.loadReceiver()
    if (payment.busy.value || (await payment.resume())) return
    const wanted = courier.takeWanted()
    // What may be paid already has its price.
    if (payment.isInDoubt.value && obstacle.value !== 'price' && !wanted) return
    if (!wanted) return void (await renew())
    const { id, postCompany } = wanted
    const priced = await renew({ [id]: { postCompany } })
    const item = priced?.diagnosisList.find(({ diagnosisId }) => diagnosisId === id)
    if (priced && item?._selectedExpress?.postCompany !== postCompany)
      showToast({ title: '当前地址不支持闪送/顺丰同城' })
  }

  const { during } = useMask(20_000)
  const page = usePage()
  function comeBack(): void {
    // Whoever logs in over the page comes back from the other app to what is priced already.
    if (plan.value && page.shown && !page.sheet.value) void during(refresh())
  }
  onShow(comeBack)
  useBus('addressesChanged', comeBack)
}
