import { computed, onScopeDispose, reactive, ref, shallowRef } from 'vue'
import { getTicket, onTicketDropped } from '@/app/ticket'
import { useLatest } from '@/runtime/use/useLatest'
import { useMask } from '@/runtime/use/useMask'
import { useWayOn } from '@/runtime/use/useWayOn'
import { patientsApi } from '@/server/endpoints/patients'
import { http } from '@/server/http'
import { showRefusal } from '@/server/reply'
import type { PatientRecord } from '@/store/patient'

type Patients = readonly PatientRecord[]

interface Choice {
  /** Asks the clinic who may come. A host that shows them by itself yields none, and no list opens. */
  list: () => Promise<Patients | void>
  /** id of the patient for whom it is now */
  present: () => string | undefined
  /** Somebody was chosen. The list closes once this is done, and stays open when it fails. */
  take: (patient: PatientRecord) => unknown
}

/** Whoever is on the list may come, whatever else they have at the clinic. */
export const anybody = ({ patientList = [] }: { patientList?: Patients }): Patients =>
  patientList.map(record => ({ ...record, buttonStatusVO: undefined }))

/** All patients of the account, for an order with a doctor. */
export const everyPatient = async (doctorId?: string): Promise<Patients> =>
  anybody(await http.get(patientsApi.getAllPatientList, { type: 1, doctorId }))

/** For whom it is. `ChangePatient` takes what this returns, and shows the list while `isChoosing`. */
export function useVisitor({ list, present, take }: Choice) {
  const patients = shallowRef<Patients>([])
  const isChoosing = ref(false)
  const mask = useMask(6000)
  const latest = useLatest()
  const { isHere } = useWayOn()

  // Whoever logs in next may be somebody else.
  onScopeDispose(
    onTicketDropped(() => {
      patients.value = []
      isChoosing.value = false
    }),
  )

  /** Asks anew who may come. Yields whether the answer still counts. */
  async function refresh(): Promise<boolean> {
    const ticket = getTicket()
    const found = await latest(mask.during(list())).catch(showRefusal)
    // Whoever has moved on or logged out meanwhile chooses nobody any more.
    if (!found || !(await isHere()) || getTicket() !== ticket) return false
    patients.value = found
    return true
  }

  async function open(): Promise<void> {
    if (await refresh()) isChoosing.value = true
  }

  const close = () => void (isChoosing.value = false)

  async function choose(patient: PatientRecord): Promise<void> {
    await take(patient)
    close()
  }

  const patientId = computed(() => present() ?? '')
  return reactive({ patients, patientId, isChoosing, refresh, open, close, choose })
}

export type Visitor = ReturnType<typeof useVisitor>
