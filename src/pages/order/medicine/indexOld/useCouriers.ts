/*
 * Turns a tap on a courier or a company into purchase.choose, directly or after an alert has been
 * confirmed. A courier that needs an exact address goes by way of completeAddress instead. Tapping
 * what is already chosen changes nothing.
 */
import { showToast } from '@/runtime/feedback'
import type { Express } from '@/server/types/buyHerb'
import { disableItemFn } from '../herbStatus'
import { isQuickCourier } from '../quickCourier'
import type { PricedCourier } from './sale'
import type { Companies } from './useCompanies'
import type { SingleAlerts } from './useSingleAlerts'
import type { SingleEvents } from './useSingleEvents'
import type { SinglePurchase } from './useSinglePurchase'

interface Surroundings {
  purchase: SinglePurchase
  companies: Companies
  events: SingleEvents
  alerts: SingleAlerts
  /** The address gets a place on the map. */
  completeAddress: () => void
}

/** The patient takes another courier, or another company for the same way. Some need a second thought. */
export function useCouriers({ purchase, companies, events, alerts, completeAddress }: Surroundings) {
  const { choice, sale, choose } = purchase

  function chooseCourier(wanted: PricedCourier): void {
    const { postCompany, postCompanyName: name, expressHintText } = wanted
    // For couriers from saleOf this flag comes from the selected price in the fee, so one without
    // a price counts as not chosen.
    if (wanted.expressIsSelected) return
    if (disableItemFn(wanted.expressItemMode)) return alerts.explain(expressHintText)
    if (!sale.value.drugForm) return showToast({ title: '请先选择药状' })
    if (isQuickCourier(postCompany)) events.tookQuickExpress(wanted)
    if (!wanted.needConfirmShansongAddress) return void choose({ postCompany })
    const text = `${name}需要精准地址，请根据要求完善地址信息`
    alerts.show({ kind: 'place', text, right: '去完善', left: '取消' }, () => {
      // The company is written straight into the shared choice, and only once the patient agrees;
      // cancelling leaves the former courier in place.
      choice.postCompany = postCompany
      completeAddress()
    })
  }

  /** The usual company is the fastest. */
  function takeCompany({ postCompany }: Express): void {
    // The list closes before the comparison, so picking the present company again simply dismisses
    // it.
    companies.closeCompanies()
    if (postCompany === sale.value.courier?.postCompany) return
    const take = () => choose({ postCompany })
    if (postCompany === 'shunfeng') return void take()
    const text = '更换快递公司可能会延长配送时间，请确认是否更换'
    alerts.show({ kind: 'courier', text, right: '确认', left: '取消' }, take)
  }

  return { chooseCourier, takeCompany }
}
