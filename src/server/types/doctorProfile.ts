import type { DoctorLabel } from './doctor'

/** Who the doctor is. */
export interface DoctorInfo {
  doctorId: string
  doctorName: string
  doctorHeadUrl: string
  /** the same portrait in full size */
  originalHeadUrl?: string
  /** the picture of a card that patients share */
  visitingCardUrl?: string
  doctorTitle: string
  departmentName: string
  organId?: string
  /** the hospital's short name */
  organName?: string
  organAllName?: string
  /** the hospital has a page of its own */
  showOrganInfoPage: boolean
  /** 1: a hospital of the highest grade */
  photoFacade?: number
  /** the hospital's place in a ranking */
  organRank?: { name: string; rankType?: number; rankId: string }
  doctorLabels?: DoctorLabel[]
  doctorCertificateNo?: string
  /** what the doctor is good at */
  doctorSkills?: string
  briefIntro?: string
  /** may hold markup */
  doctorIntroduction?: string
  /** how warmly patients recommend the doctor, as a text */
  scoreLabel?: string
  /** leads a studio with other doctors */
  famousDoctor: boolean
  famousDoctorImgUrl?: string
  /** belongs to the clinic's own internet hospital */
  selfDoctor: boolean
  /** only the clinic knows its meaning: pages about an own doctor pass it on */
  status?: number | string
  /** shows consultations to everybody */
  inGrey?: boolean
  /** the patient follows the doctor */
  collected: boolean
  hasVideo: boolean
  videoUrl?: string
  videoCoverUrl?: string
  /** the video plays by itself */
  autoOpen?: boolean
  /** is in the golden ranking of the year */
  goldenJJDoctor?: boolean
  /** offers services here: without them the profile is little more than the header */
  showService: boolean
  /** yuan off a herbal paste; 0 for none */
  paste202209TickAmount?: number
  recentEventContent?: RecentEvent[]
  pennantCount?: number
}

/** The doctor as pages about them say it in a line or two. */
export interface DoctorBrief extends Pick<
  DoctorInfo,
  | 'doctorId'
  | 'doctorName'
  | 'doctorHeadUrl'
  | 'doctorTitle'
  | 'scoreLabel'
  | 'selfDoctor'
  | 'status'
  | 'inGrey'
> {
  doctorLabel?: string[]
  skills?: string[]
}

/** What a patient has just done with the doctor. */
export interface RecentEvent {
  eventContent: string
  patientHeadUrl: string
}

/** "appointment" is a registration, "followUp" a question after a consultation. */
export type DoctorServiceType = 'charge' | 'chargePhone' | 'video' | 'appointment' | 'followUp'

/** One of the services on the profile. */
export interface DoctorServiceEntry {
  serviceType: DoctorServiceType
  serviceName: string
  /** the name in events, where it differs */
  entryTitle?: string
  serviceDescText: string
  logo: string
  /** a promotion */
  labelText?: string
  buttonText: string
  open: boolean
  /** ignores taps */
  disabled: boolean
  /** yuan; empty when there is none */
  servicePrice: string
  /** the price's unit, such as "次" */
  virtualText?: string
  /** These stand in the price's place: of an open consultation, registration and question, and of a closed service. */
  reserveOrderText?: string
  appointmentStatusText?: string
  questionStatusText?: string
  appendOccupiedText?: string
  /** the registration is made on another site */
  externalJumpUrl?: string
}

/** The same in the bar below the doctor's contents. */
export interface ServiceTab {
  serviceType: string
  /** a closed one ignores taps */
  open: boolean
  entryTitle: string
  logo: string
  /** a promotion */
  topTitle?: string
  /** yuan; empty when there is none */
  servicePrice?: string
  /** stands in the price's place */
  appointmentStatus?: string
  /** how long the consultation lasts, for events */
  virtualText?: string
}

/** What the doctor offers, and how patients found it. */
export interface DoctorServiceData {
  entryServices?: DoctorServiceEntry[]
  showService: boolean
  hideServiceCount?: boolean
  score?: number | string
  /** how many patients the doctor has received */
  serviceSum?: number
  /** for example "98.5%", or "暂无" */
  satisfactionLevel?: string
  responseTimeLevel?: string
}

/** A time at which the doctor receives patients somewhere. */
export interface DutyPeriod {
  dutyId: string
  doctorId: string
  /** for example "上午", and its key */
  periodStr: string
  period: string
  organName: string
  /** a hospital of the highest grade */
  organGrade: boolean
  publicOrgan: boolean
  customerOrgan?: boolean | number | string
  /** the doctor's own studio */
  meet: boolean
  meetId?: string
  /** 1: can be booked, 2: full, 4: as `dutyTypeStr` says, else: the doctor is there */
  dutyStatus: number
  dutyTypeStr?: string
  /** 2: a time has to be chosen first */
  limitType: number
}

