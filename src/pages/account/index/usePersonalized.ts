import { ref } from 'vue'
import { useSubmit } from '@/runtime/use/useSubmit'
import { patientCouponApi } from '@/server/endpoints/patientCoupon'
import { http } from '@/server/http'
import { showRefusal } from '@/server/reply'

/** Whether the clinic recommends by what the patient has looked at. */
export function usePersonalized() {
  const personalized = ref(false)
  void http
    .get(patientCouponApi.getSettings)
    .then(settings => (personalized.value = Boolean(settings?.enablePersonalizedRecommend)))
    .catch(showRefusal)

  /** The switch turns at once, and back when the clinic hasn't taken it. */
  const { submit: switchChanged } = useSubmit(async () => {
    const enablePersonalizedRecommend = (personalized.value = !personalized.value)
    try {
      await http.post(patientCouponApi.updateSettings, { enablePersonalizedRecommend })
    } catch (reason) {
      personalized.value = !enablePersonalizedRecommend
      showRefusal(reason)
    }
  })

  return { personalized, switchChanged }
}
