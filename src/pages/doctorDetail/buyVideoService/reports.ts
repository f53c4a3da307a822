/*
 * Sends the analytics events of the video booking page: the visit, the wish to book and the look
 * at other services. Each goes through report, which joins the doctor's id, the patient's relation
 * to the doctor and the event's own properties. Callers get nothing back and don't wait.
 */
import { getDoctorPatientRelation } from '@/analytics/consultEvents'
import { sensorTrack } from '@/analytics/sensor'
import { getRouteInfo } from '@/app/routeInfo'
import { quiet } from '@/runtime/result'
import { doctorsApi } from '@/server/endpoints/doctors'
import { http } from '@/server/http'
import type { VideoDuty } from '@/server/types/videoDuty'
import { getDay } from '@/utils/time'
import type { VideoBooking } from './booking'

const modeNames: Partial<Record<number, string>> = { 1: '固定时间', 2: '灵活时间' }

/** Without the clinic's answers an event isn't sent, and nobody is told. */
function report(event: string, doctorId: string, ask: () => object | Promise<object> = () => ({})): void {
  // Both are asked for side by side, and ask may return a plain object or a promise. If either
  // fails, then is skipped and no event goes out.
  const answers = Promise.all([getDoctorPatientRelation(doctorId), ask()])
  void quiet(
    answers.then(([relation, properties]) =>
      sensorTrack(event, { doctor_id: doctorId, ...relation, ...properties }),
    ),
  )
}

/** The patient sees when the doctor can be seen. */
export function reportVisit(doctorId: string, { mode, servicePrice }: VideoDuty): void {
  const { zh_referrer } = getRouteInfo()
  report('video_consultation_purchase', doctorId, async () => {
    // The visit needs a request of its own, so a failure here costs the whole event.
    const { serviceTypeList } = await http.get(doctorsApi.doctorServiceTypes, { doctorId })
    return {
      video_consultation_purchase_referrer: zh_referrer,
      video_mode: modeNames[mode] ?? '灵活+固定时间',
      video_price: servicePrice,
      consult_type_list: serviceTypeList,
    }
  })
}

/** The patient wants to book. */
export function reportBooking(doctorId: string, booking: VideoBooking): void {
  // A booking without a fixed time has mode 2, so it is told as '灵活时间' with an empty date and an
  // empty number of places.
  report('video_consultation_register', doctorId, () => ({
    video_price: booking.price,
    consult_time: '',
    click_consult_url: booking.mode === 1 ? '固定时间' : '灵活时间',
    fixed_time_date: booking.fullExpectTime,
    fixed_time_week: getDay(booking.time),
    remaining_source_number: booking.remain,
  }))
}

/** The patient looks for something else than a consultation by video. */
export const reportOtherServices = (doctorId: string): void => report('click_other_service_entry', doctorId)
