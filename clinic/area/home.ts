/*
 * Answers the home page's requests for what surrounds the doctor lists: quick entries,
 * departments, coupon banners, advised goods, studios and a hospital's own page. Lists and counts
 * are derived from the shared clinic state and the imported catalogues on request, while the quick
 * entries and frequent diseases are built once on loading. Some answers depend on the visitor, who
 * may be absent, so the helpers for coupons and guidance have a result for that case. The handlers
 * here read state without changing it.
 */
import { buildAddress } from '@/runtime/address'
import { homeApi } from '@/server/endpoints/home'
import type { CouponBanner, FamousDoctorCategory, QuickEntry, UnpaidGuidance } from '@/server/types/home'
import type { DepartmentNode } from '@/store/search'
import { area, type State } from '../clinic.ts'
import { couponsOf, offeredFor } from '../coupons/coupon.ts'
import { briefOf, listItem } from '../doctors/cards.ts'
import { departmentTree, diseaseNames, diseaseTree, fieldNames } from '../doctors/departments.ts'
import { doctorOf, hasStudioHours, honours, hospitalOf, portrait, type Doctor } from '../doctors/doctor.ts'
import { findDoctors, placeOf } from '../doctors/search.ts'
import { hotWords } from '../doctors/words.ts'
import type { Account } from '../people/accounts.ts'
import { figureOf, pictureOf } from '../pictures/addresses.ts'
import { advisedGoods, goodsNamed } from '../shop/goods.ts'
import { guidanceOf } from '../shop/guidance.ts'

/**
 * Merges a field into the State interface declared elsewhere, so state.unpaidGuidance type-checks.
 * This adds a type only; the value comes from the seed below.
 */
declare module '../clinic.ts' {
  interface State {
    /** what the home page shows otherwise than usual of what a doctor has advised, by `personId` */
    // @force what a doctor has advised 林淑芬 to buy stands at the home page's top: {"unpaidGuidance": {"10001": {"showType": 1}}}
    unpaidGuidance: Record<string, Partial<UnpaidGuidance>>
  }
}

/** What the home page's strips have room for, beside the way to all others. */
const FEW = 9

/**
 * Shared by quick entries and hot words, so both lead to the same search page and differ only in
 * their query.
 */
const search = (query: Record<string, string>) => buildAddress('/pages/home/search/search', query)

/**
 * Extra fields are spread last and replace the defaults, which is how an entry turns needTicket on
 * or sets a type.
 */
const entry = (functionName: string, pagePath: string, more?: Partial<QuickEntry>): QuickEntry => ({
  functionName,
  pagePath,
  iconUrl: pictureOf('banner', functionName, 330, 150),
  needTicket: false,
  type: '',
  ...more,
})
const quickEntries = [
  entry('极速问诊', '', { type: 'quickOrder', needTicket: true, iconTag: '免费' }),
  entry('专家问诊', search({ departmentId: '-1', sensorType: 'INQUIRY' })),
  entry('按方开药', '/pages/order/prescription/prescription'),
  entry('预约挂号', search({ departmentId: '-1', sensorType: 'APPOINTMENT', fastFilterLabel: '22' })),
]

/**
 * Cuts a strip to FEW. Counts shown beside it must come from the full list, as in indexData, not
 * from this result.
 */
const items = (nodes: DepartmentNode[]) => nodes.slice(0, FEW).map(({ it }) => it)

const frequent = ['失眠', '咳嗽', '月经不调', '慢性胃炎', '湿疹', '颈椎病', '小儿积食', '脱发', '不孕症']
/**
 * The result follows the order of the tree, not that of the names above. A name the tree doesn't
 * hold simply drops out, and a department without leaves adds nothing.
 */
const frequentDiseases = diseaseTree
  .flatMap(({ leaf = [] }) => leaf)
  .filter(({ it }) => frequent.includes(it.depLabel))

