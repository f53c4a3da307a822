import { getTweetParams, savaTracking } from '@/analytics/arrival'
import { MARKETING_REFFER } from '@/analytics/labels'
import { sensorTrack } from '@/analytics/sensor'
import { useScrollNavBar } from '@/app/navigationBar'
import { usePage } from '@/runtime/hooks'

/** What the pages of a campaign have in common: their title bar, and what they tell of a visit. */
export function useCampaign() {
  const { query } = usePage('pages/active/cipherPrescription', 'pages/active/cipherPrescription2')
  const { from = '' } = query

  useScrollNavBar({ title: '经典名方', isDark: true }, { isDarkBefore: true })
  savaTracking(query)
  sensorTrack('enter_fixedprescription_page', {
    fixedprescription_page_title: '协定方营销页',
    fixedprescription_page_entry: MARKETING_REFFER[from] ?? MARKETING_REFFER.tweet,
    ...getTweetParams(),
  })

  return {
    /** where the patient came from, for the pages that follow */
    source: from || 'tweet',
    trackTap: () =>
      sensorTrack('click_page', { click_core_button: '协定方营销页-点击', ...getTweetParams() }),
  }
}
