import { shallowRef } from 'vue'
import { globalData } from '@/app/globalData'
import { openPage } from '@/app/openPage'
import { showToast } from '@/runtime/feedback'
import { useWayOn } from '@/runtime/use/useWayOn'
import { doctorProfilesApi } from '@/server/endpoints/doctorProfiles'
import { pasteFestivalApi } from '@/server/endpoints/pasteFestival'
import { http } from '@/server/http'
import type { DoctorServiceData } from '@/server/types/doctorProfile'
import type { PasteConsultationRequest } from '@/server/types/pasteFestival'

/** The doctor among whose services the patient chooses. */
export interface OfferedServices {
  doctorId: string
  services: DoctorServiceData
}

/** At the festival of herbal pastes: on with the doctor who treats the patient, or to one who can. */
export function usePasteConsultation() {
  const { isHere, leaveFor } = useWayOn()
  /** for `ServiceOffer` */
  const offer = shallowRef<OfferedServices>()

  let newest = 0
  /** Says whether the patient still waits for what begins now. */
  function begin(): () => Promise<boolean> {
    const own = ++newest
    return async () => (await isHere()) && own === newest
  }

  async function offerServices(doctorId: string, isWanted = begin()): Promise<void> {
    const { act } = globalData
    const services = await http.get(doctorProfilesApi.getDoctorServiceEntryList, { doctorId, act })
    if (!(await isWanted())) return
    if (services.showService) offer.value = { doctorId, services }
    else showToast({ title: '医生暂未开启问诊服务' })
  }

  /**
   * `leaves`: the conversation takes the place of the page. `isDoctors`: the page is about the asked doctor, whose services
   * are offered whomever the clinic names.
   */
  async function consult(
    asked: PasteConsultationRequest,
    { leaves = false, isDoctors = false } = {},
  ): Promise<void> {
    const isWanted = begin()
    try {
      const judged = await http.get(pasteFestivalApi.pasteConsultJudge2024, asked)
      const { jumpToChatPage, doctorId, patientId } = judged
      if (!(await isWanted())) return
      if (!jumpToChatPage) return await offerServices((!isDoctors && doctorId) || asked.doctorId, isWanted)
      await (leaves ? leaveFor : openPage)('pages/inquiry/chat', { doctorId, patientId })
    } catch (error) {
      if (await isWanted()) throw error
    }
  }

  return {
    offer,
    offerServices,
    consult,
    /** The patient has turned to something else: no doctor comes any more. */
    turnAway: () => void newest++,
  }
}
