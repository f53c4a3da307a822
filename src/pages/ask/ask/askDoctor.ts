import { chatTriageApi } from '@/server/endpoints/chatTriage'
import { questionApi } from '@/server/endpoints/question'
import { http } from '@/server/http'
import { sendsOnce } from '@/server/sendsOnce'
import type { AskedQuestion } from '@/server/types/followUp'

/** Uses up one of the patient's questions. */
export const askDoctor = sendsOnce(
  async (asked: AskedQuestion) => {
    await http.post(questionApi.submitQuestionAndFace, asked)
    return true
  },
  async ({ doctorId, patientId, question }) => {
    const newest = { doctorId, patientId, topicId: '', pageSize: 30 }
    const { result = [] } = await http.get(chatTriageApi.chatMessageList, newest)
    return result.some(({ from, msgDesc }) => from === patientId && msgDesc === question)
  },
)
