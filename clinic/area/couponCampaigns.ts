/*
 * Shows what a coupon campaign offers and puts claimed coupons into state.coupons. A campaign is
 * found by its ticketSource, and a coupon's id is built from source, position and person, so the
 * pages that show a coupon and the code that gives it meet at the same entry. That entry is also
 * what stops a second claim. Some sources don't go through receive but are handed to gift helpers
 * of their own.
 */
import { codesOf } from '@/server/endpoint'
import { couponCampaignsApi } from '@/server/endpoints/couponCampaigns'
import { ONE_DAY_TIMESTAMP, formateDate } from '@/utils/time'
import { area, refuse, type State } from '../clinic.ts'
import { hindrance, isExpired, orderNames, type Coupon } from '../coupons/coupon.ts'
import { FOR_RELATIVES, herbGiftOf, receiveHerbGift, THANKS } from '../coupons/herbGift.ts'
import { receiveGift, STUDIO_GIFT } from '../coupons/studioGift.ts'
import { receiveVideoGift, VIDEO_GIFT, videoGiftTexts } from '../coupons/videoGift.ts'
import { checkAccess, isWeComCoupon } from '../coupons/weCom.ts'
import type { Account } from '../people/accounts.ts'

const { HAS_IT } = codesOf(couponCampaignsApi.getCoupon)

interface Campaign {
  name: string
  /**
   * Amounts are in yuan: off is deducted, floor is the order total needed, with 0 for no minimum,
   * and days runs from the claim. The position in this list becomes part of the coupon's id, so
   * reordering a campaign ties earlier claims to the wrong coupons; add new ones at the end.
   */
  coupons: (Pick<Coupon, 'name' | 'couponType' | 'floor' | 'orderTypes'> & { off: number; days: number })[]
}

declare module '../clinic.ts' {
  interface State {
    /** coupons for everybody who comes by a link or a scanned code, by its `ticketSource` */
    // @force the activity of a coupon is over: {"couponCampaigns": {"44": null}}
    couponCampaigns: Record<string, Campaign>
    /** texts and pictures of activities, by name */
    activityTexts: Record<string, object>
  }
}

/**
 * The second coupon of campaign 46 for person 10001 gets the id 46-1-10001. No random part may
 * enter, since the id has to come out the same at each request.
 */
const idOf = ({ personId }: Account, source: string, index: number) => `${source}-${index}-${personId}`

function statusOf(state: State, id: string): string {
  const coupon = state.coupons[id]
  if (!coupon) return 'NOT_RECEIVED'
  // USED covers every hindrance that is reported, not just a coupon that was spent. The question
  // is put for the coupon's own first order type, so that the kind of order is not what stands in
  // the way.
  return hindrance(coupon, { orderType: coupon.orderTypes[0] }) ? 'USED' : 'AVAILABLE'
}

const kinds: Partial<Record<number, string>> = { 1: '诊券', 2: '药券', 3: '商城券', 4: '预约券' }

