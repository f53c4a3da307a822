import { SENSOR_EVENT, sensorTrack } from '@/analytics/sensor'
import { getRouteInfo } from '@/app/routeInfo'
import { patientsApi } from '@/server/endpoints/patients'
import { http } from '@/server/http'
import { sendsOnce } from '@/server/sendsOnce'
import type {
  PatientInfoForm,
  PhoneChange,
  Readiness,
  ReadinessRequest,
  ReadinessType,
  SavedPatient,
} from '@/server/types/patient'
import { forgetTypedPatient } from './newPatient'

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
  return http.get(patientsApi.jumpToWhere, { source, patientId, doctorId })
}

const askAccount = async () => (await http.get(patientsApi.getAllPatientList, { type: 2 })) ?? {}

/** Gives the account another number. Nobody needs a second code where only the answer was lost. */
export const changePhone = sendsOnce(
  async (change: PhoneChange) => {
    await http.post(patientsApi.editPatientPhone, change)
    return change.phoneNumber
  },
  async ({ phoneNumber }) => ((await askAccount()).phoneNumber === phoneNumber ? phoneNumber : undefined),
)

/** Gives a patient a number of their own. */
export const changePatientPhone = sendsOnce(
  async ({ patientId, ...change }: PhoneChange & { patientId: string }) => {
    await http.post(patientsApi.editPatientIdCardAndPhone, { ...change, patientId, idCard: '' })
    return patientId
  },
  async ({ patientId, phoneNumber }) => {
    const { patientList = [] } = await askAccount()
    return patientList.some(each => each.patientId === patientId && each.phoneNumber === phoneNumber)
      ? patientId
      : undefined
  },
)

const sendPatient = sendsOnce(
  (info: PatientInfoForm) => http.post(patientsApi.addPatient, info),
  findPatient,
  'patient',
)

/** Creates a patient, or completes one, and proves the account's number where a code is given. */
export async function savePatient(info: PatientInfoForm): Promise<SavedPatient> {
  const saved = await sendPatient(info)
  if (!info.patientId) forgetTypedPatient()
  return saved
}

/** The account's patient of this name and birth date. */
async function findPatient(info: PatientInfoForm): Promise<SavedPatient | undefined> {
  const { patientList = [], phoneNumber } = await askAccount()
  if (info.verifyCode && info.phoneNumber !== phoneNumber) return
  const born = info.birthday.replaceAll('-', '.')
  const patient = patientList.find(
    ({ nickName, birthday }) => nickName === info.nickName.trim() && birthday === born,
  )
  if (!patient) return
  const { type } = await apiJumpToWhereFn({})
  return { patientId: patient.patientId, type }
}

/** Creates a patient whose age was given in years and months. From three years on the months don't count. */
export function addPatientFn(info: PatientInfoForm): Promise<SavedPatient> {
  const year = Number(info.year)
  const month = year >= 3 ? '' : info.month
  sensorTrack(SENSOR_EVENT.CREATE_PATIENT_RESULT, { create_patient_click_url: getRouteInfo().zh_url })
  return savePatient({ ...info, month, age: 12 * year + Number(month) })
}
