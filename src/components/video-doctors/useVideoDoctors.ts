/*
 * Holds what a patient has chosen, what the clinic offers to choose from, and the paged list that
 * follows from both. A change goes through choose, which updates the choices, marks the offer and
 * restarts the list; load then reads the choices and replaces the offer with the clinic's own.
 * Counting first pages lets others notice each new list.
 */
import { reactive, ref, shallowRef } from 'vue'
import { scrollPage } from '@/runtime/layout'
import { useLatest } from '@/runtime/use/useLatest'
import { usePagedList, type ListPage } from '@/runtime/use/usePagedList'
import { videoSearchApi } from '@/server/endpoints/videoSearch'
import { http } from '@/server/http'
import type { VideoDoctorCard, VideoDoctorList, VideoDoctorQuery } from '@/server/types/videoDoctor'
import { allVideoDoctors, fieldOf, marked, type VideoChoices, type VideoOffer } from './videoChoices'

const askFor = (query: VideoDoctorQuery) => http.post(videoSearchApi.videoDoctorList, query)

/**
 * The doctors who receive by video, as the patient narrows them. Each change of the choices starts the list over, once.
 * A page that knows more of what the patient looks for asks by itself.
 */
export function useVideoDoctors(ask: (query: VideoDoctorQuery) => Promise<VideoDoctorList> = askFor) {
  const choices = ref<VideoChoices>(allVideoDoctors)
  // Shallow, so a change inside the offer goes unnoticed: it has to be replaced as a whole, as
  // load and choose do.
  const offer = shallowRef<VideoOffer>({ labels: [], groups: [] })
  /** how many lists the clinic has begun */
  const answers = ref(0)
  const list = usePagedList({ load, id: ({ doctorId }) => doctorId })
  const latest = useLatest()

  // Reads the choices when it runs, not when the list is made, so every page is asked for with the
  // current ones.
  async function load(pageNo: number, pageSize: number): Promise<ListPage<VideoDoctorCard>> {
    const { departmentId, diseaseId, area, fastFilterLabel, server, titles, priceTypes, other } =
      choices.value
    const { result, totalNum, hasNext, fastFilterLabels, dropDownBox } =
      (await latest(
        ask({
          query: '',
          office: departmentId,
          disease: diseaseId,
          area,
          fastFilterLabel,
          local: '',
          server,
          titles,
          priceTypes,
          other,
          pageNo,
          pageSize,
        }),
      )) ?? {}
    // Groups of a type that fieldOf doesn't know are dropped, since marked looks up the choices
    // through it and would fail on them.
    offer.value = {
      labels: fastFilterLabels ?? [],
      groups: dropDownBox?.filter(({ type }) => type in fieldOf) ?? [],
    }
    // Further pages belong to the same list and don't count.
    if (pageNo === 1) answers.value++
    // The total can end the list against hasNext: with 20 doctors and pages of 10, page 2 gives 20
    // < 20, so nothing more is loaded.
    return { rows: result ?? [], total: totalNum, hasNext: hasNext && pageNo * pageSize < totalNum }
  }

  function startOver(): void {
    void scrollPage({ duration: 0 })
    void list.restart()
  }

  function choose(next: VideoChoices): void {
    // Compares the order of ids too: ['5', '6'] and ['6', '5'] count as different choices and load
    // again.
    if (JSON.stringify(next) === JSON.stringify(choices.value)) return
    // Must precede startOver, whose load reads the choices.
    choices.value = next
    offer.value = marked(offer.value, next)
    startOver()
  }

  // reactive unwraps the refs, so users read `doctors.answers` without `.value`.
  return reactive({ choices, offer, answers, list, choose, startOver })
}

export type VideoDoctors = ReturnType<typeof useVideoDoctors>
