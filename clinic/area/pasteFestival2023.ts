import { pasteFestival2023Api } from '@/server/endpoints/pasteFestival2023'
import { ONE_DAY_TIMESTAMP, formateDate } from '@/utils/time'
import { area, refuse, type State } from '../clinic.ts'
import { briefOf } from '../doctors/cards.ts'
import { departmentTree } from '../doctors/departments.ts'
import { priceOf, type Doctor } from '../doctors/doctor.ts'
import { servicePrice } from '../doctors/onSale.ts'
import { findDoctors, pageOf } from '../doctors/search.ts'
import type { Account } from '../people/accounts.ts'
import { pictureOf } from '../pictures/addresses.ts'

declare module '../clinic.ts' {
  interface State {
    /** `hasTriage`: a doctor at WeChat helps patients to find the right one */
    // @force the season of herbal pastes of 2023 is over: {"pasteFestival2023": {"isOver": true}}, then pages/active/gaofang
    // @force its doctor at WeChat, whom pages/active/addWechat shows, is away: {"pasteFestival2023": {"hasTriage": false}}
    pasteFestival2023: { isOver: boolean; hasTriage: boolean }
  }
}

/** Under this number the app names the festival when a patient buys. */
const CAMPAIGN = '96'
const DAYS = 60

/** What everybody gets: yuan off an order of so many. */
const gifts = [
  { name: '膏方抵扣券', off: 50, floor: 500 },
  { name: '膏方抵扣券', off: 100, floor: 1000 },
  { name: '膏方抵扣券', off: 200, floor: 2000 },
]
const idOf = ({ personId }: Account, number: number) => `paste23-${personId}-${number}`

const takesPart = (doctor: Doctor) => (priceOf(doctor, 'charge') ?? 0) > 0
const doctorsOf = (state: State, department: string) => findDoctors(state, { department, tests: [takesPart] })

/** The season of herbal pastes of 2023: consultations cost less, and everybody gets coupons. */
export default area(clinic => {
  clinic.seed('pasteFestival2023', () => ({ isOver: false, hasTriage: true }))
  clinic.seed('campaignDiscounts', () => ({ [CAMPAIGN]: 0.2 }))

  clinic.get(pasteFestival2023Api.getPopularDoctor, ({ state }) => {
    const { isOver, hasTriage } = state.pasteFestival2023
    if (isOver) refuse(40019, '活动已结束')
    const department = departmentTree
      .filter(({ it }) => doctorsOf(state, it.depId).length)
      .map(({ it }) => ({ key: it.depId, value: it.depLabel }))
    return { showWeComPasteTriage: hasTriage, department }
  })

  clinic.post(pasteFestival2023Api.getDoctorList, ({ body, state }) => {
    const { creamNo, pageNum: pageNo, pageSize } = body
    const { result, totalNum } = pageOf(doctorsOf(state, creamNo), { pageNo, pageSize })
    return {
      totalNum,
      result: result.map(doctor => ({
        ...briefOf(state, doctor),
        label: doctor.pasteCoupon ? '膏方专家' : doctor.labels[0]?.labelName,
        salePrice: servicePrice(state, doctor.doctorId, 'charge', CAMPAIGN) ?? '',
        originPrice: priceOf(doctor, 'charge') ?? '',
      })),
    }
  })

  clinic.get(pasteFestival2023Api.queryActivityRights, ({ visitor, state }) => {
    const isReceived = Boolean(visitor && state.coupons[idOf(visitor, 0)])
    const rights = gifts.map(({ name, off, floor }) => ({
      rightImg: pictureOf('ticket', `¥${off}·满${floor}元可用·${name}`),
    }))
    return { status: isReceived ? 1 : 0, showDialog: !isReceived && !state.pasteFestival2023.isOver, rights }
  })

  clinic.post(pasteFestival2023Api.sendActivityRights, ({ account, state }) => {
    if (state.pasteFestival2023.isOver) refuse(40019, '活动已结束')
    gifts.forEach((gift, number) => {
      const couponId = idOf(account, number)
      state.coupons[couponId] ??= {
        ...gift,
        couponId,
        personId: account.personId,
        couponType: 2,
        group: 'gaofang',
        orderTypes: ['herbOrder'],
        until: formateDate(Date.now() + DAYS * ONE_DAY_TIMESTAMP),
      }
    })
  })
})
