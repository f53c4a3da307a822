/*
 * Makes up a doctor's reviews, letters of thanks, sample consultations, recent events and pennants
 * from the doctor's own data. Each entry seeds its own dice with a text that contains the doctor's
 * id, draws a patient's story and sets it into fixed phrases. Nothing is stored, so a repeated
 * call has to arrive at the same people and words, while the dates are counted back from today.
 * Because the draws of one dice form a sequence, adding, removing or moving a draw changes what is
 * drawn after it.
 */
import type {
  DoctorComment,
  DoctorTip,
  InquiryRecord,
  RecentEvent,
  ThankfulLetter,
} from '@/server/types/doctorProfile'
import { formateDate, ONE_DAY_TIMESTAMP } from '@/utils/time'
import { pictureOf, portraitOf } from '../pictures/addresses.ts'
import { dice, type Dice } from '../pictures/dice.ts'
import type { Person } from '../pictures/portrait.ts'
import { fieldOf } from './departments.ts'
import { priceOf, type Doctor } from './doctor.ts'
import { familyOf, familyNames } from './seed/names.ts'

/** What patients say about their doctors. The same doctor always has the same voices, the newest first. */

const dayBefore = (days: number) => formateDate(Date.now() - days * ONE_DAY_TIMESTAMP)

/**
 * One patient with their illness, from which the texts here are filled. Role and name are left out
 * of Person because headOf supplies them.
 */
interface Story extends Omit<Person, 'role' | 'name'> {
  family: string
  disease: string
  complaint: string
  relief: string
  advice: string
  method: string
}

/**
 * Lowest and highest age by department; storyOf uses 22 to 74 for a department that isn't listed.
 */
const ages: Partial<Record<string, [number, number]>> = { 儿科: [2, 12], 妇科: [23, 54], 男科: [26, 62] }
const sexes: Partial<Record<string, Person['sex']>> = { 妇科: 'female', 男科: 'male' }

/** Takes the phrases of a list in turn, so that no two voices in sight say the same. */
type Turn = <Phrase>(phrases: readonly Phrase[]) => Phrase

/**
 * The start depends on the doctor alone and the entry's index moves it on by one, so neighbouring
 * entries get neighbouring phrases. With start 412 and index 3, a list of 7 gives place 415 % 7 =
 * 2 and a list of 10 gives place 5. Within one entry, asking twice for the same list returns the
 * same phrase. An empty list would give undefined.
 */
function turnOf({ doctorId }: Doctor, at: number): Turn {
  const start = Math.floor(dice(doctorId).between(0, 1000))
  return phrases => phrases[(start + at) % phrases.length]
}

/** Somebody who has been ill with what the doctor treats. */
function storyOf(luck: Dice, doctor: Doctor, disease = luck.pick(doctor.diseases)): Story {
  // The disease may belong to a side field, so the advice and method come from the first field
  // that lists it, not simply from the main one.
  const field =
    doctor.fields.map(fieldOf).find(({ diseases }) => disease in diseases) ?? fieldOf(doctor.fields[0])
  const { department, diseases, advice, method } = field
  // A doctor's diseases must appear in the table of one of their fields: without an entry there is
  // no pair to take apart, and this line throws.
  const [complaint, relief] = diseases[disease]
  return {
    family: luck.pick(familyNames),
    sex: sexes[department] ?? luck.pick(['female', 'male']),
    age: Math.round(luck.between(...(ages[department] ?? [22, 74]))),
    disease,
    complaint,
    relief,
    advice,
    method,
  }
}

/**
 * The complaint is joined to the family name so that patients who share a family name still differ
 * in what the portrait is made from.
 */
export const headOf = ({ family, sex, age, complaint }: Story) =>
  portraitOf({ name: family + complaint, sex, age, role: 'patient' })
const sexText = ({ sex }: Story) => (sex === 'female' ? '女' : '男')

