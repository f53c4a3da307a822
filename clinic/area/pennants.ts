/*
 * Offers pennants at fixed prices, shows those a doctor has received and sells new ones. A
 * pennant's position among the sayings links its name, its price and the tipType of a purchase.
 * The sale only sets up a payment; the callback given along with it records the pennant and puts
 * it into the conversation.
 */
import { pennantsApi } from '@/server/endpoints/pennants'
import { formateDate } from '@/utils/time'
import { withMeta } from '../cards/sample.ts'
import { area, refuse } from '../clinic.ts'
import { doctorOf } from '../doctors/doctor.ts'
import { sayings } from '../doctors/patientVoices.ts'
import { pennantsOf } from '../doctors/pennants.ts'
import { pageOf } from '../doctors/search.ts'
import { patientOf } from '../people/patients.ts'
import { pictureOf } from '../pictures/addresses.ts'

/** yuan, in the order of the sayings */
const prices = [9.9, 19.9, 29.9, 39.9, 66, 88]

/**
 * Compared with the string's length, so it limits characters rather than words: 30 pass, 31 are
 * refused.
 */
const MOST_WORDS = 30

/** Pennants, with which patients thank their doctors. */
export default area(clinic => {
  clinic.seed('pennants', () => [])

  // Every saying needs a price at the same position, otherwise its price would read "undefined".
  clinic.get(pennantsApi.getTipList, () =>
    sayings.map((name, index) => ({
      index,
      name,
      imgUrl: pictureOf('pennant', name),
      price: String(prices[index]),
    })),
  )

  clinic.get(pennantsApi.getTipHistory, ({ query, state }) =>
    pageOf(pennantsOf(state, doctorOf(state, query.doctorId)), query),
  )

  clinic.post(pennantsApi.tipPay, ({ account, body, state }) => {
    const { doctorId, patientId, payChannel, tipOrderParam } = body
    const { tipType, remark: tipRemark } = tipOrderParam
    const doctor = doctorOf(state, doctorId)
    const patient = patientOf(state, account, patientId)
    // A tipType of "2" picks the third saying and, below, the third price, 29.9. Text that isn't a
    // number, or a position past the end, finds no saying and is refused before a payment is made.
    const tipName = sayings[Number(tipType)] ?? refuse(40010, '这面锦旗已下架，请重新选择')
    if (tipRemark.length > MOST_WORDS) refuse(40011, `留言最多${MOST_WORDS}字`)
    const orderId = `t${Date.now()}`
    const payInfo = clinic.payments.create(
      {
        title: `送${doctor.name}医生锦旗`,
        amount: prices[Number(tipType)],
        channel: payChannel,
        orderId,
      },
      () => {
        // Added at the front, so the newest pennant leads the stored list. The patient appears by
        // the first character of the name and a form of address: 林淑芬 becomes 林女士 when sex is
        // truthy.
        state.pennants.unshift({
          orderId,
          doctorId,
          tipImg: pictureOf('pennant', tipName),
          tipName,
          patientName: `${patient.nickName.slice(0, 1)}${patient.sex ? '女士' : '先生'}`,
          time: formateDate(Date.now()),
          tipRemark,
        })
        const card = { ...withMeta('MsgH5', { tipInfo: tipName }), orderId }
        // The patient's card goes in before the doctor's thanks, which answer it.
        clinic.conversations.hear({ doctorId, patientId }, card)
        clinic.conversations.say(
          { doctorId, patientId },
          { msgType: 'MsgText', msgDesc: '收到您的锦旗了，谢谢您的信任。祝您身体健康！' },
        )
      },
    )
    // Success means that the payment was set up; the pennant isn't stored until the callback runs.
    return { success: true, payInfo, orderId, patientId }
  })
})