export interface DutyDay {
  /** the day's key */
  day: string
  dayDateStr: string
  dayOfWeekStr: string
  dayOfWeekFullStr: string
  dayOfMonth: number | string
  /** 0: no duty, 1: can be booked, 2: full, 3: the doctor is there */
  dutyStatus: number
  organs?: DutyPeriod[]
}

export interface DoctorDuty {
  /** two weeks */
  dutyCalendar?: DutyDay[]
  showDuty: boolean
  /** the times come from other sites */
  crowDoctor: boolean
  dutyOrganSize?: number
}

export interface DoctorNotice {
  id: string
  doctorId: string
  title?: string
  /** "url": the content is the address of a web page */
  noticeType?: string
  /** may hold markup */
  content: string
  time?: string
  /** addresses of pictures, as a list in JSON */
  photos?: string
}

/** A patient's opinion of a consultation. */
export interface DoctorComment {
  orderId: string
  patientId: string
  patientHeadUrl?: string
  /** the patient as the clinic presents them */
  commentShowPatientInfo?: string
  furtherPatient?: string
  feedBack?: string
  orderType?: string
  /** stars, 0 to 5 */
  server: number
  /** the day */
  time?: string
  /** the same as the card shows it */
  newTime: string
  commentTags?: string[]
  comments?: string
  /** words to stress in `comments` */
  commentHighLights?: string[]
  /** what was wrong, in the patient's own words */
  chiefComplaint?: string
  /** words to stress in it */
  symptomHighLights?: string[]
  /** how the medicine did, and when that was told */
  feedBackList?: { feedBackTime: string; feedBack: string }[]
  /** the consultation behind it, where everybody may read it */
  inquiryContentItemId?: string
}

/** A review on a page of its own. */
export interface DoctorCommentDetail extends DoctorComment {
  /** the doctor shows consultations to everybody */
  inGrey?: boolean
}

/** A tag that patients gave, and how many of them did. */
export interface CommentLabel {
  labelName: string
  count?: number
}

/** What all reviews of a doctor come to. */
export interface ReviewSummary {
  /** for example "98.5%", or "暂无" */
  satisfaction?: string
  /** what patients praise, and how many of them do */
  commentTagVOList?: { value: string; tagName: string; tagCount: number }[]
}

export interface ThankfulLetter {
  orderId: string
  patientId: string
  patientShowName: string
  /** begins with the digits of year and month */
  commentDate?: string
  commentContent: string
  inquiryContentItemId?: string
}

/** A pennant that a patient gave. */
export interface DoctorTip {
  tipImg: string
  tipName: string
  patientName?: string
  time: string
  /** the patient's words */
  tipRemark?: string
}

/** A pennant that can be given. */
export interface TipOffer {
  index: number
  name: string
  imgUrl: string
  /** yuan */
  price: string
}

export interface TipOrderRequest {
  doctorId: string
  patientId: string
  orderType: 'tip'
  payChannel: string
  orderSource: 1
  tipOrderParam: { tipType: string; remark: string }
}

/** A fixed prescription that the doctor offers for sale. */
export interface AgreedPrescription {
  secretPrescId: string
  secretPrescPic: string
  secretPrescName: string
  prescTypeStr?: string
  diagnosis?: string
  effect?: string
}

/** An article or a short video. */
export interface DoctorArticle {
  id: string
  articleId?: string
  videoId?: string
  title?: string
  /** 1: by the doctor, 2: on another site, whose address is the summary */
  articleType: number
  /** 1: a short video */
  mediaType: number
  videoImg?: string
  /** milliseconds */
  videoDuration?: number
  summary?: string
  readCount?: number
  playNum?: number
  createTime: string
}

/** The field where the doctor's herbs grow. */
export interface HerbFieldActivity {
  showArea: boolean
  activityId: string
  pictureURL: string
  descriptipn: string
  buttonText?: string
}

/** A disease, and how many of the consultations were about it. */
export interface InquiryLabel {
  labelName: string
  labelCount?: number | string
}

/** Consultations that the doctor shows to everybody. */
export interface InquirySummary {
  inquiryCount: number
  labels?: InquiryLabel[]
}

/** One of them. */
export interface InquiryRecord {
  itemId: string
  /** who asked, in the clinic's words */
  patientText: string
  /** the kind of consultation */
  inquiryType: string
  symptom?: string
  /** words to stress in `symptom` */
  symptomHightLight?: string[]
  doctorReply: string
  doctorReplyTime: string
}

export interface InquiryRecordList {
  /** who answered */
  doctorInfo?: { doctorHeadUrl?: string; doctorName: string }
  result?: InquiryRecord[]
  pageSize?: number
}

/** One page of a list. */
export interface ListReply<Row> {
  result?: Row[]
  totalNum?: number
}
