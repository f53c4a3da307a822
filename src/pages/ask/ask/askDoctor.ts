import { chatApi } from '@/server/endpoints/chat'
import { followUpQuestionsApi } from '@/server/endpoints/followUpQuestions'
import { http } from '@/server/http'
import { sendsOnce } from '@/server/sendsOnce'
import type { AskedQuestion } from '@/server/types/followUp'

/** in milliseconds: the phone's clock may differ so much from the clinic's */
const CLOCKS_DIFFER = 10 * 60_000

/** Uses up one of the patient's questions. */
export const askDoctor = sendsOnce(
  async (asked: AskedQuestion) => {
    await http.post(followUpQuestionsApi.submitQuestionAndFace, asked)
    return true
  },
  async ({ doctorId, patientId, question }, since) => {
    const newest = { doctorId, patientId, topicId: '', pageSize: 30 }
    const { result = [] } = (await http.get(chatApi.chatMessageList, newest)) ?? {}
    // The same words may have been asked before.
    const latest = result.filter(({ msgTime }) => Number(msgTime) > since - CLOCKS_DIFFER)
    return latest.some(({ from, msgDesc }) => from === patientId && msgDesc === question)
  },
  'question',
)
