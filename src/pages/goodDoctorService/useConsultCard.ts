import { reactive, ref } from 'vue'
import { getHomePageUrl } from '@/app/edition'
import { showToast } from '@/runtime/feedback'
import { useRecord } from '@/runtime/use/useRecord'
import { useTimer } from '@/runtime/use/useTimer'
import { useWayOn } from '@/runtime/use/useWayOn'
import { consultCardsApi } from '@/server/endpoints/consultCards'
import { http } from '@/server/http'
import { refusal, tellRefusal } from '@/server/reply'

interface Card {
  productId: string
  /** the order in the partner's shop */
  orderId: string
  /** id of a department or disease to begin with */
  wanted?: string
}

/** A card for a consultation, and the doctors who take it. One that was used leads to its consultation. */
export function useConsultCard({ productId, orderId, wanted = '' }: Card) {
  const timer = useTimer()
  const { openNext, leaveFor } = useWayOn()
  const isUsed = ref(false)
  const departmentId = ref(wanted)

  async function check(): Promise<void> {
    try {
      const card = await http.post(consultCardsApi.check, {
        productId,
        sourceOrderId: orderId,
        sourceType: 0,
      })
      if (!card?.usedAlready) return
      isUsed.value = true
      await leaveFor('pages/inquiry/chat', { doctorId: card.doctorId, patientId: card.patientId })
    } catch (error) {
      // Without an answer the clinic checks the card again before it takes it.
      if (refusal(error, consultCardsApi.check).name !== 'INVALID') return
      isUsed.value = true
      tellRefusal(error)
      timer.after(1500, () => void openNext(getHomePageUrl()))
    }
  }
  const checked = check()

  const departments = useRecord(async () => {
    const all = (await http.get(consultCardsApi.departments, { productId })) ?? []
    const choices = all.map(({ depId, depLabel }) => ({ id: String(depId), label: depLabel }))
    departmentId.value ||= choices[0]?.id ?? ''
    return choices.length ? choices : undefined
  })

  const doctors = useRecord(
    async diseaseType => {
      const asked = { productId, diseaseType, pageNum: 1, pageSize: 15 }
      return (await http.post(consultCardsApi.doctors, asked))?.pager?.result ?? []
    },
    { of: () => departmentId.value || undefined },
  )

  /** Whether the card still pays for a consultation. The patient hears why it doesn't. */
  async function isValid(): Promise<boolean> {
    await checked
    if (isUsed.value) showToast({ title: '该问诊卡已核销，暂不可使用' })
    return !isUsed.value
  }

  return reactive({ departmentId, departments, doctors, isValid })
}
