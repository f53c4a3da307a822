/*
 * Serves the treatments a doctor gives in person: the list on a profile, the page for buying one,
 * the booking with its payment, and whether the doctor can be met at the studio. Treatments are
 * stored with short ids, treatmentsOf adds the doctor to each id, and treatmentOf takes such an id
 * apart again when the app sends it back. The page and the booking share that lookup, so price and
 * name come from the clinic's list and not from the request. Visits in the shared state decide
 * whether a second booking has to be confirmed first.
 */
import { codesOf } from '@/server/endpoint'
import { doctorVisitsApi } from '@/server/endpoints/doctorVisits'
import type { ExternalServiceItem } from '@/server/types/externalService'
import { area, refuse, type State } from '../clinic.ts'
import { consultPrice } from '../consultations/consultPrice.ts'
import { patientFor } from '../consultations/sale.ts'
import { briefOf } from '../doctors/cards.ts'
import { doctorOf, hasStudioHours } from '../doctors/doctor.ts'
import { patientRecord, patientsOf } from '../people/patients.ts'
import { isTimeFree, readableTime, roomOf, treatmentRoomIdOf } from '../visits/rooms.ts'
import { bookVisit, openRoom } from '../visits/visit.ts'

const { TREATMENT_GONE, TIME_TAKEN, HAS_ANOTHER } = codesOf(doctorVisitsApi.meetTreatPay)

declare module '../clinic.ts' {
  interface State {
    /** treatments given at a place, by doctor; the others give the usual ones */
    treatments: Record<string, Omit<ExternalServiceItem, 'doctorId'>[]>
  }
}

/** 1: patients choose a time, 2: the doctor does afterwards */
const serviceMode = (at: number) => (at === 1 ? 2 : 1)

const usual = [
  { serviceName: '普通针刺', price: 120, duration: '30分钟' },
  { serviceName: '督脉灸', price: 260, duration: '60分钟' },
  { serviceName: '推拿正骨', price: 180, duration: '40分钟' },
  { serviceName: '拔罐疗法', price: 80, duration: '20分钟' },
].map((treatment, at) => ({
  ...treatment,
  serviceId: `t${at + 1}`,
  roomName: '青禾国医馆·外治室',
  mode: serviceMode(at),
}))

/** as many as a doctor's profile shows */
const FEW = 3

/** The app knows a treatment by an id that names the doctor too. */
const treatmentsOf = (state: State, doctorId: string): ExternalServiceItem[] =>
  (state.treatments[doctorId] ?? usual).map(treatment => ({
    ...treatment,
    doctorId,
    serviceId: `${doctorId}-${treatment.serviceId}`,
  }))

/**
 * Takes the doctor from the part before the last hyphen, then looks for the whole id in that
 * doctor's list: 'd1-t2' gives doctor 'd1' and matches the stored 't2'. An id without a match, the
 * empty default included, ends in the refusal.
 */
function treatmentOf(state: State, serviceId = ''): ExternalServiceItem {
  const doctorId = serviceId.slice(0, serviceId.lastIndexOf('-'))
  const treatment = treatmentsOf(state, doctorId).find(each => each.serviceId === serviceId)
  return treatment ?? refuse(TREATMENT_GONE, '该服务已下线，请选择其他服务')
}

/** What a doctor does for patients who come in person. */
export default area(clinic => {
  // An empty list isn't nullish, so doctor 'new' has no treatments at all, while a doctor without
  // an entry falls back to the usual four. Doctor 'own' has the first two of them.
  clinic.seed('treatments', () => ({ new: [], own: usual.slice(0, 2) }))

  clinic.get(doctorVisitsApi.externalServices, ({ query, state }) => {
    const { doctorId = '', showAll } = query
    const all = treatmentsOf(state, doctorId)
    // The total below still counts the whole list: of four treatments the app gets three, but
    // learns that there are four.
    const serviceList = all.slice(0, showAll === 'true' ? undefined : FEW)
    return {
      totalCount: all.length,
      serviceList,
    }
  })

  clinic.get(doctorVisitsApi.externalServiceBuyPageInfo, ({ visitor, query, state }) => {
    const { doctorId, price, mode, serviceName, duration } = treatmentOf(state, query.serviceId)
    const doctor = doctorOf(state, doctorId)
    const { doctorHeadUrl: headPic, departmentName: department, ...brief } = briefOf(state, doctor)
    // Stays undefined for a visitor who isn't logged in or has no patient with a name; the page
    // then opens without a default patient.
    const patient = visitor && patientsOf(state, visitor).find(({ nickName }) => nickName)
    const { meetId, address } = roomOf(state, treatmentRoomIdOf(doctorId))
    return {
      ...brief,
      headPic,
      department,
      serviceName,
      duration,
      serviceTime: parseInt(duration),
      address,
      meetId,
      meetMode: Number(mode),
      orderPrice: price,
      actualPrice: price,
      ticketStatus: 0 as const,
      doctorNote: '治疗前请吃好饭，穿宽松的衣服。',
      tip: '请提前10分钟到达，治疗后注意保暖。',
      defaultPatient: patient && patientRecord(patient),
    }
  })

  clinic.post(doctorVisitsApi.meetTreatPay, ({ account, body, state }) => {
    const { serviceId, meetStartTime: startTime, meetEndTime: endTime, payChannel } = body
    const { doctorId, price, mode, serviceName, duration } = treatmentOf(state, serviceId)
    const { patientId } = patientFor(state, account, body.patientId)
    const room = openRoom(state, account, treatmentRoomIdOf(doctorId))
    // In mode 1 the patient has to send a time, so a missing one is refused just like a taken one.
    // In mode 2 it may be missing, but a time that is sent gets checked all the same.
    if (startTime ? !isTimeFree(state, room, startTime) : mode === 1)
      refuse(TIME_TAKEN, '该时段已约满，请重新选择')
    const other = Object.values(state.visits).find(
      visit =>
        visit.treatment &&
        visit.doctorId === doctorId &&
        visit.patientId === patientId &&
        ['waiting', 'confirmed'].includes(visit.stage),
    )
    // With keepMeet the patient has agreed to a second booking. Otherwise the request ends here,
    // before bookVisit is reached. If the earlier visit has no readable time, the sentence leaves
    // it out.
    if (other && !body.keepMeet) {
      const time = readableTime(other.startTime)
      refuse(HAS_ANOTHER, `您已预约${time && `${time}的`}${other.treatment?.serviceName}，是否继续预约？`)
    }
    const treatment = { serviceId, serviceName, duration }
    const wish = { patientId, doctorId, meetId: room.meetId, treatment, startTime, endTime }
    const due = consultPrice(Number(price), { orderType: 'treatment', doctorId }, [])
    return bookVisit(clinic, account, { ...wish, payChannel: payChannel ?? '' }, due)
  })

  clinic.get(doctorVisitsApi.openDoctorMeeting, ({ query, state }) => {
    const { doctorId = '', showObject } = query
    const openMeet = hasStudioHours(doctorOf(state, doctorId))
    // The answer has two shapes: a bare boolean, or, when showObject is exactly the text 'true',
    // an object that also holds the path to the booking page.
    if (showObject !== 'true') return openMeet
    return { openMeet, jumpPath: openMeet ? `/pages/meet/meet?doctorId=${doctorId}` : '' }
  })
})
