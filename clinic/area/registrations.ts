/*
 * Takes a patient from choosing a time with a doctor to a paid or cancelled registration. Every
 * route that shows, checks or books a time goes through `openSitting`, which first releases what
 * the account holds there unpaid, so even the GET routes can change state. `timeOf` then picks one
 * time from the sitting. Paying stores the registration first and creates the payment second; the
 * payment's callback later moves the stored entry to `waiting`.
 */
import { codesOf } from '@/server/endpoint'
import { registrationsApi } from '@/server/endpoints/registrations'
import type { RegistrationPlace } from '@/server/types/registration'
import { maskPhone } from '@/utils/phoneText'
import { area, refuse, type State } from '../clinic.ts'
import { doctorOf, portrait } from '../doctors/doctor.ts'
import { bookableDays, findSitting, periods, type Sitting, type SittingTime } from '../doctors/officeHours.ts'
import type { Account } from '../people/accounts.ts'
import { patientOf, patientRecord, patientsOf, type Patient } from '../people/patients.ts'
import { meetingOf } from '../registrations/meeting.ts'
import {
  cancelRegistration,
  giveBackUnpaid,
  mayRegister,
  register,
  registeredAt,
  registrationOf,
  type Booking,
} from '../registrations/registrations.ts'

const { SAME_DAY } = codesOf(registrationsApi.appointmentPay)

/**
 * Refuses when there is no sitting or no fitting time in it, whereas `TAKEN` is for a time that
 * exists but has nothing left.
 */
const FULL = '该时段已约满，请选择其他时段'
const TAKEN = '该时间刚刚被约走，请选择其他时间'

/** A part of a day at a place that gives out numbers here. What the account keeps without paying counts as free. */
function openSitting(state: State, { personId }: Account, place: Partial<RegistrationPlace>) {
  const begun = findSitting(state, place) ?? refuse(40014, FULL)
  giveBackUnpaid(state, personId, begun)
  // Looked up a second time because `begun` was read before the release and would still show the
  // account's own unpaid time as occupied.
  const sitting = findSitting(state, place) ?? refuse(40014, FULL)
  const { hospital, kind } = sitting.place
  if (!hospital || kind === 'studio' || kind === 'elsewhere') refuse(40014, '该医生在此处不支持线上挂号')
  return { ...sitting, organId: hospital.organId, kind }
}

/** The time that the patient has chosen; without a choice the first free one. */
function timeOf({ times, period }: Sitting, chosen = ''): SittingTime {
  // The name of the period stands for "no particular time", so it counts as no choice. A real
  // choice is returned even when it is taken, which is why callers that book must look at `left`
  // themselves; without a choice only a time with something left is found.
  const isChosen = chosen && chosen !== periods[period].name
  const found = times.find(({ time, left }) => (isChosen ? time === chosen : left))
  return found ?? refuse(40014, FULL)
}

function personOf(patient: Patient) {
  const { patientId, nickName, phoneNumber, sex, ageMonths } = patientRecord(patient)
  return { patientId, patientName: nickName, patientTel: maskPhone(phoneNumber), sex, age: ageMonths }
}