const since = [
  '断断续续两年多了',
  '快一年了',
  '拖了大半年',
  '跑了三家医院都没看好',
  '一直以为是小毛病',
  '越拖越重',
  '家里人都跟着着急',
]
const courses = [
  '喝了两周药',
  '吃到第七剂',
  '调理了一个月',
  '复诊两次以后',
  '按方子吃到第三周',
  '内服加外治十来天',
  '两个疗程下来',
]
const praise = [
  '医生问得特别细，连睡眠和饮食都一一问到。',
  '晚上十点发的消息，半小时就回了。',
  '讲得很明白，还在舌苔照片上圈给我看。',
  '药量不大，也不难喝。',
  '不急着让我买药，先把作息调好。',
  '会主动问用药后的感觉，让人安心。',
  '没有让我停西药，而是慢慢配合着调。',
  '第一次遇到这么有耐心的医生。',
  '先让我去做了检查，确认没有大问题才开方。',
  '把检查报告一项项解释给我听，告诉我不用太焦虑。',
]
/** What a patient praises with one tap. */
export const tags = ['疗效显著', '态度和蔼', '讲解细致', '专业负责', '回复及时', '耐心倾听']

/**
 * The telling itself is picked by the same turn as its phrases. Since the lists hold 6, 7, 7 and
 * 10 entries, a full combination returns only after 210 reviews. The two lists of 7 move in step,
 * so a given duration is always paired with the same course of treatment.
 */
const tellings: ((story: Story, turn: Turn) => string)[] = [
  ({ complaint, relief }, turn) =>
    `${complaint}，${turn(since)}。${turn(courses)}，${relief}。${turn(praise)}`,
  ({ complaint, relief }, turn) => `${turn(courses)}，${relief}！之前${complaint}，${turn(since)}。`,
  ({ complaint, relief, advice }, turn) =>
    `${turn(praise)}${complaint}的老毛病，现在${relief}。医生还嘱咐：${advice}。`,
  ({ relief }, turn) => `${turn(courses)}，${relief}。`,
  ({ complaint, relief }, turn) => `来的时候${complaint}，${turn(courses)}，${relief}，真的感谢。`,
  ({ complaint, relief }, turn) => `${turn(praise)}以前${complaint}，${turn(courses)}，${relief}。`,
]

const kinds = { charge: '图文问诊', chargePhone: '电话问诊', video: '视频问诊' } as const

/**
 * A price of 0 is dropped just like a missing one. If no kind remains, the text consultation
 * stands in, so that callers never pick from an empty list.
 */
function kindsOf(doctor: Doctor): string[] {
  const offered = Object.entries(kinds).filter(([kind]) => priceOf(doctor, kind as keyof typeof kinds))
  return offered.length ? offered.map(([, name]) => name) : [kinds.charge]
}

/**
 * Rounding up gives even a doctor with a single patient one entry, while a doctor with none gets
 * none. With 1250 served, a share of 0.015 makes 18.75 and so 19 reviews; the cap of 300 is
 * reached at 20000 served.
 */
const countOf = (served: number, share: number, most: number) => Math.min(most, Math.ceil(served * share))

