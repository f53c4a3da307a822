import { openPage } from '@/app/openPage'
import type { ChatMessage } from '@/server/types/chat'
import { useChat } from './chat'

/** A tap on the doctor's portrait opens the profile. Who else of the studio writes has none. */
export function useDoctorTap() {
  const chat = useChat()
  return ({ fromMemberId }: ChatMessage): void => {
    if (fromMemberId || chat.isReadOnly) return
    const query = { entryType: 9, trackEntryType: 'dialog', doctorId: chat.doctorId }
    void openPage('pages/doctorDetail/newDoctorDetail', query)
  }
}
