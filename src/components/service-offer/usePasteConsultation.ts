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

  async function offerServices(doctorId: string): Promise<void> {
    const { act } = globalData
    const services = await http.get(doctorProfilesApi.getDoctorServiceEntryList, { doctorId, act })
    if (!isHere()) return
    if (services.showService) offer.value = { doctorId, services }
    else showToast({ title: '医生暂未开启问诊服务' })
  }

  /** `leaves`: the conversation takes the place of the page. */
  async function consult(asked: PasteConsultationRequest, { leaves = false } = {}): Promise<void> {
    const { jumpToChatPage, doctorId, patientId } = await http.get(
      pasteFestivalApi.pasteConsultJudge2024,
      asked,
    )
    if (!isHere()) return
    if (!jumpToChatPage) return offerServices(doctorId || asked.doctorId)
    await (leaves ? leaveFor : openPage)('pages/inquiry/chat', { doctorId, patientId })
  }

  return { offer, offerServices, consult }
}
