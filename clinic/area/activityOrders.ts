import { codesOf } from '@/server/endpoint'
import { activityOrdersApi } from '@/server/endpoints/activityOrders'
import { area, refuse } from '../clinic.ts'
import type { ActivitySale } from '../consultations/sale.ts'
import { sellDeposit } from '../pasteFestival/deposits.ts'
import { sellPackage } from '../pasteFestival/packages.ts'

const { OVER } = codesOf(activityOrdersApi.activeOrderPay)

/** What each activity sells, by its name. */
const sales: Partial<Record<string, ActivitySale>> = {
  PasteReserve202309: sellDeposit,
  PasteReserve202409: sellPackage,
}

/** Activities sell by one call, whatever it is that they sell. */
export default area(clinic => {
  clinic.post(activityOrdersApi.activeOrderPay, ({ account, body }) => {
    const sell = sales[body.act] ?? refuse(OVER, '活动已结束')
    return sell(clinic, account, body)
  })
})