/** The coupons that wait to be used, or the gift for whoever has never had one. */
function couponBanners(state: State, visitor?: Account): CouponBanner[] {
  // There are three outcomes. Usable coupons give a banner with their number; a visitor who has
  // coupons but none usable gets no banner; a visitor without coupons, or nobody signed in, gets
  // the gift. The check for usable ones must come first, or their owners would end at the empty
  // list.
  const look = { bgImage: pictureOf('ground', '问诊礼'), bannerIconURL: pictureOf('sign', '问诊礼') }
  const usable = visitor ? offeredFor(state, visitor, 'charge') : []
  if (usable.length)
    return [
      {
        ...look,
        ticketContent: `您有 <b>${usable.length}张</b> 问诊券待使用`,
        ticketButtonContent: '去查看',
        jumpPath: '/pages/personal/couponList',
      },
    ]
  if (visitor && couponsOf(state, visitor).length) return []
  return [
    {
      ...look,
      ticketContent: '新人礼包，问诊立减 <b>20元</b>',
      ticketButtonContent: '去领取',
      jumpPath: '/pages/personal/getCoupon',
    },
  ]
}

/** What a doctor has advised and the patient hasn't bought stands among the mall's goods; else there is the way to all of it. */
function guidanceFor(state: State, visitor?: Account): UnpaidGuidance {
  // The showType is 2 if an order with status 0 exists, 0 if there are orders but none with that
  // status, and -1 if there are none or no visitor. Only the first case fills the other fields;
  // they are empty strings otherwise.
  const orders = visitor ? guidanceOf(state, visitor) : []
  const order = orders.find(({ orderStatus }) => Number(orderStatus) === 0)
  return {
    showType: order ? 2 : orders.length ? 0 : -1,
    guidanceId: order?.guidanceId ?? '',
    sendTime: order?.orderTime ?? '',
    patientId: order?.patientId ?? '',
    doctorId: order?.doctorId ?? '',
    doctorName: order?.doctorName ?? '',
    doctorHeadUrl: order ? portrait(doctorOf(state, order.doctorId)) : '',
  }
}

/**
 * Relies on honours running from highest to lowest. Positions 0, 1, 2 and 3 give doctorType 1, 1,
 * 2 and 3, and the first two also get the taller picture, 312 instead of 148.
 */
const categories = (state: State): FamousDoctorCategory[] =>
  honours.map((honour, at) => ({
    // The two highest share the carousel.
    doctorType: Math.max(1, at),
    query: JSON.stringify({ query: honour }),
    imageURL: pictureOf('banner', honour, 343, at < 2 ? 312 : 148),
    number: Object.values(state.doctors).filter(doctor => doctor.honour === honour).length,
  }))

/**
 * Source of both studio lists below, so they hold the same doctors in the same order.
 */
const withStudio = (state: State): Doctor[] => findDoctors(state).filter(({ studio }) => studio)

/**
 * The role is set after the spread, so it holds even if the doctor object has a field of that
 * name. The department shown is the first of the doctor's fields.
 */
const studioCard = (doctor: Doctor) => ({
  doctorId: doctor.doctorId,
  doctorName: doctor.name,
  doctorImgUrl: figureOf({ ...doctor, role: 'doctor' }),
  doctorDepartment: doctor.fields[0],
  feature: doctor.honour,
})

