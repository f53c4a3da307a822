import { SENSOR_EVENT, sensorTrack } from '@/analytics/sensor'
import { getRouteInfo } from '@/app/routeInfo'
import { hideToast } from '@/runtime/feedback'
import { chatTriageApi } from '@/server/endpoints/chatTriage'
import { patientCouponApi } from '@/server/endpoints/patientCoupon'
import { http } from '@/server/http'
import type {
  PatientInfoForm,
  PhoneChange,
  Readiness,
  ReadinessRequest,
  ReadinessType,
  SavedPatient,
} from '@/server/types/patient'

/** What an account must do before it can order. */
export const JUMP_TO_WHERE_TYPE = {
  READY: '0',
  /** create a patient, and prove a phone number */
  PATIENT_AND_PHONE: '1',
  /** create a patient; the phone number is known */
  PATIENT: '2',
  /** prove a phone number */
  PHONE: '3',
  /** as `PATIENT_AND_PHONE`, for an account that never had a patient */
  FIRST_PATIENT: '4',
  /** complete the patient's own phone number; registration pages ask for it */
  PATIENT_PHONE: '5',
} as const

const { PATIENT_AND_PHONE, PATIENT, PHONE, FIRST_PATIENT } = JUMP_TO_WHERE_TYPE

export const lacksPatient = (type: ReadinessType): boolean =>
  [PATIENT_AND_PHONE, PATIENT, FIRST_PATIENT].some(each => each === type)

export const lacksPhone = (type: ReadinessType): boolean =>
  [PATIENT_AND_PHONE, PHONE, FIRST_PATIENT].some(each => each === type)

export function apiJumpToWhereFn({
  source = '',
  patientId = '',
  doctorId = '',
}: ReadinessRequest): Promise<Readiness> {
  return http.get(chatTriageApi.jumpToWhere, { source, patientId, doctorId })
}

/** Gives the account another number. The clinic may have it although its answer was lost: nobody needs a second code then. */
export async function changePhone(change: PhoneChange): Promise<void> {
  try {
    await http.post(patientCouponApi.editPatientPhone, change)
  } catch (reason) {
    const account = await http
      .get(patientCouponApi.getAllPatientList, { type: 2 }, { silent: true })
      .catch(() => undefined)
    if (account?.phoneNumber !== change.phoneNumber) throw reason
    hideToast()
  }
}

/** Creates a patient whose age was given in years and months. From three years on the months don't count. */
export function addPatientFn(info: PatientInfoForm): Promise<SavedPatient> {
  const year = Number(info.year)
  const month = year >= 3 ? '' : info.month
  sensorTrack(SENSOR_EVENT.CREATE_PATIENT_RESULT, { create_patient_click_url: getRouteInfo().zh_url })
  return http.post(chatTriageApi.addPatient, { ...info, month, age: 12 * year + Number(month) })
}
