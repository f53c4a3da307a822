import { shallowRef } from 'vue'
import { showToast } from '@/runtime/feedback'
import { useLatest } from '@/runtime/use/useLatest'
import { useMask } from '@/runtime/use/useMask'
import { singlePurchaseApi } from '@/server/endpoints/singlePurchase'
import { http } from '@/server/http'
import { showRefusal } from '@/server/reply'
import type { Express } from '@/server/types/buyHerb'
import { FOR_PATIENTS } from '../header'
import { disableItemFn } from '../herbStatus'
import type { SingleAlerts } from './useSingleAlerts'
import type { PricedCourier, SinglePurchase } from './useSinglePurchase'

interface Ways {
  /** The address gets a place on the map. */
  completeAddress: () => void
  tookQuickExpress: (courier: PricedCourier) => void
}

const WITHIN_CITY = ['newshansong', 'newsfcityrush']

/** Who brings the medicine. */
export function useCouriers(
  { choice, address, drugForm, courier, choose }: SinglePurchase,
  alerts: SingleAlerts,
  ways: Ways,
) {
  const mask = useMask(20_000)
  const latest = useLatest()
  /** all companies that go the same way, while the patient chooses among them */
  const companies = shallowRef<Express[]>()

  function chooseCourier(wanted: PricedCourier): void {
    const { postCompany, postCompanyName: name, expressHintText } = wanted
    if (wanted.expressIsSelected) return
    if (disableItemFn(wanted.expressItemMode)) return alerts.explain(expressHintText)
    if (!drugForm.value) return showToast({ title: '请先选择药状' })
    if (WITHIN_CITY.includes(postCompany)) ways.tookQuickExpress(wanted)
    if (!wanted.needConfirmShansongAddress) return void choose({ postCompany })
    const text = `${name}需要精准地址，请根据要求完善地址信息`
    alerts.show({ kind: 'place', text, right: '去完善', left: '取消' }, () => {
      choice.postCompany = postCompany
      ways.completeAddress()
    })
  }

  async function changeCompany(postCompany = courier.value?.postCompany ?? ''): Promise<void> {
    if (!drugForm.value) return showToast({ title: '请先选择药状' })
    const { pharmacyId, diagnosisId } = choice
    const asked = { pharmacyId, selectedCompany: postCompany, areaId: address.value.areaId, diagnosisId }
    try {
      const reply = await mask.during(latest(http.get(singlePurchaseApi.expressList, asked, FOR_PATIENTS)))
      companies.value = reply?.expressVOS
    } catch (reason) {
      showRefusal(reason)
    }
  }

  const closeCompanies = () => (companies.value = undefined)

  /** The usual company is the fastest: another one takes a second thought. */
  function takeCompany({ postCompany }: Express): void {
    closeCompanies()
    if (postCompany === courier.value?.postCompany) return
    const take = () => choose({ postCompany })
    if (postCompany === 'shunfeng') return void take()
    const text = '更换快递公司可能会延长配送时间，请确认是否更换'
    alerts.show({ kind: 'courier', text, right: '确认', left: '取消' }, take)
  }

  return { companies, chooseCourier, changeCompany, closeCompanies, takeCompany }
}
