/*
 * Lets a patient look at a video time that a doctor proposed in the chat, and accept or refuse it.
 * Both endpoints first go through proposalOf, which searches the conversations of the account's
 * own patients for the card. The answer is written back into that same chat message, so the card's
 * status is the state that the next request reads.
 */
import { videoReservationsApi } from '@/server/endpoints/videoReservations'
import type { ChatMessage } from '@/server/types/chat'
import type { VideoReserveCard } from '@/server/types/chatCards'
import { parseJson } from '@/utils/text'
import { area, refuse } from '../clinic.ts'
import type { Account } from '../people/accounts.ts'
import { patientsOf } from '../people/patients.ts'

const statuses = { waiting: 0, refuse: 1, confirm: 2, expire: 4 } as const

const cardOf = ({ msgType, clientMetaNew = '' }: ChatMessage) =>
  msgType === 'MsgVideoReserve' ? parseJson<VideoReserveCard>(clientMetaNew) : undefined

/** Times by video that doctors propose in the chat: the card is all that there is of one. */
export default area(clinic => {
  function proposalOf(account: Account, reserveId = '') {
    const own = patientsOf(clinic.state, account).map(({ patientId }) => patientId)
    for (const talk of Object.values(clinic.state.conversations)) {
      if (!own.includes(talk.patientId)) continue
      for (const message of talk.messages) {
        const card = cardOf(message)
        // The default '' of reserveId matters here: a message without a card gives undefined,
        // which would equal a missing id and match the first such message.
        if (card?.reserveId === reserveId) return { talk, message, card }
      }
    }
    refuse(40010, '预约不存在')
  }

  clinic.get(videoReservationsApi.getVideoInfo, ({ account, query }) => {
    const { talk, card } = proposalOf(account, query.reserveId)
    return {
      startTime: card.startTime ?? '',
      patientId: talk.patientId,
      phoneNumber: clinic.settings.VITE_HOTLINE ?? '',
      reserveVideoStatus: statuses[card.status ?? 'expire'],
    }
  })

  clinic.post(videoReservationsApi.confirmReserve, ({ account, body }) => {
    const { talk, message, card } = proposalOf(account, body.reserveId)
    // An answer replaces 'waiting', so a second answer to the same card is refused with 40002 and
    // the first one stands.
    if (card.status !== 'waiting') refuse(40002, '该时间已失效，请查看最新状态')
    const status = body.confirm ? 'confirm' : 'refuse'
    clinic.conversations.change(talk, message.msgId, {
      clientMetaNew: JSON.stringify({ ...card, status, tips: '' } satisfies VideoReserveCard),
    })
  })
})