/** What the home page shows around its doctors. */
export default area(clinic => {
  // Starts empty, so getLatestUnpaidOrder shows what guidanceFor works out until an entry is set.
  clinic.seed('unpaidGuidance', () => ({}))
  clinic.seed('placements', () => ({
    e725258c0008402895b1a26d48c9d393: [{ title_img: '', doc_unit: '' }],
    '03bd59127ba448c0bc1b6c3c24ead678': [
      { show: true, imgTitle: pictureOf('heading', '名医工作室'), desc: '名医领衔，团队守护' },
    ],
  }))

  // The strips show at most nine items, but their numbers count the full lists of fields and
  // diseases. The hospital number counts just those graded 三甲.
  clinic.get(homeApi.indexData, ({ state }) => ({
    department: { items: items(departmentTree), number: fieldNames.length },
    disease: { items: items(frequentDiseases), number: diseaseNames.length },
    organ: {
      items: [
        { depId: '3', depLabel: '全国&百强医院榜' },
        { depId: '1', depLabel: '中医院专科&影响力榜' },
      ],
      number: Object.values(state.hospitals).filter(({ grade }) => grade === '三甲').length,
    },
    doctorTotalNumber: Object.keys(state.doctors).length,
    famousDoctors: categories(state),
  }))

  clinic.get(homeApi.getVideoServiceInfo, ({ state }) => {
    // A doctor counts when online and priced for video; a missing or zero price leaves the doctor
    // out.
    const online = Object.values(state.doctors).filter(({ isOnline, prices }) => isOnline && prices.video)
    return {
      showVideoService: true,
      openVideoDoctorDesc: [`${online.length}位`, '医生在线，面对面问诊'],
      videoGifUrl: pictureOf('cover', '视频问诊', 200, 200),
    }
  })

  clinic.get(homeApi.getIndexQuickEntry, () => ({ items1: quickEntries }))
  clinic.get(homeApi.entryGrey, () => ({ hit: false }))
  clinic.get(homeApi.clickGuidance, () => undefined)
  // The goods are fixed; only the doctor's name and portrait follow the query.
  clinic.get(homeApi.getCommodity, ({ query, state }) => {
    const doctor = doctorOf(state, query.doctorId)
    const { title, name } = goodsNamed('黄芪枸杞茶')
    return {
      commodity: {
        title,
        detailUrl: pictureOf('goods', name, 560, 560),
        doctorName: doctor.name,
        doctorHeadUrl: portrait(doctor),
        commodityHeatValue: 98,
      },
    }
  })

  clinic.post(homeApi.getHotSearchKey, () => ({
    hotSearchKeyList: hotWords.map(keyWord => ({ keyWord, pagePath: search({ keyword: keyWord }) })),
  }))

  // The stored entry is spread last and wins field by field: {showType: 1} changes that one field
  // and leaves the derived doctor and order in place. Without an entry for the visitor, nothing is
  // overridden.
  clinic.get(homeApi.getLatestUnpaidOrder, ({ state, visitor }) => ({
    unpaidGuidanceOrderInfo: {
      ...guidanceFor(state, visitor),
      ...state.unpaidGuidance[visitor?.personId ?? ''],
    },
    commodityList: advisedGoods(state),
  }))
  clinic.get(homeApi.getBannerConfig, ({ state, visitor }) => ({
    bannerInfoList: couponBanners(state, visitor),
  }))

  clinic.get(homeApi.getFamousDoctorList, ({ state }) => withStudio(state).map(studioCard))
  // Extends the card of the famous doctor list. A doctor without a charge price gets an empty
  // string, not the text "undefined".
  clinic.get(homeApi.getDoctorDetailList, ({ state }) =>
    withStudio(state).map(doctor => ({
      ...studioCard(doctor),
      doctorTitle: doctor.title,
      doctorOrgan: hospitalOf(state, doctor).name,
      consultPrice: String(doctor.prices.charge ?? ''),
    })),
  )

  clinic.post(homeApi.meetDoctorList, ({ body, state }) => {
    // Looks for doctors with studio hours, taking the place from the request. Nine matches are
    // shown in full with showMore false; with ten, nine are shown and showMore is true.
    const doctors = findDoctors(state, { tests: [hasStudioHours], here: placeOf(body.local) })
    return {
      result: doctors.slice(0, FEW).map(doctor => briefOf(state, doctor)),
      showMore: doctors.length > FEW,
    }
  })

  clinic.get(homeApi.cloudOrganIndex, ({ header, state }) => {
    // An unknown hospital id falls back to o27. Doctors are then filtered by the organId of the
    // hospital found, not by the header, so name, introduction, count and list agree in that case
    // too.
    const { organId, name, kind, city } = state.hospitals[header('cloud-organ-id')] ?? state.hospitals.o27
    const doctors = findDoctors(state, { tests: [doctor => doctor.organId === organId] })
    return {
      organName: name,
      organIntroduce: `${name}位于${city}，是一家${kind}，有${doctors.length}位医生在线上为您服务。`,
      doctorList: doctors.map(doctor => listItem(state, doctor)),
    }
  })
})
