import { ref, shallowRef } from 'vue'
import { onHide } from '@/runtime/hooks'
import type { ConfirmReply } from '@/server/types/singlePurchase'

/** The patient reads the order once more before they pay. `ConfirmOrder` shows it. */
export function useConfirmation() {
  /** what the clinic has said about the order */
  const confirmReply = shallowRef<ConfirmReply>()
  const isConfirming = ref(false)
  onHide(() => (isConfirming.value = false))

  /** What the patient has just answered isn't said again. */
  function confirmOrder(isAnswered = false): void {
    if (isAnswered) confirmReply.value = { ...confirmReply.value, prescClickConditionVo: undefined }
    isConfirming.value = true
  }

  return { confirmReply, isConfirming, confirmOrder }
}

export type Confirmation = ReturnType<typeof useConfirmation>
