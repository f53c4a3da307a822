import { consultOffer, type Offer } from '@/components/buy-sheet/offer'
import type { BuyPageInfo } from '@/server/types/buyPage'
import type { Amount, ConsultType } from '@/server/types/consult'
import { sentence } from '@/utils/text'

export type ServiceKind = Exclude<ConsultType, 'video'>

/** One of the consultations between which the patient chooses. */
export interface Service {
  kind: ServiceKind
  title: string
  offer: Offer
  /** yuan, before a coupon */
  price: Amount
  /** struck through beside the price; missing when it isn't higher */
  formerPrice?: Amount
  /** a mark beside the name */
  icon?: string
  /** what it brings, in two lines each */
  features: readonly string[]
  /** how many may still buy at the festival's price; missing when it isn't on */
  placesLeft?: number
}

const features = ['不限句数\n在线交流', '医生\n为您开方', '药材道地\n顺丰到家']

/** The consultations that the doctor offers on this page, at most one of each kind. */
export function servicesOf(info: BuyPageInfo, doctorId: string, isFestival = false): Service[] {
  const { pasteConsultPayPage: festival, orderTypePriceList = [] } = info

  function service(kind: ServiceKind, title: string, elsewhere?: Amount): Service {
    const offer = consultOffer(info, kind, doctorId)
    // The festival is for consultations by text.
    const isReduced = isFestival && kind === 'charge'
    const placesLeft = isReduced ? festival?.activityNum : undefined
    const price = isReduced ? offer.finalPrice : offer.originalPrice
    const formerPrice = isReduced ? placesLeft && offer.originalPrice : elsewhere
    return {
      kind,
      title,
      offer,
      price,
      formerPrice: Number(formerPrice) > Number(price) ? formerPrice : undefined,
      icon: orderTypePriceList.find(({ orderType }) => orderType === kind)?.actIcon,
      placesLeft,
      features: kind === 'charge' ? features : ['十分钟\n电话沟通', ...features],
    }
  }

  return [
    ...(info.consultStatus
      ? [service('charge', isFestival ? '膏方门诊' : '图文问诊', info.chargeVirtualPrice)]
      : []),
    ...(info.phoneStatus ? [service('chargePhone', '电话问诊', info.chargePhoneVirtualPrice)] : []),
    // Nobody pays a price that they can't see.
  ].filter(({ offer }) => offer.finalPrice != null && offer.finalPrice !== '')
}

/** What the patient should know before buying. */
export function noticesOf({ kind, offer }: Service, info: BuyPageInfo): string[] {
  const { volunteerExpire, unWork, unWorkTime } = info
  const isPhone = kind === 'chargePhone'
  return [
    '互联网诊疗仅适用常见病、慢性病复诊患者，急重症患者、首诊患者请前往实体医疗机构就诊。',
    '复诊时必须提供包含诊断的实体医疗机构的病历资料，针对同诊断复诊。',
    offer.volunteer &&
      sentence`若您在购买义诊服务后${volunteerExpire}小时内未向医生发起对话，义诊将自动结束，并将费用将退款至您的付款账户。`,
    unWork
      ? `医生${unWorkTime ?? '休息'}期间无法立即回复，请您耐心等待，超12小时(非工作时间不计入)未回复您可选择继续等待或联系客服。`
      : '医生将在12小时(非工作时间不计入)内回复您，逾期未回复您可选择继续等待或联系客服。',
    isPhone ? '医生将与您通过电话、图片、文字进行交流。' : '医生将与您通过图片、文字进行交流。',
    isPhone && '单次电话沟通时长上限为10分钟，超时将自动挂断；通话将会被录音。',
    isPhone && '请注意接听天津、杭州、上海的来电。因第三方限制，新疆、西藏区域暂时无法接通。',
    '医生将根据患者实际情况辨证开方、给出调理建议。',
    '购买成功后请如实填写问诊单并发送给医生，医生将按照接到问诊单先后顺序回复。',
    '问诊过程中请避免向医生咨询非患者本人的问题，否则医生有权提前结束咨询。',
    '本服务有效期：医生首次回复后48小时内有效。',
    '在线复诊过程中，若由于您无法提供实体医疗机构的诊断证明，或医生无法在线得出和您之前线下实体机构相同的诊断而无法为您开出处方和诊断的情况，将不会退还复诊费用。',
  ]
    .filter(notice => notice !== false)
    .filter(Boolean)
}
