import { reactive, watch } from 'vue'
import { checkOpenDoctorMeeting } from '@/server/doctorMeeting'
import { cardsApi } from '@/server/endpoints/cards'
import type { DoctorMeeting } from '@/server/endpoints/doctorVisits'
import { http } from '@/server/http'
import type { Talk } from './talk'

const videoTags = ['新', '热门', '正在出诊']

/** What the default style says of the doctor's services beyond the chat's own record. */
export function useStudio(talk: Talk) {
  const studio = reactive<{ meeting?: Partial<DoctorMeeting>; videoTag?: string }>({})

  watch(
    () => talk.info?.consultSwitch,
    (on = {}) => {
      if (talk.style !== 'DEFAULT') return
      const { doctorId, patientId } = talk
      if (on.canAppointment && !studio.meeting) {
        // Without an answer the doctor can still be visited in the hospital.
        checkOpenDoctorMeeting(doctorId, true)
          .catch(() => ({}))
          .then(meeting => (studio.meeting = meeting))
      }
      if (on.videoOn) {
        http
          .get(cardsApi.getVideoSetting, { doctorId, patientId }, { silent: true })
          .then(({ onlineLabel }) => (studio.videoTag = videoTags[onlineLabel ?? -1]))
          .catch(() => undefined)
      }
    },
    { immediate: true },
  )

  return studio
}
