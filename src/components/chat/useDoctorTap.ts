import { openPage } from '@/app/openPage'
import { setBigData } from '@/server/tracking/marks'
import type { ChatMessage } from '@/server/types/chat'
import { useChat } from './chat'
import { TRIAGE_ASSISTANT } from './chatConstants'

/** A tap on the doctor's portrait opens the profile. Who else of the studio writes has none. */
export function useDoctorTap() {
  const chat = useChat()
  return ({ fromMemberId, from }: ChatMessage): void => {
    if (fromMemberId || from === TRIAGE_ASSISTANT || chat.isReadOnly) return
    const { doctorId, patientId, orderType } = chat
    const query = orderType ? { doctorId, patientId } : { entryType: 9, trackEntryType: 'dialog', doctorId }
    setBigData('inquiry-goDoctorDetail')
    void openPage('pages/doctorDetail/newDoctorDetail', query)
  }
}
