import { computed, onScopeDispose, ref, shallowRef, type Ref } from 'vue'
import { onTicketDropped } from '@/app/ticket'
import { usePaymentStore } from '@/payment/channels'
import type { ClinicRecord } from '@/runtime/use/useRecord'
import type { VisitTime } from '@/server/types/visit'
import type { PatientRecord } from '@/store/patient'

/** What a patient books: for whom, how it is paid, and when, which some choose in a sheet and others leave to the doctor. */
export function useVisitWish<Offer>(offer: ClinicRecord<Offer>, patient: Ref<PatientRecord | undefined>) {
  const payments = usePaymentStore()
  const isChoosingTime = ref(false)
  const time = shallowRef<VisitTime>()
  onScopeDispose(payments.resetPayments)
  // Whoever logs in next may be somebody else.
  onScopeDispose(onTicketDropped(closeTimes))

  /** What a new coupon costs is asked for before anything can be booked. */
  const wish = computed(() =>
    offer.data && !offer.loading
      ? {
          offer: offer.data,
          patientId: patient.value?.patientId ?? '',
          payChannel: payments.currentChannel,
          /** missing as long as the patient hasn't chosen one, and where the doctor does */
          time: time.value,
        }
      : undefined,
  )

  /** Gives up the time as well, and what was begun for it. */
  function closeTimes(): void {
    isChoosingTime.value = false
    time.value = undefined
  }

  function takeTime({ startTime, endTime }: VisitTime): void {
    time.value = { startTime, endTime }
  }

  return { wish, isChoosingTime, takeTime, closeTimes }
}

export type VisitWish<Offer> = NonNullable<ReturnType<typeof useVisitWish<Offer>>['wish']['value']>
