import { computed, ref, shallowRef } from 'vue'
import { patientsApi } from '@/server/endpoints/patients'
import { http } from '@/server/http'
import type { PatientRecord } from '@/store/patient'
import { useRecord } from '@/runtime/use/useRecord'

/** The account's patients, and whose list is shown: the first one's until another is chosen. */
export function usePatientTabs(wanted = '') {
  const patientId = ref(wanted)
  const list = shallowRef<readonly PatientRecord[]>([])

  const record = useRecord(async () => {
    const { patientList = [] } = (await http.get(patientsApi.getAllPatientList, { type: 1 })) ?? {}
    list.value = patientList
    // Whoever has logged in since has patients of their own.
    const isKnown = patientList.some(patient => patient.patientId === patientId.value)
    if (!isKnown) patientId.value = patientList[0]?.patientId ?? ''
    return patientList
  })

  const tabs = computed(() =>
    list.value.map(({ patientId, nickName: name, sex, ageStr: age, headUrl }) => ({
      patientId,
      name,
      sex,
      age,
      headUrl,
    })),
  )
  return { record, tabs, patientId }
}
