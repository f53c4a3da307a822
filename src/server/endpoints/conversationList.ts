import { get } from '../endpoint'
import type { ConversationList } from '../types/conversations'

/** Whom a person's patients talk with. */
export const conversationListApi = {
  selectDoctorVO: get<{ patientId: string }, ConversationList>('/patientApi/chat/selectDoctor'),
}
