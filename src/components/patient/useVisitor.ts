import { computed, onScopeDispose, ref, shallowRef } from 'vue'
import { getTicket, onTicketDropped } from '@/app/ticket'
import { useLatest } from '@/runtime/use/useLatest'
import { useMask } from '@/runtime/use/useMask'
import { useWayOn } from '@/runtime/use/useWayOn'
import { patientsApi } from '@/server/endpoints/patients'
import { http } from '@/server/http'
import { showRefusal } from '@/server/reply'
import type { PatientRecord } from '@/store/patient'

/** For whom a purchase is: the patient whom the clinic proposes, until somebody else is chosen. */
export function useVisitor(doctorId: () => string | undefined, proposed: () => PatientRecord | undefined) {
  const chosen = shallowRef<PatientRecord>()
  const patients = shallowRef<PatientRecord[]>([])
  const isChoosing = ref(false)
  const mask = useMask(6000)
  const latest = useLatest()
  const { isHere } = useWayOn()

  // Whoever logs in next may be somebody else.
  onScopeDispose(
    onTicketDropped(() => {
      chosen.value = undefined
      patients.value = []
      isChoosing.value = false
    }),
  )

  async function open(): Promise<void> {
    const ticket = getTicket()
    try {
      const question = { type: 1, doctorId: doctorId() } as const
      const reply = await latest(mask.during(http.get(patientsApi.getAllPatientList, question)))
      // Whoever has moved on or logged out meanwhile chooses nobody any more.
      if (!isHere() || getTicket() !== ticket) return
      // Whoever is on the list may come.
      patients.value = (reply.patientList ?? []).map(record => ({ ...record, buttonStatusVO: undefined }))
      isChoosing.value = true
    } catch (error) {
      showRefusal(error)
    }
  }

  function choose(patient: PatientRecord): void {
    chosen.value = patient
    isChoosing.value = false
  }

  return { patient: computed(() => chosen.value ?? proposed()), patients, isChoosing, open, choose }
}
