/*
 * Shows patients one of their registrations and proposes other doctors whom they can ask online.
 * The details are put together from the registration, its meeting, the patient's record and the
 * hospital's door, partly twice, since baseInfoVO repeats the meeting. The proposals start from
 * the doctor of the request and rank similar ones by price.
 */
import { registrationOrdersApi } from '@/server/endpoints/registrationOrders'
import { formateDate } from '@/utils/time'
import { area } from '../clinic.ts'
import { listItem } from '../doctors/cards.ts'
import { canConsult, doctorOf, portrait, priceOf, type Doctor } from '../doctors/doctor.ts'
import { doorOf } from '../doctors/hospitals.ts'
import { periods } from '../doctors/officeHours.ts'
import { findDoctors, placeOf } from '../doctors/search.ts'
import { patientRecord } from '../people/patients.ts'
import { pictureOf } from '../pictures/addresses.ts'
import { meetingOf } from '../registrations/meeting.ts'
import { MOST_CANCELLED, registrationOf, type Registration } from '../registrations/registrations.ts'

/**
 * unpaid and waiting share the number 1. Whoever must tell them apart can use zhichiCardStatus,
 * which carries the word itself.
 */
const statuses: Record<Registration['status'], number> = {
  unpaid: 1,
  waiting: 1,
  cancelled: 0,
  missed: 2,
  collected: 3,
  visited: 31,
}

const COMPLAINTS = '4000000009'
const SUGGESTED = 6
/**
 * A doctor without a price sorts to the end.
 */
const costOf = (doctor: Doctor) => priceOf(doctor, 'charge') ?? Infinity

/** What patients see of their registrations, and whom they may ask instead. */
export default area(clinic => {
  clinic.get(registrationOrdersApi.getAppointmentOrderDetail, ({ account, query, state }) => {
    const registration = registrationOf(state, account, query.orderId)
    const { doctorId, patientId, orderId, organId, period, time, number, fee, status } = registration
    // limitType is taken out so that it appears only in baseInfoVO, while the rest of the meeting
    // is spread into both levels.
    const { limitType, ...meeting } = meetingOf(state, registration)
    const patient = patientRecord(state.patients[patientId])
    const { address, longitude, latitude } = doorOf(state.hospitals[organId])
    // The meeting is spread first, so a field named after it wins over one of the same name.
    // Without a time the name of the period stands alone as the duty time and serves as the start
    // time too. patientAge is given in months.
    return {
      ...meeting,
      organAddress: address,
      houseNumber: '门诊楼',
      organLongitude: longitude,
      organLatitude: latitude,
      appointmentGuide:
        '请带上以往的病历、检查报告和正在服用的药物。就诊前请不要化妆，也不要吃会染色舌苔的食物，以免影响望诊。',
      consultFee: fee,
      realConsultFee: fee,
      canRefundTotalTimes: MOST_CANCELLED,
      customerTel: clinic.settings.VITE_HOTLINE,
      complaintTel: COMPLAINTS,
      baseInfoVO: {
        ...meeting,
        limitType,
        orderId,
        doctorId,
        patientId,
        status: statuses[status],
        doctorHeadUrl: portrait(doctorOf(state, doctorId)),
        patientName: patient.nickName,
        patientTel: patient.phoneNumber,
        patientSex: patient.sex,
        patientAge: patient.ageMonths,
        appointmentDutyTime: [periods[period].name, time].filter(Boolean).join(' '),
        appointmentStartTime: time || periods[period].name,
        appointmentNumber: number,
        personId: account.personId,
        consultantName: '小禾',
        paySuccessTime: formateDate(registration.paidAt, 's'),
        zhichiCardType: '预约挂号',
        zhichiCardStatus: status,
        zhichiPictureUrl: pictureOf('sign', '预约挂号'),
      },
    }
  })

  clinic.post(registrationOrdersApi.suggest, ({ body, state }) => {
    const { doctorId, fields } = doctorOf(state, body.doctorId)
    // Looks for the doctor's first field, and leaves out that doctor and whoever is offline or
    // can't consult. The whole result is sorted before it is cut to six, so these are the cheapest
    // of all that were found; equal prices keep the order of the search.
    const alike = findDoctors(state, {
      text: fields[0],
      tests: [doctor => canConsult(doctor) && doctor.isOnline && doctor.doctorId !== doctorId],
      here: placeOf(body.local),
    })
    // The page says that it begins at 10 yuan.
    const cheapest = alike.sort((a, b) => costOf(a) - costOf(b)).slice(0, SUGGESTED)
    return { result: cheapest.map(doctor => listItem(state, doctor)) }
  })
})
