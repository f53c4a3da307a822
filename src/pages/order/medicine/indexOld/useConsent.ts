import { computed, ref, watch } from 'vue'
import { countHit } from '@/analytics/clicks'
import { sensorTrack } from '@/analytics/sensor'
import { navigateBackOrReLaunch } from '@/app/openPage'
import type { Routes } from '@/runtime/route'
import { isConsentDue } from '../riskConsent'
import type { SinglePurchase } from './useSinglePurchase'

interface Surroundings {
  query: Routes['pages/order/medicine/indexOld']
  purchase: SinglePurchase
  backToCall: () => void
  askDoctor: () => void
}

/** The patient consents to the risks before anything else: what the clinic has to say waits. */
export function useConsent({ query, purchase: { baseInfo }, backToCall, askDoctor }: Surroundings) {
  const { diagnosisId = '', shareKey, fromPage } = query
  const isConsenting = ref(false)
  /** what they confirm along with it */
  const prescription = computed(() => ({
    ...baseInfo.value,
    diagnosisId,
    // There is something to know about it: it was bought before.
    paid: (baseInfo.value?.prescClickConditionVo?.alertType ?? 'none') !== 'none',
  }))

  watch(baseInfo, base => {
    // Whoever pays for somebody else doesn't consent for them.
    if (!shareKey && !base?.prescClickConditionVo?.intercept) isConsenting.value = isConsentDue(diagnosisId)
  })

  function end(): void {
    isConsenting.value = false
    countHit('diagnosisPageClickAlert')
  }

  function consent(): void {
    end()
    sensorTrack('confirm_diagnosis', { buy_medicine_version: '历史购药页' })
  }

  function decline(): void {
    end()
    if (baseInfo.value?.patientPrescription) void navigateBackOrReLaunch()
    else if (fromPage === 'inquiryCall') backToCall()
    else askDoctor()
  }

  return { isConsenting, prescription, consent, decline }
}
