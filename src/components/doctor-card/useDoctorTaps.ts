import { countHitAbout, countHit, countListTap } from '@/analytics/clicks'
import { openPage } from '@/app/openPage'
import { usePage } from '@/runtime/hooks'
import { useWaitNote } from '@/runtime/use/useWaitNote'
import { showRefusal } from '@/server/reply'
import type { ConsultType } from '@/server/types/consult'
import type { DoctorListService } from '@/server/types/doctor'
import { throttle } from '@/utils/timing'
import type { Card } from './card'
import { keepGlimpse } from './doctorGlimpses'

/** Where taps on a doctor's card and on its services lead. A purchase is the page's: `buy` hands it over. */
export function useDoctorTaps(card: Card, buy: (type: ConsultType) => void) {
  const page = usePage()
  const noteWait = useWaitNote()

  function openProfile(): void {
    const { fromPage, itemIndex: index, depLabel: skill } = card
    if (fromPage === 'index') countHitAbout('indexPageDoctorListClick', index, skill)
    if (fromPage === 'search') countHitAbout('doctorListPageDoctorListClick', index)
    if (fromPage === 'appointmentRefundOrder') countHit('refundSuccessPageDoctorClick')
    if (card.trackType === '3') countListTap(5)

    const query = {
      doctorId: card.doctor.doctorId,
      trackEntryType: fromPage === 'search' ? 'doctorList' : 'indexDoctorList',
    }
    keepGlimpse(card.doctor)
    void openPage('pages/doctorDetail/newDoctorDetail', query)
  }

  const tapService = throttle((service: DoctorListService) => {
    if (card.fromPage === 'index' || card.fromPage === 'cloudOrganIndex') return openProfile()
    // The home page, which shows the first cards of all, does without this code.
    const way = import('./openService').then(({ openService }) =>
      openService(card, service, { page, openProfile, buy }),
    )
    noteWait(way).catch(showRefusal)
  }, 800)

  return { openProfile, tapService }
}
