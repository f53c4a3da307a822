/*
 * Reports visits to a profile and the sections that come into view. The visit is reported on
 * loading, but only after the patient's relation to the doctor is known and three more seconds
 * have passed. The sections are watched once the page's first contents are there, and each watch
 * ends when its element has been seen or the page is unloaded. The external services are reported
 * through the returned function, as their properties come from the caller.
 */
import { watch } from 'vue'
import { countHitAbout, countHit } from '@/analytics/clicks'
import { popularityOf } from '@/analytics/consultEvents'
import { SENSOR_SOURCE_MESSAGE_TYPE } from '@/analytics/labels'
import { SENSOR_EVENT, sensorTrack } from '@/analytics/sensor'
import { sensorUtilFactory } from '@/analytics/sensorUtilFactory'
import { globalData } from '@/app/globalData'
import { getRouteInfo } from '@/app/routeInfo'
import { onLoad, onShow, onUnload, usePage } from '@/runtime/hooks'
import { observe, type Margins } from '@/runtime/layout'
import { useTimer } from '@/runtime/use/useTimer'
import { doctorProfilesApi } from '@/server/endpoints/doctorProfiles'
import { doctorsApi } from '@/server/endpoints/doctors'
import { http } from '@/server/http'
import type { DoctorServiceType } from '@/server/types/doctorProfile'
import type { DoctorRelation } from '@/server/types/doctorRelation'
import type { ExternalServicesShown } from './sections/ExternalServices.vue'
import type { ProfileSource } from './useProfile'

/** Sections that the clinic counts when a patient gets to see them, by the class that marks them. */
const countedSections = {
  'thank-letter-log': 'doctorDetailPageLetterShow',
  'received-tip-log': 'doctorDetailPageTipShow',
  'commend-tip-log': 'doctorDetailPageCommendDetailShow',
}

/** Tells the clinic who looks at which doctor, and how much of the profile they see. */
export function useProfileReports({ profile, isLoaded }: ProfileSource, barHeight: number) {
  const page = usePage('pages/doctorDetail/newDoctorDetail')
  const { query } = page
  const timer = useTimer()
  const watches: (() => void)[] = []
  // Ends the watches on elements that were never seen. Those already seen are stopped a second
  // time here, so stopping twice must do no harm.
  onUnload(() => watches.forEach(stop => stop()))

  /** Tells once that the element was in view. */
  function whenSeen(selector: string, margins: Margins, tell: () => void): void {
    // Another page may lie above by now.
    const stop = observe(selector, { ...margins, within: page.scroller ?? undefined }, () => {
      // Stopped before telling, so that one watch tells no more than once. `stop` has its value
      // only after `observe` returns, so the callback must not run during that call.
      stop()
      tell()
    })
    watches.push(stop)
  }

  onLoad(() => {
    const { trackEntryType: bigDataTrackPath } = query
    if (bigDataTrackPath) countHitAbout('doctorDetailPageAccess', bigDataTrackPath)
    void reportView()
  })

  onShow(() => {
    const { triage, triageMsgId: msgId = '', triageDoctorId = '' } = query
    // Only a page opened with `triage` set to '1' updates the message, and it does so at each
    // show, not just the first.
    if (triage !== '1') return
    const { doctorId } = profile
    void http.post(doctorProfilesApi.updateRecommendDoctorMessage, { msgId, doctorId, triageDoctorId })
  })

  async function reportView(): Promise<void> {
    // Read before the request, so that nothing set during the wait can change where this visit
    // came from. The area noted beforehand goes first, then the label for `enterSource`, then the
    // route's own referrer.
    const [area, selected_doctor_sort] = sensorUtilFactory.getPre('selected_doctor_sort')
    const referrer = area || SENSOR_SOURCE_MESSAGE_TYPE[query.enterSource ?? ''] || getRouteInfo().zh_referrer
    const { doctorId } = profile
    const relation = await http.get(doctorsApi.pdRelation, { doctorId }).catch(() => undefined)
    // Without the relation the visit isn't reported at all.
    if (!relation) return
    // The profile is read when the time is up, not when it starts, so parts that arrive in these
    // three seconds are still included.
    timer.after(3000, () => {
      sensorTrack(SENSOR_EVENT.VIEW_DOCTOR_HP, {
        ...viewed(relation),
        view_doctor_hp_referrer: referrer,
        selected_doctor_sort,
      })
    })
  }

  function viewed(relation: DoctorRelation) {
    const { info, services } = profile
    const entries = services?.entryServices ?? []
    // Gives undefined where the doctor has no such service. A price is reported even if the
    // service isn't open, whereas the list of consultation types below holds only open ones.
    const priceOf = (kind: DoctorServiceType) =>
      entries.find(({ serviceType }) => serviceType === kind)?.servicePrice
    return {
      doctor_id: profile.doctorId,
      doctor_recommend_score: Number(info?.scoreLabel),
      consult_type_list: entries
        .filter(({ open }) => open)
        .map(({ entryTitle, serviceName }) => entryTitle || serviceName),
      doctor_patient_relationship: relation.scanQrcodeRelation,
      doctor_patient_consult_relationship: relation.consultRelation,
      ...popularityOf(relation),
      if_famous_doctor_studio: info?.famousDoctor ?? false,
      graphic_consultation_display_price: priceOf('charge'),
      phone_consultation_display_price: priceOf('chargePhone'),
      video_consultation_display_price: priceOf('video'),
    }
  }

  // `refresh` in `useProfile` sets `isLoaded` to true at each show, but only the first time is a
  // change, so these watches are set up once. With a bar of 64 the top margin is -64 - 200 = -264.
  watch(isLoaded, () => {
    for (const [mark, projectId] of Object.entries(countedSections)) {
      whenSeen(`.${mark}`, { top: -barHeight - 200 }, () => countHit(projectId))
    }
  })

  watch(
    () => isLoaded.value && profile.herbField?.showArea,
    isShown => {
      // Runs when the page is loaded and the activity has an area to show, whichever comes last.
      // If the area goes and comes back, a new watch is set up and may report again.
      if (!isShown) return
      whenSeen('#herb-field', { bottom: -50 }, () => {
        sensorTrack('activity_part_exposure', { patient_id: globalData._qh_personId })
      })
    },
  )

  // Each call sets up its own watch, with the properties copied only when the section is seen.
  function reportExternal(properties: ExternalServicesShown): void {
    whenSeen('#external-services', { bottom: -50 }, () => {
      sensorTrack(SENSOR_EVENT.TREATMENT_SERVICE_EXPOSURE, { ...properties })
    })
  }

  return { reportExternal }
}
