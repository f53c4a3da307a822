import { pageAddress, type PageAddress } from '@/runtime/address'
import type { QuestionCount } from '@/server/types/chatPage'

/** How many questions a patient may still ask without buying, whatever gave them the right to. */
export function questionsLeft(count: QuestionCount = {}): number {
  const { remainFollowUpQuestions, remainFeeQuestions, unbindingQuestion } = count
  return [remainFollowUpQuestions, remainFeeQuestions, unbindingQuestion]
    .map(each => parseInt(String(each)) || 0)
    .reduce((sum, each) => sum + each)
}

/** Where the patient asks the next question, or buys it first. */
export const questionPage = (
  ids: { doctorId: string | undefined; patientId?: string },
  count?: QuestionCount,
): PageAddress => pageAddress(questionsLeft(count) ? 'pages/ask/ask' : 'pages/ask/buyAsk', ids)
