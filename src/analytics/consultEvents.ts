import { getRouteInfo } from '@/app/routeInfo'
import { doctorsApi } from '@/server/endpoints/doctors'
import { http } from '@/server/http'
import type { DoctorRelation } from '@/server/types/doctorRelation'
import { CHAT_SERVICE_AB, SERVICE_TYPE } from './labels'
import { sensorTrack, trackUnlessFromMessage, type Properties } from './sensor'

type DoctorId = number | string
type DoctorProperties = Properties & { doctor_id: DoctorId }

const askRelation = (doctorId: DoctorId) => http.get(doctorsApi.pdRelation, { doctorId })
const askServices = (doctorId: DoctorId) => http.get(doctorsApi.doctorServiceTypes, { doctorId })

const relationOf = ({ scanQrcodeRelation, consultRelation }: DoctorRelation) => ({
  doctor_patient_relationship: scanQrcodeRelation,
  doctor_patient_consult_relationship: consultRelation,
})
const scoredRelationOf = (relation: DoctorRelation) => ({
  doctor_recommend_score: relation.doctorRecommendScore || 0,
  ...relationOf(relation),
})

/** The doctor's place in the ranking of popularity, as events carry it. */
export const popularityOf = ({ ifPopularDoctor, popularDoctorDepartmentName }: DoctorRelation) => ({
  if_popular_doctor: ifPopularDoctor || false,
  popular_doctor_department_name: popularDoctorDepartmentName || '',
})

/** How the patient stands to the doctor, as events carry it. */
export const getDoctorPatientRelation = async (doctorId: DoctorId) =>
  scoredRelationOf(await askRelation(doctorId))

/** Events that need what the clinic knows about the doctor. Without its answer they aren't sent; nobody is told. */
function afterAsking<Args extends unknown[]>(send: (...args: Args) => Promise<void>) {
  return (...args: Args): Promise<void> => send(...args).catch(() => undefined)
}

export interface ConsultClick {
  /** a key of `SERVICE_TYPE` */
  type: number | string
  price?: number | string
  /** how long the consultation lasts */
  time?: number | string
  test_type?: string
  isNewPatient?: boolean
  videoMode?: string
  /** a variant of `GARY_SERVICES` */
  im_split_testing?: string
}

/** The patient tapped one of a doctor's services. */
export const trackServiceTap = afterAsking(async (doctorId: DoctorId, info: ConsultClick) => {
  const { zh_url } = getRouteInfo()
  const relation = await askRelation(doctorId)
  const { serviceTypeList, online } = await askServices(doctorId)
  const price = parseFloat(String(info.price))
  sensorTrack('click_consult', {
    click_consult_url: zh_url,
    consult_type_list: serviceTypeList,
    doctor_id: doctorId,
    price: Number.isNaN(price) ? '' : price,
    consult_time: info.time || '',
    click_consult_type: SERVICE_TYPE[info.type],
    ...scoredRelationOf(relation),
    test_type: info.test_type || '',
    if_new_consult_confirm_referrer: Boolean(info.isNewPatient),
    video_mode: info.videoMode || '',
    version: '新版',
    ...popularityOf(relation),
    if_online: online,
    im_split_testing: CHAT_SERVICE_AB[info.im_split_testing ?? ''] ?? '',
  })
})

/** A purchase page opens. With `needReffer` the event names this page and the one before. */
export const trackPurchasePage = afterAsking(
  async (event: string, { needReffer, ...properties }: DoctorProperties & { needReffer?: boolean }) => {
    const { zh_url, zh_referrer } = getRouteInfo()
    const way = needReffer ? { pages_pay_consult_referrer: zh_referrer, to_pay_consult_url: zh_url } : {}
    const { serviceTypeList } = await askServices(properties.doctor_id)
    const popularity =
      event === 'pages_pay_consult' ? popularityOf(await askRelation(properties.doctor_id)) : {}
    trackUnlessFromMessage(event, {
      ...properties,
      ...way,
      ...popularity,
      consult_type_list: serviceTypeList,
    })
  },
)

/** The patient pays, or is about to. */
export const trackPayment = afterAsking(async (event: string, properties: DoctorProperties) => {
  const { serviceTypeList, online } = await askServices(properties.doctor_id)
  const popularity =
    event === 'to_pay_consult'
      ? { ...popularityOf(await askRelation(properties.doctor_id)), if_online: online }
      : {}
  sensorTrack(event, { ...properties, ...popularity, consult_type_list: serviceTypeList })
})

/** The same for pages that a tracked message may have opened. */
export const trackPaymentUnlessFromMessage = afterAsking(
  async (event: string, properties: DoctorProperties) => {
    const { serviceTypeList } = await askServices(properties.doctor_id)
    trackUnlessFromMessage(event, { ...properties, consult_type_list: serviceTypeList })
  },
)

interface ConsultPlace extends Properties {
  doctorId: DoctorId
  /** a key of `SERVICE_TYPE` */
  type?: number | string
}

/** The patient chooses what the consultation is about. With `needReffer` the event names the page before. */
export const sensorConsultProcess = afterAsking(
  async (
    event: string,
    { doctorId, type, needReffer, ...properties }: ConsultPlace & { needReffer?: boolean },
  ) => {
    const relation = await askRelation(doctorId)
    const { serviceTypeList } = await askServices(doctorId)
    sensorTrack(event, {
      doctor_id: doctorId,
      ...relationOf(relation),
      consult_type: SERVICE_TYPE[type ?? ''],
      ...(needReffer && { pages_consult_entry_referrer: getRouteInfo().zh_referrer }),
      consult_type_list: serviceTypeList,
      ...properties,
    })
  },
)

/** The patient tells the doctor what is wrong, page by page. */
export const sensorNewConsultProcess = afterAsking(
  async (event: string, { doctorId, type, ...properties }: ConsultPlace) => {
    const relation = await askRelation(doctorId)
    const label = SERVICE_TYPE[type ?? '']
    trackUnlessFromMessage(event, {
      doctor_id: doctorId,
      ...relationOf(relation),
      ...(label && { pages_pay_consult_type: label }),
      ...properties,
    })
  },
)

/** The name of the way to pay; none while the patient sees no choice. */
export function getPayType(channel: string | null, enabled = true): string {
  if (!enabled) return ''
  if (channel?.includes('alipay')) return '支付宝支付'
  return channel === 'advance' ? '找人代付' : '微信支付'
}
