import { toGoods } from '@/app/miniProgram'
import { showToast } from '@/runtime/feedback'
import { topPage } from '@/runtime/pages'
import { mallApi } from './endpoints/mall'
import { http } from './http'
import { refusal, showRefusal } from './reply'

/** What led the patient to the goods. */
export interface GoodsClick {
  type: number
  /** the goods */
  commodityId: string
  /** where the goods were shown, for example 3: an activity page */
  guidanceType: number
  guidanceId?: string
  patientId?: string
  doctorId?: string
  /** how a share reached the patient */
  entryType?: string
  sourceType?: string
}

let newest = 0

/**
 * Before the clinic is told of a tap on goods: the result says afterwards whether the patient still waits for them, and
 * hasn't moved on or tapped others.
 */
export function expectGoods(): () => boolean {
  const tap = ++newest
  const page = topPage()
  return () => tap === newest && topPage() === page
}

/**
 * Tells the clinic of the click and opens the goods in the mall. Rejects as the clinic refused when they are off sale
 * and the page wants to know; otherwise the mall itself says so. The patient hears of any other refusal here. Whoever has
 * moved on meanwhile, or tapped other goods, isn't led to these any more.
 */
export async function buyCommodityToMiniProgram(click: GoodsClick, showError = false): Promise<void> {
  const isWanted = expectGoods()
  try {
    await http.get(mallApi.linkUrl, click)
  } catch (error) {
    const { name, message = '' } = refusal(error, mallApi.linkUrl)
    if (name !== 'OFF_SALE') return showRefusal(error)
    if (showError) {
      if (isWanted()) showToast({ title: message, duration: 3500 })
      throw error
    }
  }
  if (isWanted()) await toGoods(click.commodityId)
}