/** Registrations with doctors at hospitals and clinics. */
export default area(clinic => {
  clinic.seed('registrations', () => ({}))

  clinic.get(registrationsApi.getAppointmentPayPage, ({ account, query, state }) => {
    const sitting = openSitting(state, account, query)
    const { place, kind, period } = sitting
    const { time } = timeOf(sitting, query.appointTime)
    const patients = patientsOf(state, account).filter(({ nickName }) => nickName)
    // An unknown or absent id falls back to the first named patient. With no named patient this is
    // undefined, and the reply simply lacks the personal fields.
    const patient = patients.find(({ patientId }) => patientId === query.choosePatientId) ?? patients[0]
    const isOvertime = kind === 'overtime'
    return {
      ...(patient && personOf(patient)),
      allPatientListVO: { patientList: patients.map(patientRecord) },
      ...meetingOf(state, sitting),
      doctorPic: portrait(doctorOf(state, sitting.doctorId)),
      time,
      appointmentStartTime: time || periods[period].name,
      canChangeAppointTime: sitting.times.length > 1,
      consultFee: place.fee,
      freeAppointment: !place.fee,
      extraMoney: isOvertime ? 100 : undefined,
      reminderStr: isOvertime
        ? '就诊当天到院后，请先向医生展示确认短信，再补号缴费。\n就诊前一天24:00前可在「我的预约」内退号。'
        : '请在就诊当天携带身份证件，提前15分钟到院。\n就诊前一天24:00前可在「我的预约」内退号，挂号费原路退回。',
    }
  })

  clinic.get(registrationsApi.getSelectTime, ({ account, query, state }) =>
    openSitting(state, account, query).times.map(({ time, left }) => ({
      appointTime: time,
      timeStatus: left ? 0 : 1,
    })),
  )

  clinic.get(registrationsApi.confirmSelectTime, ({ account, query, state }) => {
    // Without a `selectTime`, `timeOf` has already picked a free time, so this refuses only a
    // named time that is gone.
    if (!timeOf(openSitting(state, account, query), query.selectTime).left) refuse(40014, TAKEN)
  })

  clinic.post(registrationsApi.appointmentPay, ({ account, body, state }) => {
    const { personId } = account
    const { patientId } = patientOf(state, account, body.patientId)
    const sitting = openSitting(state, account, body)
    const { place, kind, organId, doctorId, day, period } = sitting
    const others = registeredAt(state, sitting)
    // Searched after `openSitting`, so an unpaid attempt of this account has been released before
    // it could be mistaken for a double booking.
    const own = others.find(each => each.patientId === patientId)
    if (own) {
      // A registration without a clock time is compared by the name of its period, which is also
      // what the pay page shows as its start.
      if ((own.time || periods[period].name) !== body.appointTime) {
        refuse(40015, `该就诊人已预约${day} ${own.time}，请勿重复预约`)
      }
      // Whoever has paid and heard nothing of it asks again: it is the same registration.
      return { payInfo: '', orderId: own.orderId, registrationSheetId: own.sheetId }
    }

    const { time, number, left } = timeOf(sitting, body.appointTime)
    if (!left) refuse(40014, TAKEN)
    // Placed after the check for an existing registration, so the limit on cancelling doesn't stop
    // somebody from asking again about one already made.
    if (!mayRegister(state, personId)) refuse(40017, '您在同一天退号已达3次，暂时不可再预约')
    // The first bookable day needs a second request with `confirmCurrentDay`. Nothing has been
    // registered at this point, so the client can repeat the same body with that flag.
    if (day === bookableDays()[0] && !body.confirmCurrentDay) refuse(SAME_DAY, '您预约的是当日号源')

    // A clock time brings its own number. Otherwise the number follows the highest one given out:
    // with 2 and 5 taken the next is 6, not 3, and the first is 1.
    const booking: Booking = {
      ...{ personId, patientId, doctorId, organId, kind, day, period, time },
      dutyId: place.dutyId,
      number: time ? number : Math.max(0, ...others.map(other => other.number)) + 1,
      fee: place.fee,
    }
    const { orderId, sheetId } = register(state, booking)
    const bill = { title: `${place.name} 挂号费`, amount: place.fee, channel: body.channel ?? '', orderId }
    // Needs the `orderId` from `register`, both for the bill and for finding the entry again when
    // the payment comes through.
    const payInfo = clinic.payments.create(bill, () => {
      Object.assign(state.registrations[orderId], { status: 'waiting', paidAt: Date.now() })
    })
    return { payInfo, orderId, registrationSheetId: sheetId, freeAppointment: !place.fee }
  })

  clinic.get(registrationsApi.getAppointmentRefundReason, ({ account, query, state }) => {
    registrationOf(state, account, query.orderId)
    return {
      platformRefundReason: ['预约流程不清楚', '挂号费有疑问', '医生信息与页面不符'],
      refundReason: [
        '时间安排有变',
        '选错了时间或医生',
        '病情好转，暂不就诊',
        '已在其他医院就诊',
        '其他原因',
      ],
    }
  })

  clinic.post(registrationsApi.appointmentRefund, ({ account, body, state }) =>
    cancelRegistration(registrationOf(state, account, body.orderId)),
  )
})
