/*
 * Answers where a doctor can be seen in person, lists doctors with studio hours, and sells visits
 * to their studios. A doctor's id leads to a studio id, used as meetId, and roomOf leads from
 * there back to address and doctor. The purchase page and the payment share priceFor, so that the
 * price shown can be compared with the price on sale. The payment checks sale, price and time in
 * turn and hands over to bookVisit only when nothing has been refused.
 */
import { codesOf } from '@/server/endpoint'
import { studioVisitsApi } from '@/server/endpoints/studioVisits'
import { NO_COUPON } from '@/server/types/coupon'
import { area, refuse, type State } from '../clinic.ts'
import { consultPrice } from '../consultations/consultPrice.ts'
import { patientFor } from '../consultations/sale.ts'
import { offeredFor } from '../coupons/coupon.ts'
import { giftHindrance, giftIdOf, giftOf, lastDay } from '../coupons/studioGift.ts'
import { briefOf, listItem, skillOf } from '../doctors/cards.ts'
import { doctorOf, hasStudioHours, type Doctor } from '../doctors/doctor.ts'
import { bookableDays, placesLeft, placesOf, sittingsOf, type DutyPlace } from '../doctors/officeHours.ts'
import { findDoctors, pageOf, placeOf } from '../doctors/search.ts'
import { introductionOf } from '../doctors/writings.ts'
import type { Account } from '../people/accounts.ts'
import { patientRecord, patientsOf } from '../people/patients.ts'
import { pictureOf } from '../pictures/addresses.ts'
import {
  exactTimesFor,
  isTimeFree,
  roomOf,
  slotsOf,
  studioIdOf,
  studioOf,
  usualStudio,
} from '../visits/rooms.ts'
import { bookVisit, checkStudioSale, openRoom } from '../visits/visit.ts'

const { PRICE_CHANGED, TIME_TAKEN } = codesOf(studioVisitsApi.meetPay)

/** Where the app reads which doctors give times by the minute. */
const EXACT_TIMES = '426d60ac56f840bd81976c50b6614ba0'

