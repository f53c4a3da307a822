import { IMAGE_BASE_URL, KUN_MING } from '@/app/constants'
import { globalData } from '@/app/globalData'
import { consultOrdersApi } from '@/server/endpoints/consultOrders'
import { couponsApi } from '@/server/endpoints/coupons'
import { doctorProfilesApi } from '@/server/endpoints/doctorProfiles'
import { doctorsApi } from '@/server/endpoints/doctors'
import { patientsApi } from '@/server/endpoints/patients'
import { reservationsApi } from '@/server/endpoints/reservations'
import { http } from '@/server/http'
import type { ConsultType } from '@/server/types/consult'
import type { CouponGroup } from '@/server/types/coupon'
import type { ConsultStatusDetail } from '@/server/types/order'
import type { StudioMembers } from '@/server/types/studio'
import type { PatientRecord } from '@/store/patient'
import { consultOffer, videoOffer, type Offer } from './offer'
import type { SheetSettings } from './props'
import type { Purchase } from './purchase'

/** A row of the patient picker. */
export type PatientEntry = Pick<PatientRecord, 'patientId' | 'nickName' | 'headUrl'> & Partial<PatientRecord>

export const NEW_PATIENT: PatientEntry = {
  patientId: 'new',
  nickName: '新患者问诊',
  profileType: 1,
  headUrl: `${IMAGE_BASE_URL}/20231120/96b7e589a7fe82204499814d682f0ce1_image!126!126`,
}

export const enterFromOf = ({ isKunming, enterFrom }: SheetSettings): string =>
  isKunming ? KUN_MING : enterFrom

/** Whom the account buys for. */
export async function askPatients({ doctorId }: SheetSettings) {
  const reply = await http.get(patientsApi.getAllPatientList, { doctorId, type: 2 })
  const { patientList = [], personId } = reply
  const unnamed = patientList.find(({ profileType }) => profileType !== 1)
  return {
    patients: [NEW_PATIENT, ...patientList] as PatientEntry[],
    personId,
    /** The clinic knows nobody yet, or only that there is somebody. */
    isNewPatient: !patientList.length || (patientList.length === 1 && Boolean(unnamed)),
    unnamedPatientId: unnamed?.patientId ?? '',
  }
}

/** What the consultation costs; without a coupon's id the clinic proposes one. */
export async function askOffer(sheet: SheetSettings, couponId = ''): Promise<Offer> {
  const { doctorId, serviceType } = sheet
  if (serviceType === 'video') {
    const [doctor, info] = await Promise.all([
      http.get(consultOrdersApi.getDoctorInfo, { doctorId }),
      http.get(consultOrdersApi.getVideoOrderBuyInfo, {
        showCoupon: true,
        doctorId,
        couponId,
        act: globalData.act,
      }),
    ])
    return videoOffer(doctor, info, doctorId)
  }
  const info = await http.get(consultOrdersApi.getBuyConsultPageInfo, {
    doctorId,
    couponId,
    defaultCharge: serviceType === 'charge',
    enterFrom: enterFromOf(sheet),
    sourceOrderId: sheet.taoBaoOrderId,
  })
  const offer = consultOffer(info, serviceType, doctorId)
  const isStudio = serviceType === 'charge' && info.famousDoctor
  return isStudio ? { ...offer, studio: await askStudioMembers(doctorId) } : offer
}

const nobody: StudioMembers = { showTeamInfo: false, studioMemberList: [] }

/** The sale goes on without them. */
const askStudioMembers = (doctorId: string): Promise<StudioMembers> =>
  http.get(doctorProfilesApi.getStudioMembersInfo, { doctorId }).catch(() => nobody)

/** What the patient has with the doctor already. */
export function askStatus({ occasion, buyer }: Purchase): Promise<ConsultStatusDetail> {
  const { doctorId, serviceType: orderType } = occasion.sheet
  const { patientId } = buyer
  return http.get(reservationsApi.getDPConsultStatusDetail, { patientId, doctorId, orderType })
}

/** Rejects with the reason when the clinic doesn't sell this to the patient. */
export async function askSale({ occasion, buyer }: Purchase): Promise<void> {
  const { doctorId, serviceType: type, isKunming } = occasion.sheet
  const { patientId, preBind } = buyer
  const enterFrom = isKunming ? KUN_MING : undefined
  await (type === 'video'
    ? http.get(consultOrdersApi.canBuyVideoOrder, { patientId, doctorId })
    : http.get(consultOrdersApi.canBuyInquiry, {
        doctorId,
        bindPatientId: patientId,
        preBind,
        type,
        enterFrom,
      }))
}

/**
 * Whom the clinic has put on record without a name, for a consultation that is under way: a lost answer keeps that from
 * the patient. Empty when there is nobody.
 */
export async function findNameless(doctorId: string, orderType: string): Promise<string> {
  const [{ patientList = [] }, records] = await Promise.all([
    http.get(patientsApi.getAllPatientList, { doctorId, type: 2 }),
    http.get(reservationsApi.getDPConsultStatus, { doctorId, orderType }),
  ])
  const isNameless = (id: string) =>
    patientList.some(patient => patient.patientId === id && !patient.nickName)
  const found = records.find(({ patientId, status }) => status === 'consulting' && isNameless(patientId))
  return found?.patientId ?? ''
}

/** The coupons from which the patient chooses. */
export const askCoupons = (offer: Offer, orderType: ConsultType): Promise<CouponGroup[]> =>
  http.post(couponsApi.buyGetCouponListV3, {
    orderType,
    doctorId: offer.doctorId,
    orderPrice: offer.originalPrice,
    couponIds: [offer.couponId],
    ifVolunteer: offer.volunteer ? 1 : 0,
  })

/** The doctor's kinds of service, for events. */
export const askServiceTypes = ({ doctorId }: SheetSettings): Promise<string[]> =>
  http.get(doctorsApi.doctorServiceTypes, { doctorId }, { awaited: true }).then(
    ({ serviceTypeList }) => serviceTypeList,
    () => [],
  )
