/*
 * Turns the current narrowing of the doctors into event properties and sends them whenever a new
 * list has begun. The trigger is the counter of answers, so loading further pages sends nothing.
 */
import { watch } from 'vue'
import { VIEW_VIDEO_DOCTOR_LIST } from '@/analytics/events'
import { sensorTrack, type Properties } from '@/analytics/sensor'
import { usePage } from '@/runtime/hooks'
import type { VideoDoctors } from './useVideoDoctors'
import { areMine, quickConditions, selectedItems } from './videoChoices'

/** How the doctors are narrowed, in the words that the patient reads. */
export function videoFiltersInEvents({ choices, offer }: VideoDoctors): Properties {
  // Labels are joined with commas; a group in which nothing is selected gives an empty string.
  const labelsOf = (...group: Parameters<typeof selectedItems>) =>
    selectedItems(...group)
      .map(({ label }) => label)
      .join()
  // A chosen quick condition is reported twice: 三甲 stands under `other` and again in filter_label.
  const quick = quickConditions(offer).filter(({ isChosen }) => isChosen)
  return {
    fliter_department_name: '',
    sub_department_name: '',
    service_time: labelsOf(offer, 'server'),
    title_level: labelsOf(offer, 'title'),
    price: labelsOf(offer, 'priceType'),
    other: labelsOf(offer, 'other'),
    filter_label: [...(areMine(choices) ? ['我的医生'] : []), ...quick.map(({ label }) => label)].join(),
  }
}

/** Counts each list that a patient gets to see, and how they searched for it. */
export function useVideoReports(
  doctors: VideoDoctors,
  search: () => { keyword: string; keyword_type: string; if_screen: boolean },
): void {
  const { route } = usePage()
  // Not immediate: nothing is sent until the first answer raises the counter.
  watch(
    () => doctors.answers,
    () => {
      // Read when the answer arrives, and spread after the filters, so its keys win over equal
      // ones.
      const asked = search()
      sensorTrack(VIEW_VIDEO_DOCTOR_LIST, {
        ...videoFiltersInEvents(doctors),
        ...asked,
        if_search: Boolean(asked.keyword),
        view_video_doctor_list_url: route,
      })
    },
  )
}
