import type { Routes } from '@/runtime/route'
import { ref, watch } from 'vue'
import { countHit } from '@/analytics/clicks'
import { sensorTrack } from '@/analytics/sensor'
import { navigateBackOrReLaunch } from '@/app/openPage'
import { isConsentDue } from '../riskConsent'
import type { SinglePurchase } from './useSinglePurchase'

interface Ways {
  backToCall: () => void
  askDoctor: () => void
}

/** The patient consents to the risks before anything else: what the clinic has to say waits. */
export function useConsent(
  { baseInfo }: SinglePurchase,
  query: Routes['pages/order/medicine/indexOld'],
  ways: Ways,
) {
  const { diagnosisId = '', shareKey, fromPage } = query
  const isConsenting = ref(false)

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
    else if (fromPage === 'inquiryCall') ways.backToCall()
    else ways.askDoctor()
  }

  return { isConsenting, consent, decline }
}
