import { cardsApi } from '@/server/endpoints/cards'
import type { ChatMessage } from '@/server/types/chat'
import { bookings } from '../cards/bookings.ts'
import { answers, notices } from '../cards/notices.ts'
import { plans } from '../cards/plans.ts'
import { records } from '../cards/records.ts'
import type { Sample } from '../cards/sample.ts'
import { cardsFor } from '../cards/scene.ts'
import type { Pair } from '../chat/conversations.ts'
import { area } from '../clinic.ts'
import { askWhatOrderNeeds } from '../consultations/olderForm.ts'
import { doctorOf, priceOf } from '../doctors/doctor.ts'

/** By the kind of message, or by a name of its own where a kind has several looks. */
const cards: Record<string, Sample> = { ...notices, ...answers, ...records, ...plans, ...bookings }

/** What doctors send beside words. The control door sends any of it, or with "all" one of each. */
export default area(clinic => {
  const { web, state, conversations } = clinic
  web.post('/_clinic/card', async ({ req, json, text }) => {
    const { card, doctorId, patientId, ...changes } = await req.json<
      Pair & Partial<ChatMessage> & { card: string }
    >()
    const samples = card === 'all' ? Object.values(cards) : [cards[card]]
    if (!samples[0]) return text(`There are these cards: all, ${Object.keys(cards).join(', ')}.`, 404)
    const pair = { doctorId, patientId }
    const sayings = await cardsFor(state, pair, samples)
    return json(sayings.map(saying => conversations.say(pair, { ...saying, ...changes })))
  })

  clinic.get(cardsApi.getVideoSetting, ({ query }) => ({
    videoOn: priceOf(doctorOf(state, query.doctorId), 'video') !== undefined,
  }))
  clinic.get(cardsApi.videoPatientProfileJump, ({ account, query }) =>
    askWhatOrderNeeds(state, account, state.consultOrders[query.orderId ?? '']),
  )
  // The mall belongs to somebody else, and reports are read by people.
  clinic.post(cardsApi.upload, () => undefined)
})