/** What patients have written in former days, each about their own illness or all about the same one. */
export function formerReviewsOf(
  doctor: Doctor,
  illness?: Pick<Story, 'complaint' | 'relief'>,
): DoctorComment[] {
  const { doctorId, served, satisfaction } = doctor
  return Array.from({ length: countOf(served, 0.015, 300) }, (_, at) => {
    const luck = dice(`review ${at} ${doctorId}`)
    const turn = turnOf(doctor, at)
    // A given illness replaces the complaint and relief only; the person and the other details
    // remain as drawn.
    const story = { ...storyOf(luck, doctor), ...illness }
    // A satisfaction of 0 or none counts as 95 percent. The contented give 5 stars, the others 3
    // or 4.
    const isContent = luck.chance((satisfaction || 95) / 100)
    // Both picks may hit the same tag; the Set below then leaves just one.
    const shownTags = [luck.pick(tags), luck.pick(tags)]
    // Index 0 is yesterday and each further one lies four days earlier (1, 5, 9 days ago), which
    // keeps the list newest first without sorting.
    const time = dayBefore(at * 4 + 1)
    return {
      orderId: `r-${doctorId}-${at}`,
      patientId: `p-${doctorId}-${at}`,
      patientHeadUrl: headOf(story),
      commentShowPatientInfo: `${story.family}**`,
      furtherPatient: `${sexText(story)} ${story.age}岁`,
      feedBack: story.disease,
      orderType: luck.pick(kindsOf(doctor)),
      server: isContent ? 5 : luck.pick([3, 4]),
      time,
      newTime: time,
      commentTags: [...new Set(shownTags)],
      comments: turn(tellings)(story, turn),
      commentHighLights: luck.chance(0.5) ? [story.relief.split('，')[0]] : [],
      inquiryContentItemId: luck.chance(0.5) ? recordId(doctor, at) : '',
      chiefComplaint: `${story.complaint}，${turn(since)}`,
      symptomHighLights: [story.complaint.split('，')[0]],
      feedBackList: luck.chance(0.3) ? [{ feedBackTime: '7天后', feedBack: story.relief }] : [],
    }
  })
}

const moments = [
  '您总说“不急，我们慢慢来”，这句话比药还管用。',
  '您在问诊最后说“你已经做得很好了”，我一直记到现在。',
  '您那句“别急，身体会记得怎么好起来”，陪我熬过了最难的时候。',
  '半夜发的消息您也回，我们悬着的心一下就放下了。',
  '您只开了几味药，却听我讲了半个小时。',
  '您没有嫌我问得多，每次都耐心解释。',
]
const wishes = [
  '祝您和家人健康平安。',
  '愿您一切顺遂。',
  '等天气暖和了，一定要亲自去医馆看看您。',
  '全家人都感谢您。',
  '希望更多的人能遇到您。',
]

/**
 * Letters lie 19 days apart, starting 6 days ago, and their date is reduced to its digits. One of
 * the three forms of address is empty, so some letters begin straight with the complaint.
 */
export function lettersOf(doctor: Doctor): ThankfulLetter[] {
  const { doctorId, name, served } = doctor
  return Array.from({ length: countOf(served, 0.002, 40) }, (_, at) => {
    const luck = dice(`letter ${at} ${doctorId}`)
    const turn = turnOf(doctor, at)
    const story = storyOf(luck, doctor)
    const address = luck.pick([`尊敬的${familyOf(name)}医生：\n`, `${familyOf(name)}医生，您好！\n`, ''])
    const { complaint, relief, family, age } = story
    // For a patient under 18 the mother signs, under the child's family name.
    const writer = age < 18 ? '妈妈' : story.sex === 'female' ? '女士' : '先生'
    return {
      orderId: `l-${doctorId}-${at}`,
      patientId: `q-${doctorId}-${at}`,
      patientShowName: family + writer,
      commentDate: dayBefore(at * 19 + 6).replace(/\D/g, ''),
      commentContent: `${address}${complaint}，${turn(since)}。在您这里${turn(courses)}，${relief}。${turn(moments)}${turn(wishes)}`,
      inquiryContentItemId: luck.chance(0.6) ? recordId(doctor, at) : '',
    }
  })
}

/**
 * The public record pages take this id apart again with a pattern of their own, so the prefix and
 * the order of the parts must change in both places together.
 */
const recordId = ({ doctorId }: Doctor, at: number) => `i-${doctorId}-${at}`

/** The last ones are no child's. */
const details = [
  '天气一变就加重',
  '平时怕冷，手脚也凉',
  '胃口一般，大便不太规律',
  '换过几种药，效果都不长久',
  '熬夜以后更明显',
  '工作压力比较大',
]

