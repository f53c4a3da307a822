import { computed, onScopeDispose, ref, shallowRef } from 'vue'
import { getTicket, onTicketDropped } from '@/app/ticket'
import { RESERVE } from '@/components/buy-sheet/buyServiceConstants'
import { getCurPatientConsult } from '@/components/buy-sheet/reserve'
import { useBus } from '@/runtime/use/useBus'
import { patientsApi } from '@/server/endpoints/patients'
import { http } from '@/server/http'
import { showRefusal } from '@/server/reply'
import type { BuyPageInfo } from '@/server/types/buyPage'
import type { ConsultStatusDetail } from '@/server/types/order'
import type { PatientRecord } from '@/store/patient'
import type { Services } from './useServices'

type Buyer = NonNullable<BuyPageInfo['defaultPatient']>

/** Only the record of somebody who has something with the doctor is whole. */
const isReservation = (record: Partial<ConsultStatusDetail>): record is ConsultStatusDetail =>
  record.status === RESERVE

/** For whom the patient buys, and what that person has with the doctor already. */
export function useBuyer({ wanted: { patientId, isSheet }, doctorId, info, service }: Services) {
  const patients = shallowRef<PatientRecord[]>([])
  const patient = shallowRef<Buyer>()
  const phoneNumber = ref('')
  const consult = shallowRef<Partial<ConsultStatusDetail>>({})
  /** whom the page was opened for */
  let wanted = patientId

  /** booked in advance, whatever the kind */
  const reservation = computed(() => (isReservation(consult.value) ? consult.value : undefined))
  /** booked in advance and chosen on the page: it only has to begin */
  const due = computed(() =>
    reservation.value?.reserveOrderType === service.value?.kind ? reservation.value : undefined,
  )

  // Whoever logs in next may be somebody else.
  onScopeDispose(
    onTicketDropped(() => {
      patients.value = []
      patient.value = undefined
      phoneNumber.value = ''
      consult.value = {}
    }),
  )

  async function loadPatients(): Promise<void> {
    const reply = await http.get(patientsApi.getAllPatientList, { type: isSheet ? 2 : 1, doctorId })
    const { patientList = [], phoneNumber: number = '' } = reply ?? {}
    // Whoever is on the list may buy here.
    patients.value = patientList.map(record => ({ ...record, buttonStatusVO: undefined }))
    phoneNumber.value = number
    const id = wanted || patient.value?.patientId
    patient.value = patients.value.find(({ patientId }) => patientId === id) ?? patient.value
    wanted = ''
  }

  useBus('patientsChanged', () => void loadPatients().catch(showRefusal))

  /** Asks the clinic anew, or takes what it said before the patient was switched. */
  async function readStatus(isNew: boolean): Promise<void> {
    const patientId = patient.value?.patientId
    const record = await getCurPatientConsult({ doctorId, patientId, orderType: 'consult' }, isNew)
    if (patientId === patient.value?.patientId) consult.value = record ?? {}
  }

  /** After the page's information, which proposes a patient. */
  async function load(): Promise<void> {
    if (!getTicket()) return
    patient.value ??= info.value?.defaultPatient ?? undefined
    await loadPatients().catch(showRefusal)
    await readStatus(true).catch(showRefusal)
  }

  function choose(record: Buyer): void {
    patient.value = record
    wanted = ''
    if (!patients.value.some(({ patientId }) => patientId === record.patientId)) {
      loadPatients().catch(showRefusal)
    }
    readStatus(false).catch(showRefusal)
  }

  return {
    patients,
    patient,
    /** the account's own; empty when there is none */
    phoneNumber,
    consult,
    reservation,
    due,
    load,
    loadPatients,
    readStatus,
    choose,
  }
}

export type Buying = ReturnType<typeof useBuyer>
