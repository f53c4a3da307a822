import { chatApi } from '@/server/endpoints/chat'
import { followUpQuestionsApi } from '@/server/endpoints/followUpQuestions'
import { http } from '@/server/http'
import { sendsOnce } from '@/server/sendsOnce'
import type { AskedQuestion } from '@/server/types/followUp'

/** Uses up one of the patient's questions. */
export const askDoctor = sendsOnce(
  async (asked: AskedQuestion) => {
    await http.post(followUpQuestionsApi.submitQuestionAndFace, asked)
    return true
  },
  async ({ doctorId, patientId, question }) => {
    const newest = { doctorId, patientId, topicId: '', pageSize: 30 }
    const { result = [] } = (await http.get(chatApi.chatMessageList, newest)) ?? {}
    return result.some(({ from, msgDesc }) => from === patientId && msgDesc === question)
  },
)
