/*
 * Serves the page on which a patient puts down a deposit on a herbal paste, and the check before
 * buying. The page can be seen without an account; a visitor's existing deposit changes its
 * status, its texts and the doctor it shows. Switches in `pasteDeposits` decide whether the offer
 * is over, whether doctors are to be had and whether a code is displayed. The page's pictures are
 * kept in the state under the name in `DEPOSITS`.
 */
import { codesOf } from '@/server/endpoint'
import { pasteDepositsApi } from '@/server/endpoints/pasteDeposits'
import type { DepositPictures } from '@/server/types/pasteFestival2023'
import { area, refuse } from '../clinic.ts'
import { briefOf } from '../doctors/cards.ts'
import { findDoctors } from '../doctors/search.ts'
import { checkDeposit, depositOf, tiers } from '../pasteFestival/deposits.ts'
import { patientsOf } from '../people/patients.ts'
import { pictureOf } from '../pictures/addresses.ts'

const { NO_DOCTOR } = codesOf(pasteDepositsApi.pasteReserveAndPay)

/** Under this name the app asks for the page's pictures, and buys. */
const DEPOSITS = 'PasteReserve202309'

const pictures: DepositPictures = {
  banner: ['', pictureOf('offer', '付定金·抵更多')],
  activitytitle: pictureOf('heading', '为您匹配的医生'),
  activityInter: pictureOf('notice', '怎样预订'),
  actRuleInfo: pictureOf('notice', '活动规则'),
  activityRule: pictureOf('notice', '活动说明'),
  gaofangList: [pictureOf('notice', '认识膏方')],
}

/** Whoever pays a deposit on a herbal paste gets more off its price. */
export default area(clinic => {
  clinic.seed('pasteDeposits', () => ({ isOver: false, hasDoctors: true, hasCode: false }))
  clinic.seed('activityTexts', () => ({ [DEPOSITS]: pictures }))
  clinic.seed('qrCodes', () => ({ deposit: `act=${DEPOSITS}&doctorId=coupon` }))

  clinic.get(pasteDepositsApi.pasteReserveAndPay, ({ query, visitor, state }) => {
    const { isOver, hasDoctors, hasCode } = state.pasteDeposits
    const deposit = depositOf(state, visitor)
    // The doctor of a deposit already paid goes before the one in the link. `||` rather than `??`
    // lets an empty id count as none.
    const wanted = deposit?.doctorId || query.doctorId
    // Refused only if nobody is named: a link or a deposit with a doctor still opens the page when
    // `hasDoctors` is false.
    if (!wanted && !hasDoctors) refuse(NO_DOCTOR, '暂无可预订的医生')
    // Whoever has a paste coupon can stand in; the first one found is used when no doctor is
    // wanted.
    const [first] = findDoctors(state, { tests: [({ pasteCoupon }) => Boolean(pasteCoupon)] })
    // A link may name somebody who no longer works here.
    const doctor = wanted ? state.doctors[wanted] : first
    // For a visitor without an account, `patientId` and the deposit's texts stay empty. An unknown
    // doctor leaves `doctorInfo` undefined rather than being replaced by `first`.
    return {
      customerTel: '4006000000',
      activityStatus: isOver ? '1' : '0',
      pastePay: { patientId: visitor && patientsOf(state, visitor)[0]?.patientId },
      doctorInfo: doctor && briefOf(state, doctor),
      qrUrl: hasCode ? pictureOf('code', '青禾中医公众号') : '',
      useDescText: deposit && '已放入“我的-优惠券”，购买膏方时抵扣',
      pasteReserve: {
        reserveStatus: deposit ? 1 : 0,
        rank: tiers,
        choice: 1,
        reserveUnderText: deposit ? String(deposit.off) : '',
        bottomMoney: tiers[1].activityPrice,
      },
    }
  })

  // Buying needs an account, whereas the page above makes do with a visitor.
  clinic.get(pasteDepositsApi.canBuyActiveOrder, ({ account, state }) => checkDeposit(state, account))
})
