import { useWayOn } from '@/runtime/use/useWayOn'
import { consultFormApi } from '@/server/endpoints/consultForm'
import { http } from '@/server/http'
import { refusal } from '@/server/reply'
import { inquiryOf, type ConsultQuery } from './consultQuery'
import { leaveForm } from './leaveForm'

/**
 * Waits until the clinic has taken a part of the form. Where it refuses because the consultation is over, nobody fills in
 * the rest for nothing: the talk, which says why, takes the form's place.
 */
export function useAcceptance(query: ConsultQuery) {
  const { isHere } = useWayOn()

  async function leaveIfOver(): Promise<void> {
    const info = await http.get(consultFormApi.getPatientInquiryInfo, inquiryOf(query), { silent: true })
    const { inquiryComplete, doctorId, patientId } = info
    if (inquiryComplete && (await isHere())) await leaveForm('pages/inquiry/chat', { doctorId, patientId })
  }

  return <Reply>(request: Promise<Reply>): Promise<Reply> =>
    request.catch((reason: unknown) => {
      if (refusal(reason).code !== undefined) leaveIfOver().catch(() => undefined)
      throw reason
    })
}
