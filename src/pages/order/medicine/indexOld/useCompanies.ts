/*
 * Fetches the companies that could replace the chosen courier and holds them while the patient
 * picks one. The request is built from the shared choice and sale, so a drug form has to be chosen
 * first.
 */
import { shallowRef } from 'vue'
import { showToast } from '@/runtime/feedback'
import { useLatest } from '@/runtime/use/useLatest'
import { useMask } from '@/runtime/use/useMask'
import { singlePurchaseApi } from '@/server/endpoints/singlePurchase'
import { http } from '@/server/http'
import { showRefusal } from '@/server/reply'
import type { Express } from '@/server/types/buyHerb'
import { FOR_PATIENTS } from '../header'
import type { SinglePurchase } from './useSinglePurchase'

/** All companies that go the same way as a courier, while the patient chooses among them. */
export function useCompanies({ choice, sale }: SinglePurchase) {
  const mask = useMask(20_000)
  const latest = useLatest()
  // Undefined means that no list is open; closeCompanies puts it back to that.
  const companyList = shallowRef<Express[]>()

  // Without an argument it asks about the courier chosen now, or sends an empty company if there
  // is none. A failed request shows the refusal and leaves the list as it was.
  async function changeCompany(postCompany = sale.value.courier?.postCompany ?? ''): Promise<void> {
    const { drugForm, address } = sale.value
    if (!drugForm) return showToast({ title: '请先选择药状' })
    const { pharmacyId, diagnosisId } = choice
    const asked = { pharmacyId, selectedCompany: postCompany, areaId: address.areaId, diagnosisId }
    try {
      const reply = await mask.during(latest(http.get(singlePurchaseApi.expressList, asked, FOR_PATIENTS)))
      companyList.value = reply?.expressVOS
    } catch (reason) {
      showRefusal(reason)
    }
  }

  const closeCompanies = () => (companyList.value = undefined)

  return { companyList, changeCompany, closeCompanies }
}

export type Companies = ReturnType<typeof useCompanies>
