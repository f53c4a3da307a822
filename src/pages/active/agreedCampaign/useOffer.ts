import { getTweetParams, savaTracking } from '@/analytics/arrival'
import { MARKETING_REFFER } from '@/analytics/labels'
import { sensorTrack } from '@/analytics/sensor'
import { setNavigationBar } from '@/runtime/bars'
import { usePage } from '@/runtime/hooks'
import { useRecord } from '@/runtime/use/useRecord'
import type { CampaignReview } from '@/server/types/agreedCampaign'

/** An agreed prescription as its campaign presents it. */
export interface Offer {
  /** under which the analytics knows it */
  id: string
  doctorId: string
  title: string
  note?: string
  picture: string
  /** yuan */
  price?: string | number
  /** The price is the least that it costs. */
  isLeast: boolean
  /** yuan, before the campaign */
  formerPrice?: number
  reviews?: CampaignReview[]
  /** pictures that tell about it */
  details?: string[]
}

export function useOffer(ask: () => Promise<Offer | undefined>) {
  const page = usePage('pages/active/festivalPrescriptionDetail', 'pages/active/festivalPrescriptionDetail2')
  savaTracking(page.query)

  return useRecord(async () => {
    const offer = await ask()
    if (!offer) return
    setNavigationBar({ title: offer.title }, page)
    sensorTrack('enter_fixedprescription_page', {
      fixedprescription_page_title: '协定方详情页2',
      fixedprescription_page_entry: MARKETING_REFFER[page.query.source ?? ''],
      fixedprescription_page_id: offer.id,
      fixedprescription_activity_name: offer.title,
      ...getTweetParams(),
    })
    return offer
  })
}