/** Everybody may claim the coupons of a campaign once. */
export default area(clinic => {
  // Number keys become text in an object, so 46 is found by the ticketSource '46'. The three seeds
  // of this state use different keys and do not overlap.
  clinic.seed('couponCampaigns', () => ({
    46: {
      name: '新人礼包',
      coupons: [
        {
          name: '新人图文问诊券',
          couponType: 1,
          off: 20,
          floor: 50,
          days: 30,
          orderTypes: ['charge', 'chargePhone'],
        },
        { name: '新人购药券', couponType: 2, off: 30, floor: 200, days: 30, orderTypes: ['herbOrder'] },
        {
          name: '新人预约券',
          couponType: 4,
          off: 10,
          floor: 0,
          days: 15,
          orderTypes: ['meet'],
        },
      ],
    },
    49: {
      name: '门诊赠券',
      coupons: [
        {
          name: '门诊关怀券',
          couponType: 1,
          off: 10,
          floor: 0,
          days: 7,
          orderTypes: ['charge', 'chargePhone'],
        },
      ],
    },
  }))
  // What doctors give in a conversation.
  clinic.seed('couponCampaigns', () => ({
    40: {
      name: '亲友问诊券',
      coupons: [
        {
          name: '亲友图文问诊券',
          couponType: 1,
          off: 30,
          floor: 0,
          days: 30,
          orderTypes: ['charge', 'chargePhone'],
        },
      ],
    },
    41: {
      name: '膏方大额券',
      coupons: [
        { name: '膏方大额券', couponType: 2, off: 500, floor: 3000, days: 60, orderTypes: ['herbOrder'] },
      ],
    },
    50: {
      name: '购药大额券',
      coupons: [
        { name: '购药大额券', couponType: 2, off: 200, floor: 1500, days: 30, orderTypes: ['herbOrder'] },
      ],
    },
  }))
  // What the older purchase page of medicine gives away.
  clinic.seed('couponCampaigns', () => ({
    48: {
      name: '膏方节礼包',
      coupons: [
        { name: '购药券', couponType: 2, off: 8, floor: 100, days: 15, orderTypes: ['herbOrder'] },
        { name: '膏方券', couponType: 2, off: 60, floor: 600, days: 30, orderTypes: ['herbOrder'] },
      ],
    },
  }))
  // @force a scanned code gives away a coupon: pages/personal/receiveCoupons?scene=coupon
  clinic.seed('qrCodes', () => ({ coupon: 'ticketSource=49&access=poster&unionKey=' }))

  clinic.get(couponCampaignsApi.campaignCoupons, ({ account, query, state }) => {
    const { ticketSource = '' } = query
    // A campaign that is unknown or set to null gives an empty name and list here, while claiming
    // from it is refused.
    const { name: actName = '', coupons = [] } = state.couponCampaigns[ticketSource] ?? {}
    return {
      actName,
      couponVOList: coupons.map(({ name, couponType, off, floor, days }, index) => ({
        ticketCategory: couponType,
        ticketCategoryLabel: kinds[couponType] ?? '',
        ticketName: name,
        amount: off,
        floorAmount: floor,
        validDaysAfterReceive: days,
        couponAvailableStatus: statusOf(state, idOf(account, ticketSource, index)),
      })),
    }
  })

  /** Gives the patient what they don't have yet: all coupons of a campaign, or one. */
  function receive(account: Account, source: string, id?: string): string[] {
    const { state } = clinic
    // A campaign that is over may be null in state; it is refused like one that was never there,
    // before anything is written.
    const { coupons } = state.couponCampaigns[source] ?? refuse(40019, '活动已结束')
    // Ids are given before the filter, while index is still the place in the campaign. Filtering
    // first would shift them: with 46-0 already held, the second coupon would come out as 46-0
    // again. The field days is dropped in favour of until, the date counted from now.
    const received = coupons
      .map(({ days, ...coupon }, index) => ({
        ...coupon,
        couponId: idOf(account, source, index),
        personId: account.personId,
        group: 'common' as const,
        until: formateDate(Date.now() + days * ONE_DAY_TIMESTAMP),
      }))
      .filter(({ couponId }) => !state.coupons[couponId] && (!id || id === couponId))
    for (const coupon of received) state.coupons[coupon.couponId] = coupon
    // Only newly given ids are returned, in campaign order. An empty list means that there was
    // nothing left to give, or that the id asked for is not in this campaign.
    return received.map(({ couponId }) => couponId)
  }

  clinic.post(couponCampaignsApi.getCoupon, ({ account, body }) => {
    const { doctorId = '' } = body
    // Made text because it is compared with text constants and becomes part of the coupon ids.
    const ticketSource = String(body.ticketSource)
    if (ticketSource === FOR_RELATIVES) {
      return receiveHerbGift(clinic.state, account, ticketSource, doctorId)
    }
    const isWeCom = isWeComCoupon(ticketSource)
    // Access is checked before receive, which writes to state at once and takes nothing back.
    if (isWeCom) checkAccess(clinic.settings, account, ticketSource, body.access)
    // All missing coupons of the campaign are given, but the answer describes the first new one
    // only. A newcomer to campaign 46 gets three and reads about the consultation coupon; a
    // patient who has all three gets no id and is refused with HAS_IT.
    const [couponId] = receive(account, ticketSource)
    const coupon = clinic.state.coupons[couponId ?? '']
    if (!coupon) return refuse(HAS_IT, '您已领取过该优惠券')
    const { name: couponName, until: expireTime } = coupon
    const reminder = '已放入“我的-优惠券”，付款时可抵扣'
    return { couponName, expireTime, reminder, tipMsg: `有效期至${expireTime}` }
  })

  clinic.get(couponCampaignsApi.doctorRightFriendTicketPage, ({ query, state }) =>
    herbGiftOf(state, query.doctorId),
  )
  clinic.get(couponCampaignsApi.relativesVIPCoupon, ({ query, state }) => herbGiftOf(state, query.doctorId))

  clinic.get(couponCampaignsApi.familyCouponReceivePage, ({ account, query, state }) => {
    const { ticketSource = '' } = query
    // This page presents one coupon, the first of its campaign, and the 0 in the id below has to
    // match that place.
    const coupon = state.couponCampaigns[ticketSource]?.coupons[0] ?? refuse(40019, '活动已结束')
    const received = state.coupons[idOf(account, ticketSource, 0)]
    const use = coupon.orderTypes.map(type => orderNames[type] ?? type).join('、')
    // A floor of 0 reads as no minimum. The field expired stays undefined until the coupon has
    // been claimed, so it tells nothing about a coupon not yet received.
    return {
      ticketTitle: `医生送您${state.couponCampaigns[ticketSource]?.name}`,
      ticketName: coupon.name,
      ticketTip: coupon.floor ? `满${coupon.floor}元可用` : '无门槛',
      ticketDiscount: String(coupon.off),
      familyCouponType: 0 as const,
      expired: received && isExpired(received),
      ruleDescription: [
        `本券可用于您和家人的${use}`,
        `领取后${coupon.days}天内有效，过期作废`,
        '每人限领一张，不可兑换现金',
      ],
    }
  })

  clinic.get(couponCampaignsApi.getCouponInfo, ({ account, query, state }) => {
    const { ticketSource = '' } = query
    const { coupons = [] } = state.couponCampaigns[ticketSource] ?? {}
    return coupons.map(({ name, off, floor, days, orderTypes }, index) => {
      // This is the same id that receive compares with, so a client can send it back as sourceId
      // to save618Coupon and claim just this coupon.
      const couponId = idOf(account, ticketSource, index)
      // hasReceive looks only for the entry, so a coupon that was spent or has expired still
      // counts as received.
      return {
        couponId,
        couponName: name,
        couponPrice: off,
        couponPriceText: String(off),
        couponFullAmountsLabel: floor ? `满${floor}元可用` : '无门槛',
        couponTimeRangeLabel: `领取后${days}天内有效`,
        couponUseRangeLabel: `仅限${orderTypes.map(type => orderNames[type] ?? type).join('、')}使用`,
        hasReceive: state.coupons[couponId] ? (1 as const) : (0 as const),
      }
    })
  })
  clinic.seed('activityTexts', () => ({ DoctorVideoIce: videoGiftTexts }))
  clinic.get(couponCampaignsApi.getActivityInfo, ({ query, state }) => {
    const texts = state.activityTexts[query.act ?? '']
    // The texts travel as a JSON string inside the answer, and an unknown activity gives an empty
    // one instead of a refusal.
    return texts ? JSON.stringify(texts) : ''
  })
  clinic.get(couponCampaignsApi.save618Coupon, ({ account, query }) => {
    // What sourceId means depends on the source: the gift helpers get it as it is, while for a
    // campaign it is the id of one coupon, and leaving it out claims all.
    const { ticketSource = '', sourceId = '' } = query
    if (ticketSource === STUDIO_GIFT) receiveGift(clinic.state, account, sourceId)
    else if (ticketSource === VIDEO_GIFT) receiveVideoGift(clinic.state, account, sourceId)
    else if (ticketSource === THANKS) return receiveHerbGift(clinic.state, account, ticketSource, sourceId)
    else receive(account, ticketSource, sourceId)
    return {}
  })
})
