import type { ComputedRef } from 'vue'
import { openPage } from '@/app/openPage'
import { showToast } from '@/runtime/feedback'
import { onShow, usePage } from '@/runtime/hooks'
import { useBus } from '@/runtime/use/useBus'
import { useMask } from '@/runtime/use/useMask'
import type { BuyPlan, Changes } from './useBuyPlan'
import type { HerbAlerts } from './useHerbAlerts'
import type { useHerbPayment } from './useHerbPayment'

const KIND = 'PerfectAddress'

/**
 * Some couriers want an address with a place on the map: the patient completes it on another page. Whenever the page
 * comes back into view, address and price are asked for anew.
 */
export function useExactAddress(
  { plan, addressInfo, isElsewhere, loadReceiver, renewPrice }: BuyPlan,
  alerts: HerbAlerts,
  payment: ReturnType<typeof useHerbPayment>,
  person: ComputedRef<{ diagnosisId: string; patientId: string }>,
) {
  /** what the patient gets once they come back with the complete address */
  let pending: { id: string; changes: Changes } | undefined
  let hasAddress = false
  useBus('CHANGE_ADDRESS', () => {
    hasAddress = true
  })

  function ask(id: string, changes: Changes, courier: string): void {
    const complete = () => {
      pending = { id, changes }
      hasAddress = false
      alerts.close()
      const { addrId, addressTitle = '', city, areaId, areaPathList } = addressInfo.value
      void openPage('pages/address/addressSearch', {
        diagnosisId: person.value.diagnosisId,
        patientId: person.value.patientId,
        addressId: addrId,
        keyword: addressTitle,
        cityName: city,
        adcode: areaId,
        areaPathList: String(areaPathList ?? ''),
      })
    }
    alerts.show({
      type: KIND,
      text: `${courier}需要填写精准地址才可配送，请您先完善地址信息`,
      cancel: { text: '取消', run: alerts.close },
      confirm: { text: '去完善', run: complete },
    })
  }

  async function refresh(): Promise<void> {
    await loadReceiver()
    if (payment.busy.value || (await payment.resume())) return
    const wanted = hasAddress ? pending : undefined
    pending = undefined
    // What may be paid already has its price.
    if (payment.isInDoubt.value && !isElsewhere.value && !wanted) return
    const priced = await renewPrice(wanted && { [wanted.id]: wanted.changes })
    if (!wanted || !priced) return
    const item = priced.diagnosisList.find(({ diagnosisId }) => diagnosisId === wanted.id)
    if (item?._selectedExpress?.postCompany !== wanted.changes.postCompany)
      showToast({ title: '当前地址不支持闪送/顺丰同城' })
  }

  // Nobody pays for the way to the former address, nor reads again what was wrong with it.
  const { during } = useMask(20_000)
  const page = usePage()
  function renew(): void {
    // Whoever logs in over the page comes back from the other app to what is priced already.
    if (plan.value && page.shown && !page.sheet.value) void during(refresh())
  }
  onShow(renew)
  useBus('addressesChanged', renew)

  return { ask }
}
