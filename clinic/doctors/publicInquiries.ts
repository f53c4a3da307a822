/*
 * Builds the public page of a consultation, its patient data and its chat, from nothing but the
 * record's id. The id is split into doctor, index and visit; the index leads to the same story
 * that the doctor's list shows, and a second dice settles how often the patient came. Both
 * exported functions start from find, so they accept and refuse the same ids. Nothing is kept
 * between calls, hence the visits, times and texts must come out alike each time.
 */
import { codesOf } from '@/server/endpoint'
import { publicInquiriesApi } from '@/server/endpoints/publicInquiries'
import type { ChatMessage } from '@/server/types/chat'
import type { PublicInquiry, PublicMessage } from '@/server/types/publicInquiry'
import { formateDate, ONE_DAY_TIMESTAMP } from '@/utils/time'
import { articleCard } from '../cards/notices.ts'
import { refuse, type State } from '../clinic.ts'
import { complaintIn } from '../consultations/complaints.ts'
import { dice } from '../pictures/dice.ts'
import { doctorOf, portrait, type Doctor } from './doctor.ts'
import { headOf, inquiriesOf, storyOfInquiry } from './patientVoices.ts'
import { articleAbout } from './writings.ts'

const { HIDDEN } = codesOf(publicInquiriesApi.detail)

/** A patient whom the doctor has treated several times, and which of these consultations is meant: 0 is the latest. */
interface Found {
  /**
   * The index counts the doctor's consultations from the newest, the visit counts back within one
   * patient's treatment.
   */
  doctor: Doctor
  at: number
  visit: number
}

/**
 * The first group is greedy, so a doctor's id may contain hyphens itself: "i-a-7-3.1" means doctor
 * "a-7", index 3, visit 1. Without the dotted part the visit is 0. A visit that the patient never
 * made is refused; the index has no upper limit here.
 */
function find(state: State, recordId = ''): Found {
  const [, doctorId, at, visit = 0] = /^i-(.+)-(\d+)(?:\.(\d))?$/.exec(recordId) ?? []
  const doctor = doctorOf(state, doctorId)
  const found = { doctor, at: Number(at), visit: Number(visit) }
  return found.visit < visitsOf(found) ? found : refuse(HIDDEN, '该问诊记录无法查看')
}

/**
 * The visit is left out of the seed on purpose of consistency: all visits of one patient must
 * agree on their number and on the patient's data.
 */
const luckOf = ({ doctor, at }: Found) => dice(`visits ${at} ${doctor.doctorId}`)
/**
 * Starts a fresh dice on each call, so the answer doesn't depend on what a caller has drawn
 * before.
 */
const visitsOf = (found: Found) => 1 + Math.floor(luckOf(found).between(0, 3))
/** It stays the same while a reader goes from page to page. */
const timeOf = ({ at, visit }: Found) =>
  new Date().setHours(10, 0, 0, 0) - (at * 5 + 1 + visit * 21) * ONE_DAY_TIMESTAMP

export function publicInquiry(state: State, recordId?: string): PublicInquiry {
  const found = find(state, recordId)
  const { doctor, at, visit } = found
  const story = storyOfInquiry(doctor, at)
  const luck = luckOf(found)
  const count = visitsOf(found)
  const visits = Array.from({ length: count }, (_, each) => ({ ...found, visit: each }))
  // One object serves all the visits, so height, history and the rest agree between them. Reviews
  // and letters also link to indexes beyond the doctor's list: 1250 served make 19 reviews but 5
  // listed consultations, so index 12 has no symptom there and falls back to the complaint.
  const medicine = {
    patientName: `${story.family}**`,
    patientHeight: Math.round(story.sex === 'female' ? luck.between(153, 169) : luck.between(165, 182)),
    patientWeight: Math.round(story.sex === 'female' ? luck.between(46, 62) : luck.between(58, 82)),
    symptom: inquiriesOf(doctor)[at]?.symptom ?? story.complaint,
    sickDuration: luck.pick(['三个月', '半年', '一年多', '两年以上']),
    useMedicineDesc: luck.pick(['', '服用过中成药，效果不明显', '做过两次针灸']),
    sickHistory: luck.pick(['无', '阑尾炎术后', '过敏性鼻炎']),
    allergicHistory: luck.pick(['无', '青霉素过敏']),
    hasTongueFacePic: true,
  }
  // Visits run from the latest to the oldest, which makes the last one the first consultation. The
  // latest gets an id without a dotted part, the form in which the lists link to it.
  return {
    inquiryTimes: count,
    firstInquiryTime: formateDate(timeOf(visits[count - 1])),
    patientHeadUrl: headOf(story),
    doctorHeadUrl: portrait(doctor),
    inquiryNodes: visits.map(each => ({
      recordId: `i-${doctor.doctorId}-${at}${each.visit ? `.${each.visit}` : ''}`,
      selected: each.visit === visit,
      inquiryType: '图文问诊',
      inquiryTime: formateDate(timeOf(each)),
      patientMedicine: medicine,
      sickDiagnose: `${story.disease}；${complaintIn(story.complaint).diagnosis}`,
      scan: each.visit > 0 && luck.chance(0.5),
    })),
  }
}

/**
 * What a line of the chat must bring along; id, time and the deleted mark are added at the end,
 * where a line's own values would take precedence.
 */
type Line = Pick<ChatMessage, 'msgType'> & Partial<PublicMessage>
const said = (msgDesc: string, fromDoctor = false): Line => ({ msgType: 'MsgText', msgDesc, fromDoctor })

/** What both said, the oldest first. What would name the patient is left out. */
export function publicMessages(state: State, recordId?: string): PublicMessage[] {
  const found = find(state, recordId)
  const { doctor, at, visit } = found
  const { complaint, relief, disease, advice, method } = storyOfInquiry(doctor, at)
  const { question } = complaintIn(complaint)
  const article = articleAbout(doctor, disease)
  // Visits are counted backwards, so the first consultation has the highest number: 2 of 3, or 0
  // if there was just one. It opens with the complaint, later ones with the relief.
  const isFirst = visit === visitsOf(found) - 1
  const lines: Line[] = [
    { msgType: 'MsgStartOrder', msgDesc: '图文问诊开始' },
    ...(isFirst
      ? [
          said(`医生您好，${complaint}，麻烦您看看。`),
          said(`这种情况有多久了？${question}`, true),
          said('有大半年了，劳累以后更明显。'),
        ]
      : [
          said(`上次的药吃完了，${relief}。`),
          said('很好。现在睡眠和胃口怎么样？', true),
          said('都比以前好。'),
        ]),
    said('请拍一张舌面照片发给我。', true),
    { msgType: 'MsgPic', msgDesc: '图片涉及隐私，仅医生和患者可见' },
    said(`从舌象和您说的来看，还是${disease}，这次以${method}为主。`, true),
    said('平时要注意什么？'),
    said(`${advice}。`, true),
    ...(article ? [{ ...articleCard(article), fromDoctor: true }] : []),
    said('明白了，谢谢医生。'),
    said('不客气，两周后记得来复诊。', true),
    { msgType: 'MsgEndOrder', msgDesc: '问诊已结束' },
  ]
  // For index 2 and visit 1 this is 10 o'clock, 2 * 5 + 1 + 21 = 32 days ago. Messages follow 90
  // seconds apart, so the fifth is from 10:06.
  const begin = timeOf(found)
  return lines.map((line, place) => ({
    msgId: `${recordId}-${place}`,
    msgTime: begin + place * 90_000,
    deleted: 0,
    ...line,
  }))
}
