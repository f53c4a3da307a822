import { computed, onScopeDispose, shallowRef } from 'vue'
import { onTicketDropped } from '@/app/ticket'
import { everyPatient, useVisitor } from '@/components/patient/useVisitor'
import type { PatientRecord } from '@/store/patient'

/** Who comes to the doctor: the patient whom the clinic proposes, until somebody else is chosen. */
export function useGuest(doctorId: () => string | undefined, proposed: () => PatientRecord | undefined) {
  const chosen = shallowRef<PatientRecord>()
  // Whoever logs in next may be somebody else.
  onScopeDispose(onTicketDropped(() => (chosen.value = undefined)))

  const patient = computed(() => chosen.value ?? proposed())
  const visitor = useVisitor({
    list: () => everyPatient(doctorId()),
    present: () => patient.value?.patientId,
    take: guest => void (chosen.value = guest),
  })
  return { patient, visitor }
}
