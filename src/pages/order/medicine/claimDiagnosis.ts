import { showToast } from '@/runtime/feedback'
import { herbPurchaseApi } from '@/server/endpoints/herbPurchase'
import { http } from '@/server/http'
import { requestMiniAuthApi } from '@/server/login'
import { showRefusal } from '@/server/reply'
import { FOR_PATIENTS } from './header'

/** A prescription becomes this patient's, who from then on is logged in as its owner. */
export async function claimDiagnosis(diagnosisId: string, onClaimed: () => unknown): Promise<void> {
  const claimed = await http
    .post(herbPurchaseApi.claimDiagnosis, { diagnosisId }, FOR_PATIENTS)
    .catch(showRefusal)
  if (!claimed) return
  showToast({ title: '认领成功' })
  void requestMiniAuthApi({ goOn: onClaimed }, false)
}
