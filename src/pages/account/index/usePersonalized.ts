import { ref } from 'vue'
import { useSubmit } from '@/runtime/use/useSubmit'
import { personalCentreApi } from '@/server/endpoints/personalCentre'
import { http } from '@/server/http'
import { showRefusal } from '@/server/reply'

/** Whether the clinic recommends by what the patient has looked at. */
export function usePersonalized() {
  const personalized = ref(false)
  void http
    .get(personalCentreApi.getSettings)
    .then(settings => (personalized.value = Boolean(settings?.enablePersonalizedRecommend)))
    .catch(showRefusal)

  /** The switch turns at once, and back when the clinic hasn't taken it. */
  const { submit: switchChanged } = useSubmit(async () => {
    const enablePersonalizedRecommend = (personalized.value = !personalized.value)
    try {
      await http.post(personalCentreApi.updateSettings, { enablePersonalizedRecommend })
    } catch (reason) {
      personalized.value = !enablePersonalizedRecommend
      showRefusal(reason)
    }
  })

  return { personalized, switchChanged }
}