const replies: ((story: Story) => string)[] = [
  ({ method, advice }) => `先用${method}的方子调两周。${advice}，两周后我们再看。`,
  ({ disease, method, advice }) => `${disease}急不得，我以${method}为主，分三步来。${advice}。`,
  ({ method, advice }) => `您说的我都记下了，这次重在${method}。${advice}，有变化随时告诉我。`,
  ({ advice, method }) => `${advice}，这比吃药还要紧。药方以${method}为主，先吃七剂。`,
]

/** What one of the consultations that the doctor shows was about. */
export const storyOfInquiry = (doctor: Doctor, at: number): Story =>
  storyOf(dice(`inquiry ${at} ${doctor.doctorId}`), doctor, doctor.diseases[at])

/** Consultations that the doctor shows to everybody. */
export const inquiriesOf = (doctor: Doctor): (InquiryRecord & { disease: string })[] =>
  Array.from({ length: countOf(doctor.served, 0.004, 60) }, (_, at) => {
    // The seed and the first draws must equal those of storyOfInquiry. A draw made before storyOf
    // would let the opened record tell of a different patient than the list. Once the index passes
    // the doctor's diseases, undefined is handed over and storyOf draws a disease itself.
    const luck = dice(`inquiry ${at} ${doctor.doctorId}`)
    // The first ones show all that the doctor treats.
    const story = storyOf(luck, doctor, doctor.diseases[at])
    const { disease, complaint, age } = story
    return {
      itemId: recordId(doctor, at),
      disease,
      patientText: `${sexText(story)} ${age}岁 ${disease}`,
      inquiryType: luck.pick(kindsOf(doctor)),
      symptom: `${complaint}，${luck.pick(since)}，${luck.pick(age < 18 ? details.slice(0, 4) : details)}。`,
      symptomHightLight: [complaint.split('，')[0]],
      doctorReply: turnOf(doctor, at)(replies)(story),
      doctorReplyTime: dayBefore(at * 5 + 1),
    }
  })

/**
 * Ordered from the latest to the oldest, since a doctor with few patients gets only the beginning:
 * 250 served give 3 events, more than 300 give all 4.
 */
const deeds = ['3分钟前购买了图文问诊', '10分钟前送出了一面锦旗', '半小时前收到了药方', '1小时前写下了评价']

/** What has just happened, as far as the doctor has patients at all. */
export const recentEventsOf = (doctor: Doctor): RecentEvent[] =>
  deeds.slice(0, countOf(doctor.served, 0.01, deeds.length)).map(deed => {
    const luck = dice(`${deed} ${doctor.doctorId}`)
    // The age is drawn anew between 25 and 60, because the event speaks of an adult even where the
    // doctor treats children. The portrait follows this age too.
    const story = { ...storyOf(luck, doctor), age: Math.round(luck.between(25, 60)) }
    return {
      eventContent: `${story.family}${story.sex === 'female' ? '女士' : '先生'} ${deed}`,
      patientHeadUrl: headOf(story),
    }
  })

export const sayings = ['妙手回春', '医者仁心', '医德双馨', '杏林春暖', '仁心仁术', '华佗再世']

/** The pennants that hung there before this clinic opened its doors. */
export const formerPennantsOf = (doctor: Doctor): DoctorTip[] =>
  Array.from({ length: countOf(doctor.served, 0.0015, 99) }, (_, at) => {
    // Moves through the sayings one by one, so a saying comes back only after six pennants. Every
    // third pennant (index 2, 5, 8) has no remark.
    const turn = turnOf(doctor, at)
    const { family, sex, age, relief } = storyOf(dice(`pennant ${at} ${doctor.doctorId}`), doctor)
    const tipName = turn(sayings)
    return {
      tipImg: pictureOf('pennant', tipName),
      tipName,
      patientName: family + (age < 18 ? '妈妈' : sex === 'female' ? '女士' : '先生'),
      time: dayBefore(at * 13 + 3),
      tipRemark: at % 3 === 2 ? '' : `${relief}。${turn(wishes)}`,
    }
  })
