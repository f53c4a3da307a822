import { countHit } from '@/analytics/clicks'
import { getDoctorPatientRelation } from '@/analytics/consultEvents'
import { SENSOR_EVENT, sensorTrack, trackUnlessFromMessage, type Properties } from '@/analytics/sensor'
import { quiet } from '@/runtime/result'
import type { DutyDoctor, DutyOrgan, DutyRelease } from '@/server/types/dutyCalendar'

/** What kind of place it is. */
export function organLabel({ doctorMeet, officialOrgan }: DutyOrgan): string {
  if (doctorMeet) return '工作室'
  return officialOrgan ? '公立' : '非公立'
}

/** Without the clinic's answer an event isn't sent, and nobody is told. */
function report(
  send: (properties: Properties) => void,
  doctorId: string,
  doctor: DutyDoctor | undefined,
  properties: Properties,
): void {
  const visiting_volume = Number(doctor?.serviceCount ?? 0)
  void quiet(
    getDoctorPatientRelation(doctorId).then(relation =>
      send({ doctor_id: doctorId, visiting_volume, ...properties, ...relation }),
    ),
  )
}

/** The patient sees where the doctor can be visited. */
export function reportVisit(
  doctorId: string,
  clickArea: string,
  doctor: DutyDoctor | undefined,
  organs: readonly DutyOrgan[],
): void {
  const names = (meet: boolean) =>
    organs.filter(({ doctorMeet = false }) => doctorMeet === meet).map(({ dutyName }) => dutyName)
  report(
    properties => trackUnlessFromMessage(SENSOR_EVENT.RESERVATION_SERVICE_PAGE, properties),
    doctorId,
    doctor,
    {
      click_area: clickArea,
      visiting_institution_name_list: names(false),
      doctor_studios_name_list: names(true),
    },
  )
}

/** The title without the brackets around it; numbers without one are the usual ones. */
function forwardType(organ: DutyOrgan, release?: DutyRelease): string {
  if (organ.doctorMeet || !release) return ''
  return (release.extraOverTimeTitle ?? '').replace(/^（|）$/g, '') || '普通门诊'
}

/** The patient wants to be told when there are numbers, maybe those of one time. */
export function reportReminder(
  doctorId: string,
  doctor: DutyDoctor | undefined,
  organ: DutyOrgan,
  release?: DutyRelease,
): void {
  if (release) countHit('appointmentInfoPageRemindMe')
  report(properties => sensorTrack(SENSOR_EVENT.CLICK_LET_ME_KNOW, properties), doctorId, doctor, {
    appointment_department: release?.department ?? '',
    visiting_institution_name: organ.dutyName,
    visiting_institution_label_list: [organLabel(organ)],
    forward_type: forwardType(organ, release),
    visiting_type: release?.outPatientType ?? '',
  })
}
