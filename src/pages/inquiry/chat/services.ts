import type { IconName } from '@/components/icon/icons'
import { questionsLeft } from '@/components/chat/questions'
import type { DoctorMeeting } from '@/server/endpoints/doctorVisits'
import type { ChatOnlinePage, ConsultSwitch } from '@/server/types/chatPage'
import type { ConsultType } from '@/server/types/consult'
import type { DoctorServiceEntry, DoctorServiceType } from '@/server/types/doctorProfile'

/** What the patient can buy or use, as the foot of the chat shows it. */
export interface Service {
  kind: DoctorServiceType
  name: string
  /** address of the clinic's own sign */
  logo?: string
  /** beside the name: a time, a price, or why it can't be had */
  note?: string
  /** the same as a label */
  tag?: string
  text?: string
  button?: string
  /** a promotion, on the button */
  label?: string
  /** costs nothing more: the doctor works for free, or the patient has a reservation */
  isFree?: boolean
  /** can be seen, not used */
  isOff?: boolean
  /** is booked on another site */
  externalJumpUrl?: string
}

export const serviceIcons: Partial<Record<DoctorServiceType, IconName>> = {
  charge: 'chat',
  chargePhone: 'phone',
  video: 'video',
  appointment: 'calendar',
  followUp: 'edit',
}

const consultTypes: readonly string[] = ['charge', 'chargePhone', 'video'] satisfies ConsultType[]
export const isConsult = (kind: string): kind is ConsultType => consultTypes.includes(kind)

/** What a doctor's switches mean for each kind of consultation. */
const consults: {
  kind: ConsultType
  name: string
  text: string
  isOn: (on: ConsultSwitch) => boolean | undefined
  isFree: (on: ConsultSwitch) => boolean | undefined
  places: (on: ConsultSwitch) => number | undefined
}[] = [
  {
    kind: 'charge',
    name: '图文问诊',
    text: '自由图文交流、开方调药',
    isOn: on => on.picConsultOn,
    isFree: on => on.volunteerPicConsultOn,
    places: on => on.volunteerPicTimes,
  },
  {
    kind: 'chargePhone',
    name: '电话问诊',
    text: '直接与医生电话，开方调药',
    isOn: on => on.callConsultOn,
    isFree: on => on.volunteerCallConsultOn,
    places: on => on.volunteerCallTimes,
  },
  {
    kind: 'video',
    name: '视频问诊',
    text: '直接与医生视频交流，开方调药',
    isOn: on => on.videoOn,
    isFree: on => on.volunteerVideoConsultOn,
    places: on => on.volunteerVideoTimes,
  },
]

/** While the doctor takes no consultations. */
const closed = (['charge', 'chargePhone'] as const).map((kind, at): Service => ({
  kind,
  name: consults[at].name,
  text: '自由图文交流、开方调药',
  button: '医生暂不在线',
  isOff: true,
}))

/** The services in the default style. Whether the doctor can be visited in a studio comes a little later. */
export function servicesOf(
  info: ChatOnlinePage,
  meeting?: Partial<DoctorMeeting>,
  videoTag?: string,
): Service[] {
  const { consultSwitch = {}, reserveInfo = {}, questionCount } = info
  const visit = consultSwitch.canAppointment && meeting && visitService(meeting)
  const offered = consults
    .filter(({ isOn, isFree }) => isOn(consultSwitch) || isFree(consultSwitch))
    .map(({ kind, name, text, isFree, places }): Service => {
      const { hasReserveOrder, reserveTime, btnText } = reserveInfo[kind] ?? {}
      const isForFree = Boolean(isFree(consultSwitch))
      // By video a reservation counts first: its time is fixed.
      const isReserved = hasReserveOrder && (kind === 'video' || !isForFree)
      const free = kind === 'video' ? '点击义诊' : '点此义诊'
      return {
        kind,
        name,
        tag: hasReserveOrder ? reserveTime : kind === 'video' ? videoTag : undefined,
        text: isForFree ? `义诊中，剩余${places(consultSwitch) ?? 0}个名额` : text,
        button: isReserved ? btnText : isForFree ? free : '点此问诊',
        isFree: isReserved || isForFree,
      }
    })
  const left = questionsLeft(questionCount)
  const question: Service = {
    kind: 'followUp',
    name: '提问',
    text: '简单问题找医生快速回复',
    button: left ? `剩余${left} 次` : questionCount?.inGrey ? undefined : consultSwitch.qaBtnTitle,
    isFree: left > 0,
  }
  return [
    ...(visit && meeting.openMeet ? [visit] : []),
    ...(consultSwitch.consultOn ? [] : closed),
    ...offered,
    ...(visit && !meeting.openMeet ? [visit] : []),
    ...(consultSwitch.questionConsultOn || left ? [question] : []),
  ]
}

const visitService = ({ openMeet, showNewIcon }: Partial<DoctorMeeting>): Service => ({
  kind: 'appointment',
  name: openMeet ? '预约挂号' : '门诊预约',
  tag: openMeet && showNewIcon ? '新' : undefined,
  text: openMeet ? '一对一当面咨询、免排队' : '直接预约医生线下门诊',
  button: '立即预约',
})

/** A service as the clinic describes it for this patient. */
export function serviceOf(entry: DoctorServiceEntry, showsPrice: boolean): Service {
  const { serviceType, serviceName, serviceDescText, servicePrice, virtualText, open, disabled } = entry
  const price = servicePrice && `¥${servicePrice}${virtualText ? `/${virtualText}` : ''}`
  return {
    kind: serviceType,
    name: serviceName,
    logo: entry.logo,
    note: open ? stateOf(entry) || (showsPrice ? price : undefined) : entry.appendOccupiedText,
    text: serviceDescText,
    button: entry.buttonText,
    label: entry.labelText,
    isOff: disabled || !open,
    externalJumpUrl: entry.externalJumpUrl,
  }
}

function stateOf(entry: DoctorServiceEntry): string | undefined {
  if (isConsult(entry.serviceType)) return entry.reserveOrderText
  if (entry.serviceType === 'appointment') return entry.appointmentStatusText
  if (entry.serviceType === 'followUp') return entry.questionStatusText
}
