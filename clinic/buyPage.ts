/*
 * Collects what a doctor's buying page shows around the text and phone prices: comparison prices,
 * leave, a default patient and recent events. The return type leaves out the keys of
 * BuyConsultPageInfo, so the caller has to supply those.
 */
import type { BuyPageInfo } from '@/server/types/buyPage'
import type { BuyConsultPageInfo } from '@/server/types/consult'
import { ONE_DAY_TIMESTAMP, formateDate } from '@/utils/time'
import type { Account } from './accounts.ts'
import { patientRecord, patientsOf } from './area/patients.ts'
import type { State } from './clinic.ts'
import { doctorOf, priceOf } from './doctors/doctor.ts'
import { recentEventsOf } from './doctors/patientVoices.ts'
import { pictureOf } from './pictures/addresses.ts'

/** What the page that sells text and phone side by side shows beside their prices. */
export function aroundPrices(
  state: State,
  doctorId: string,
  visitor?: Account,
): Omit<BuyPageInfo, keyof BuyConsultPageInfo> {
  const doctor = doctorOf(state, doctorId)
  const { leaveDays = 0 } = doctor
  const charge = priceOf(doctor, 'charge')
  const phone = priceOf(doctor, 'chargePhone')
  // Takes the first patient who has a nickName; without a visitor or such a patient,
  // defaultPatient stays undefined.
  const patient = visitor && patientsOf(state, visitor).find(({ nickName }) => nickName)
  // elsewhere rounds to whole tens: 300 / 8 is 37.5, rounded to 38, so 380; an undefined price
  // stays undefined. unWorkTime is filled even without leave, then running from today to today, so
  // unWork tells whether it applies.
  return {
    consultStatus: charge !== undefined,
    phoneStatus: phone !== undefined,
    chargeVirtualPrice: elsewhere(charge),
    chargePhoneVirtualPrice: elsewhere(phone),
    orderTypePriceList: doctor.pasteCoupon
      ? [{ orderType: 'charge', actIcon: pictureOf('sign', '膏方') }]
      : undefined,
    volunteerExpire: 24,
    unWork: leaveDays > 0,
    unWorkTime: `${day(0)}至${day(leaveDays)}`,
    defaultPatient: patient && patientRecord(patient),
    bindingPhone: Boolean(visitor?.phoneNumber),
    greyInfo: { greyP126: true },
    showRollEvent: 1,
    recentEventContent: recentEventsOf(doctor),
  }
}

const day = (distance: number) => formateDate(Date.now() + distance * ONE_DAY_TIMESTAMP, 'md')

/** An hour at a hospital's special clinic costs about a quarter more. */
const elsewhere = (price?: number) => price && Math.round(price / 8) * 10
