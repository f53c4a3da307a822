import { lateComponent } from '@/runtime/lateComponent'

/** The sheet in which a doctor's services are bought. Its page stands before the sheet's code has come. */
export const BuyServicePop = lateComponent(() => import('./BuyServicePop.vue'))
