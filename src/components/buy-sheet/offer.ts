import type {
  Amount,
  BuyConsultPageInfo,
  ConsultDoctor,
  ConsultType,
  TicketStatus,
  VideoDoctor,
  VideoOrderBuyInfo,
} from '@/server/types/consult'
import type { StudioMembers } from '@/server/types/studio'
import { couponNum } from './buyServiceConstants'

/** A doctor's consultation with its price. */
export interface Offer extends ConsultDoctor {
  doctorId: string
  headerUrl?: string
  /** after the coupon */
  finalPrice: Amount
  originalPrice: Amount
  /** whether the patient sees a row for coupons: its name and what it says */
  showCoupon: boolean
  couponStatus: TicketStatus
  discountTitle?: string
  discount: string
  /** what the coupon takes off */
  couponPrice?: Amount
  couponId: string
  /** the doctor works for free */
  volunteer: boolean
  /** of a famous doctor who answers with a team */
  studio?: StudioMembers
  /** a variety of the consultation by text */
  changeType?: string
  /** only of a consultation by video */
  video?: VideoOrderBuyInfo
}

/** The clinic tells the prices of both kinds at once. */
export function consultOffer(
  info: BuyConsultPageInfo,
  type: Exclude<ConsultType, 'video'>,
  doctorId: string,
): Offer {
  const isText = type === 'charge'
  const couponStatus = isText ? info.chargeTicketStatus : info.chargePhoneTicketStatus
  const couponPrice = isText ? info.chargeTicketPrice : info.chargePhoneTicketPrice
  const volunteer = (isText ? info.consultVolunteer : info.phoneVolunteer) ?? false
  return {
    ...info,
    doctorId,
    finalPrice: isText ? info.consultFee : info.phoneFee,
    originalPrice: isText ? info.chargeOriginalOrderPrice : info.chargePhoneOriginalOrderPrice,
    showCoupon: couponStatus !== 0 && !volunteer,
    couponStatus,
    discountTitle: isText ? info.chargeTicketLabel : info.chargePhoneTicketLabel,
    discount: couponNum(couponStatus, couponPrice),
    couponPrice,
    couponId: (isText ? info.chargeTicketId : info.chargePhoneTicketId) ?? '',
    volunteer,
    changeType: isText ? info.changeType : undefined,
  }
}

export function videoOffer(doctor: VideoDoctor, info: VideoOrderBuyInfo, doctorId: string): Offer {
  const { couponStatus = 0, couponId = '', couponPrice, couponLabel } = info.reduce ?? {}
  const showCoupon = couponStatus !== 0 && !info.videoVolunteer
  return {
    ...doctor,
    doctorId,
    headerUrl: doctor.doctorHeadUrl,
    finalPrice: info.needPay,
    originalPrice: info.money,
    showCoupon,
    couponStatus,
    discountTitle: couponLabel,
    discount: couponNum(couponStatus, couponPrice),
    couponPrice,
    couponId: showCoupon ? couponId : '',
    volunteer: info.volunteer ?? false,
    // What comes with the price wins over the doctor's record.
    ...info,
    video: info,
  }
}

/** The amount beside the pay button. */
export const amountDue = ({ video, finalPrice }: Offer): Amount => video?.newProcessNeedPay ?? finalPrice
