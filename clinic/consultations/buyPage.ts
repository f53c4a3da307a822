import type { BuyPageInfo } from '@/server/types/buyPage'
import type { BuyConsultPageInfo } from '@/server/types/consult'
import { ONE_DAY_TIMESTAMP, formateDate } from '@/utils/time'
import type { State } from '../clinic.ts'
import { doctorOf, priceOf, type Doctor } from '../doctors/doctor.ts'
import { recentEventsOf } from '../doctors/patientVoices.ts'
import type { Account } from '../people/accounts.ts'
import { patientRecord, patientsOf } from '../people/patients.ts'
import { pictureOf } from '../pictures/addresses.ts'

/** What the page that sells text and phone side by side shows beside their prices. */
export function aroundPrices(
  state: State,
  doctorId: string,
  visitor?: Account,
): Omit<BuyPageInfo, keyof BuyConsultPageInfo> {
  const doctor = doctorOf(state, doctorId)
  const charge = priceOf(doctor, 'charge')
  const phone = priceOf(doctor, 'chargePhone')
  const patient = visitor && patientsOf(state, visitor).find(({ nickName }) => nickName)
  return {
    consultStatus: charge !== undefined,
    phoneStatus: phone !== undefined,
    chargeVirtualPrice: elsewhere(charge),
    chargePhoneVirtualPrice: elsewhere(phone),
    orderTypePriceList: doctor.pasteCoupon
      ? [{ orderType: 'charge', actIcon: pictureOf('sign', '膏方') }]
      : undefined,
    volunteerExpire: 24,
    unWork: Boolean(awayTime(doctor)),
    unWorkTime: awayTime(doctor),
    defaultPatient: patient && patientRecord(patient),
    bindingPhone: Boolean(visitor?.phoneNumber),
    greyInfo: { greyP126: true },
    showRollEvent: 1,
    recentEventContent: recentEventsOf(doctor),
  }
}

/** From when to when the doctor is on leave; empty while they aren't. */
export const awayTime = ({ leaveDays }: Doctor): string => (leaveDays ? `${day(0)}至${day(leaveDays)}` : '')

const day = (distance: number) => formateDate(Date.now() + distance * ONE_DAY_TIMESTAMP, 'md')

/** An hour at a hospital's special clinic costs about a quarter more. */
const elsewhere = (price?: number) => price && Math.round(price / 8) * 10