/** Where a doctor can be seen in person, and visits to the doctor's own studio. */
export default area(clinic => {
  clinic.seed('visits', () => ({}))
  // A studio that differs from the usual one in fee and mode. Under mode 2 meetPay accepts a visit
  // without a start time, which it refuses under mode 1.
  clinic.seed('studios', () => ({ flexible: { ...usualStudio, fee: 500, mode: 2 } }))
  clinic.seed('placements', () => ({ [EXACT_TIMES]: [{ doctorId: ['older'] }] }))

  // An active of -1 marks a slot that can't be had; one slot with another value is enough. A room
  // without dates has no times.
  const hasTimes = (state: State, meetId: string) =>
    slotsOf(state, roomOf(state, meetId)).date?.some(({ active }) => active !== -1) ?? false

  /** 1: numbers can be had there */
  const numbersAt = (state: State, doctor: Doctor, { dutyId }: DutyPlace) => {
    // Sittings of all bookable days are gathered first, because a place counts as available if any
    // one of them there still has room, whatever the day.
    const sittings = bookableDays().flatMap(day => sittingsOf(state, doctor, day))
    return sittings.some(sitting => sitting.place.dutyId === dutyId && placesLeft(sitting)) ? 1 : 2
  }

  const studioEntry = (state: State, { doctorId }: Doctor) => {
    const meetId = studioIdOf(doctorId)
    // The room's address holds two parts parted by a space, the address first and the name second.
    // A further space would cut the name short, as only two parts are taken.
    const [meetAddress, meetName] = roomOf(state, meetId).address.split(' ')
    return { meetId, meetName, meetAddress }
  }

  clinic.get(studioVisitsApi.getMeetDoctorInfoByDoctor, ({ query, state }) => {
    const doctor = doctorOf(state, query.doctorId)
    const places = placesOf(state, doctor).map(place => ({
      ...place,
      dutyType: numbersAt(state, doctor, place),
    }))
    // Places are sorted by their hospital: public here, private below. A place without a hospital
    // appears in neither list.
    const hospitals = places.filter(({ hospital }) => hospital?.isPublic)
    const others = places.filter(({ hospital }) => hospital && !hospital.isPublic)
    const studio = studioIdOf(doctor.doctorId)
    // Both are needed: hours of its own and a studio that isn't closed. An open studio without
    // free times is still listed, with dutyType 2 in place of 1.
    const hasStudio = hasStudioHours(doctor) && !studioOf(state, doctor.doctorId).closed
    return {
      doctorDutyOrgans: hospitals.map(({ name: organName, hospital, dutyId, dutyType }) => ({
        organName,
        dutyId,
        dutyType,
        labelList: [...(hospital?.grade === '三甲' ? ['三甲'] : []), '公立'],
      })),
      doctorWorkRooms: hasStudio
        ? [
            {
              address: roomOf(state, studio).address,
              meetId: studio,
              dutyType: hasTimes(state, studio) ? 1 : 2,
            },
          ]
        : [],
      doctorPrivateDutyOrgans: others.map(({ name: organName, dutyId: meetId, dutyType }) => ({
        organName,
        meetId,
        dutyType,
      })),
      doctorType: 1,
    }
  })
  clinic.post(studioVisitsApi.getMeetDoctors, ({ body, state }) => {
    const doctors = findDoctors(state, { tests: [hasStudioHours], here: placeOf(body.local) })
    // The result is taken out of the page so that only the doctors on it are turned into list
    // items; the remaining paging fields go back as they are.
    const { result, ...page } = pageOf(doctors, body)
    return { ...page, result: result.map(doctor => listItem(state, doctor)) }
  })
  clinic.post(studioVisitsApi.getFamousMeetDoctors, ({ body, state }) => {
    // Studio hours are required, and beyond them an honour or a studio of the doctor's. A closed
    // studio doesn't remove the doctor below, it only empties meetList.
    const isFamous = (doctor: Doctor) => hasStudioHours(doctor) && Boolean(doctor.honour || doctor.studio)
    const pageTitle = '名院名医 面诊预约'
    return {
      pageTitle,
      bgImg: pictureOf('masthead', pageTitle),
      doctorIntroBtnColor: '#f7ecdd',
      appointmentBtnColor: '#ffffff',
      appointmentBtnBgColor: '#c83c22',
      result: findDoctors(state, { tests: [isFamous], here: placeOf(body.local) }).map(doctor => ({
        ...briefOf(state, doctor),
        doctorLabel: doctor.labels,
        skill: skillOf(doctor),
        description: introductionOf(state, doctor),
        doctorScore: doctor.score,
        meetList: studioOf(state, doctor.doctorId).closed ? [] : [studioEntry(state, doctor)],
      })),
    }
  })
  clinic.get(studioVisitsApi.mvpDoctorClick, () => undefined)
  clinic.get(studioVisitsApi.checkMeetAvailable, ({ query, state }) => {
    const { meetId = '' } = query
    // The app learns the outcome from the refusal alone; when there are times the answer is empty.
    if (!hasTimes(state, meetId)) refuse(10011, '该工作室暂无号源，请稍后再来')
  })

  clinic.get(studioVisitsApi.popMeetTime, ({ visitor, query, state }) =>
    slotsOf(state, openRoom(state, visitor, query.meetId), query.target),
  )
  clinic.get(studioVisitsApi.popExactTime, ({ visitor, query, state }) =>
    exactTimesFor(state, openRoom(state, visitor, query.meetId), query.target),
  )

  // Without an account no coupons are looked up, so a visitor who isn't signed in still gets a
  // price. The fee is read from the studio on each call, which is how meetPay notices that it has
  // changed.
  const priceFor = (account: Account | undefined, doctorId: string, couponId?: string) => {
    const { state } = clinic
    const order = { orderType: 'meet', doctorId, couponId }
    const coupons = account ? offeredFor(state, account, 'meet') : []
    return consultPrice(studioOf(state, doctorId).fee, order, coupons)
  }

  clinic.get(studioVisitsApi.meetBuyPageInfo, ({ visitor, query, state }) => {
    const { doctorId, address } = roomOf(state, query.meetId)
    const {
      doctorHeadUrl: headPic,
      departmentName: department,
      ...doctor
    } = briefOf(state, doctorOf(state, doctorId))
    const { mode: meetMode, note } = studioOf(state, doctorId)
    const { listPrice, price, status, coupon, off } = priceFor(visitor, doctorId, query.couponId)
    // The first patient with a nickName is proposed. Without a visitor, or without such a patient,
    // defaultPatient stays undefined.
    const patient = visitor && patientsOf(state, visitor).find(({ nickName }) => nickName)
    return {
      ...doctor,
      headPic,
      department,
      address,
      money: listPrice,
      actualPrice: price,
      meetNote: note,
      tip: '请提前15分钟到达工作室，凭预约序号候诊。',
      ticketStatus: status,
      // The patient wants none, and keeps to it.
      ticketId: query.couponId === NO_COUPON ? NO_COUPON : coupon?.couponId,
      ticketPrice: off,
      ticketLabel: coupon?.name,
      defaultPatient: patient && patientRecord(patient),
      meetMode,
      nonInvestmentType: true,
      doctorMessage: note,
    }
  })

  clinic.seed('studioGifts', () => ({}))
  clinic.get(studioVisitsApi.getReceiveMeetingTicketStatus, ({ account, query, state }) => {
    const { doctorId = '' } = query
    const couponId = giftIdOf(account, doctorId)
    // A gift already taken shows its own expiry; before that there is no coupon under this id and
    // lastDay stands in. The code tells what, if anything, hinders taking it.
    return {
      doctorName: doctorOf(state, doctorId).name,
      ticketPrice: giftOf(state, doctorId).price,
      expireTime: state.coupons[couponId]?.until ?? lastDay(),
      meetId: studioIdOf(doctorId),
      couponId,
      code: giftHindrance(state, account, doctorId),
    }
  })

  clinic.post(studioVisitsApi.meetPay, ({ account, body, state }) => {
    const { doctorId, meetId, couponId, meetStartTime, meetEndTime } = body
    const { patientId } = patientFor(state, account, body.patientId)
    const room = openRoom(state, account, meetId)
    // Only the digits are kept, so '09:30' becomes '0930'. An empty text stays empty and means
    // that no time was chosen.
    const startTime = meetStartTime.replace(/\D/g, '')
    checkStudioSale(state, { doctorId, patientId })
    // An empty couponId is passed as NO_COUPON, so a payment that names no coupon is priced as if
    // the patient wanted none.
    const price = priceFor(account, doctorId, couponId || NO_COUPON)
    // A coupon that was named but no longer applies must stop the sale; otherwise the patient
    // would be charged more than the page had shown.
    const isCouponLost = couponId && couponId !== NO_COUPON && !price.coupon
    // The app sends the price before any coupon. With a fee of 500 and 20 off, 500 passes and 480
    // is refused.
    if (isCouponLost || Number(body.orderPrice) !== price.listPrice)
      refuse(PRICE_CHANGED, '价格有变动，请确认新的价格')
    // A chosen time must still be free at this moment, since others may have booked while the page
    // was open. Without one, only a studio of mode 1 refuses.
    if (startTime ? !isTimeFree(state, room, startTime) : studioOf(state, doctorId).mode === 1) {
      refuse(TIME_TAKEN, '该时段已约满，请重新选择')
    }
    const endTime = meetEndTime.replace(/\D/g, '')
    const payChannel = body.payChannel ?? ''
    return bookVisit(clinic, account, { patientId, doctorId, meetId, startTime, endTime, payChannel }, price)
  })
})
