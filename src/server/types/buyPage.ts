import type { PatientRecord } from '@/store/patient'
import type { Amount, BuyConsultPageInfo, ConsultPayRequest } from './consult'
import type { RecentEvent } from './doctorProfile'

/** What a doctor's consultations by text and by phone cost, for the page that sells both side by side. */
export interface BuyPageInfo extends BuyConsultPageInfo {
  /** whether the doctor can be consulted by text, and by phone */
  consultStatus: boolean
  phoneStatus: boolean
  /** what a consultation costs elsewhere */
  chargeVirtualPrice?: Amount
  chargePhoneVirtualPrice?: Amount
  /** marks beside the names of the services */
  orderTypePriceList?: { orderType: string; actIcon: string }[]
  /** where `organName` is only part of the hospital's name */
  organAllName?: string

  /** hours after which a volunteer's consultation ends, unless the patient has begun it */
  volunteerExpire?: number
  /** The doctor is away for a while, and until when. */
  unWork?: boolean
  unWorkTime?: string

  defaultPatient?: Pick<PatientRecord, 'patientId' | 'nickName' | 'sexStr' | 'ageStr'> | null
  /** the account has a phone number */
  bindingPhone: boolean
  /** variants of the page: a picture at its head, and the patient chosen before the payment */
  greyInfo?: { greyP144?: boolean; greyP126?: boolean }

  /** 1: shown */
  showRollEvent?: number
  recentEventContent?: RecentEvent[]
  /** only during the festival: how many may still buy at its price, and what it takes off */
  pasteConsultPayPage?: { activityNum: number; discountMoney: Amount }
}

type Origin = 'trackId' | 'payConsultResultUrl' | 'payConsultResultReferrer'

/** The page's order. During the festival nobody asks where the patient came from. */
export interface BuyPageOrder
  extends
    Omit<ConsultPayRequest, Origin | 'consultProcess' | 'enterFrom' | 'sourceOrderId' | 'activityId'>,
    Partial<Pick<ConsultPayRequest, Origin>> {
  /** of the triage that led to the doctor */
  triageMsgId: string
  triageDoctorId: string
  /** of a campaign that has its own prices */
  activityId?: string
  /** Only the buy sheet opens for orders of a partner's shop. */
  sourceOrderId?: undefined
}
