/*
 * Builds the campaign's two analytics events from the page's query, the patient's id and the
 * plaster choice that it shares with the rest of the page. It sends nothing by itself: the page
 * calls trackVisit and trackTap.
 */
import { lastTweet } from '@/analytics/arrival'
import { SANFUTIE_REFFER } from '@/analytics/labels'
import { sensorTrack } from '@/analytics/sensor'
import type { Routes } from '@/runtime/route'
import type { PlasterChoice } from './usePlasterChoice'

type Area = '选择产品' | '立即购买' | '弹层立即购买' | '评价模块' | '选择产品弹层' | '购买数量加减' | '关闭'

/** What the campaign tells of a visit, and of each tap. */
export function usePlasterEvents(
  query: Routes['pages/active/25sanfu'],
  choice: PlasterChoice,
  personId: () => string | undefined,
) {
  // A function, so that personId is asked anew for each event: the id may still be undefined at
  // the first one.
  const visit = () => ({
    sanfu_page_entry: SANFUTIE_REFFER[query.source ?? ''],
    patient_id: personId(),
    doctor_id: query.doctorId ?? '',
  })

  const trackVisit = () =>
    sensorTrack('sanfu_paste_details_page', {
      ...query,
      ...visit(),
      goods_specifications: choice.chosen?.name,
    })

  function trackTap(click_area: Area): void {
    // For the other areas the spread below gets false and adds nothing, so those events go without
    // the query's fields.
    const isOfPage = click_area === '选择产品' || click_area === '立即购买'
    sensorTrack('sanfu_paste_details_page_click', {
      ...(isOfPage && query),
      ...visit(),
      ...lastTweet(),
      click_area,
      fixedprescription_id: choice.chosen?.secretId,
      fixedprescription_name: choice.chosen?.name,
      fixed_prescription_copies: choice.copies,
    })
  }

  return { trackVisit, trackTap }
}
