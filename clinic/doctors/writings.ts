/*
 * Composes the texts of a doctor's profile: introduction, certificate number, notices, articles
 * and prescriptions. Nothing is stored; each call builds them again from the doctor's data and
 * from dice seeded with the id, so wording and ids stay the same between calls. Dates are counted
 * back from the present moment and therefore move along with it. How many articles there are, and
 * whether there are notices or prescriptions, depends on how many patients the doctor has served.
 */
import type { AgreedPrescription, DoctorArticle, DoctorNotice } from '@/server/types/doctorProfile'
import { formateDate, ONE_DAY_TIMESTAMP } from '@/utils/time'
import type { State } from '../clinic.ts'
import { pictureOf } from '../pictures/addresses.ts'
import { dice } from '../pictures/dice.ts'
import { fieldOf, topicOf } from './departments.ts'
import { hospitalOf, type Doctor } from './doctor.ts'

/** What doctors have written about themselves and for their patients. */

/** The last ones take years. */
const educations = [
  '毕业于中医药大学，获医学博士学位',
  '出身中医世家，自幼随祖父侍诊',
  '师从省级名老中医，为其学术继承人',
  '先后在中医、西医两所医学院校学习',
  '本科毕业后到基层医院工作多年，后攻读硕士学位',
]
const duties = [
  '现任省中医药学会专业委员会委员，发表学术论文四十余篇，主编专著三部。',
  '长期承担临床带教工作，主持省级课题两项。',
  '多次参加援外和巡回医疗，足迹遍及二十多个县。',
  '坚持每周出门诊，并为基层医院培养年轻医生，让更多患者在家门口就能看上好中医。',
  '参与编写多部中医科普读物，在电台主持健康节目。',
]
const beginnings = [
  '随名师出诊多年，参与省级课题一项。',
  '热心科普，常在网上用大白话讲中医。',
  '曾在基层医院工作，熟悉常见病的中西医结合治疗。',
]
const mottos = [
  '治病先治人，问诊先倾听。每一张方子，都要对得起患者的信任。',
  '用药如用兵，能用五味药解决的，绝不开第六味。',
  '把病讲明白，患者心里就有了一半的药。',
  '不追求立竿见影，只希望您一天比一天舒服。',
  '医者手里有方，心里更要有人。',
  '先让您睡好、吃好，再谈治病。',
]

/** Years since the studies. */
const experience = ({ age }: Doctor) => Math.max(2, age - 25)

/**
 * Needs at least one field, since the first decides topic and method. Below 42, the education
 * comes from the first three entries and the third line from beginnings instead of duties. The
 * years of work are the age less 25, but at least 2: 22 at the age of 47. The parts contain markup
 * and are joined by line breaks, so the result has to be rendered as HTML.
 */
export function introductionOf(state: State, doctor: Doctor): string {
  const luck = dice(`introduction ${doctor.doctorId}`)
  const { title, honour, age, fields, diseases } = doctor
  const { method } = fieldOf(fields[0])
  // honour may be missing; filter(Boolean) below drops it, so that no stray comma is left.
  const learned = [title, honour, ...(age > 52 && title === '主任医师' ? ['教授，硕士生导师'] : [])]
  return [
    `${learned.filter(Boolean).join('，')}，${luck.pick(age < 42 ? educations.slice(0, 3) : educations)}，从事中医临床工作${experience(doctor)}年，现就职于${hospitalOf(state, doctor).name}。`,
    `主攻${topicOf(fields[0])}，以${method}为法，对${diseases.slice(0, 3).join('、')}等有丰富的诊治经验。`,
    luck.pick(age < 42 ? beginnings : duties),
    `<b>行医心得：</b>${luck.pick(mottos)}`,
  ].join('<br>')
}

/**
 * The hospital's number is padded to two digits: "o5" gives 105110000 and "o27" gives 127110000,
 * each followed by six digits drawn for the doctor.
 */
export const certificateOf = ({ doctorId, organId }: Doctor): string =>
  `1${organId.slice(1).padStart(2, '0')}110000${String(Math.floor(dice(doctorId).between(100_000, 999_999)))}`

/**
 * What follows the content are names of example pictures; a notice without any gets an empty JSON
 * list.
 */
const notices: [title: string, content: string, ...photos: string[]][] = [
  ['节假日停诊安排', '法定节假日停诊，线上问诊照常回复，请大家合理安排复诊时间。'],
  ['复诊前请拍舌苔', '复诊的朋友请提前拍好舌苔照片：自然光下，不要开美颜。', 'tongueTop', 'tongueBottom'],
  ['近期回复时间', '近期咨询较多，我会在每晚八点以后集中回复，请耐心等待。'],
  ['流感高发提醒', '流感高发，发热超过39度或持续三天不退，请先到就近医院就诊。'],
]

/** The newest first; one of them is a web page of the clinic's. */
export function noticesOf({ web }: State, { doctorId, served }: Doctor): DoctorNotice[] {
  const luck = dice(`notice ${doctorId}`)
  // A doctor who has served nobody has no notices, and of the others about four in ten have none
  // either.
  if (!served || !luck.chance(0.6)) return []
  const newest = luck.pick(notices)
  // The steps are 37 days: the four notices are 3, 40, 77 and 114 days old, and the link, at place
  // 4, is the oldest with 151.
  const time = (at: number) => formateDate(Date.now() - (at * 37 + 3) * ONE_DAY_TIMESTAMP)
  // The drawn notice moves to the front and is filtered out of the rest, so it doesn't appear
  // twice. Ids follow the place in this list, not the notice.
  const written = [newest, ...notices.filter(notice => notice !== newest)].map(
    ([title, content, ...photos], at) => ({
      id: `n-${doctorId}-${at}`,
      doctorId,
      title,
      noticeType: 'text',
      content: `<p>${content}</p>`,
      time: time(at),
      photos: JSON.stringify(photos.map(name => pictureOf('example', name, 600, 600))),
    }),
  )
  const link = {
    id: `n-${doctorId}-link`,
    doctorId,
    title: '煎药及保存须知',
    noticeType: 'url',
    content: `${web.origin}/vidozeravuro/how-to-use.html`,
    time: time(written.length),
  }
  return [...written, link]
}

/** in milliseconds, of each film that the clinic has */
const FILM_LENGTH = 24_000

/** A text without a beginning is a short video. */
const writings: [title: string, beginning?: string][] = [
  ['{}总是好不了，问题常在哪儿', '很多朋友一难受就自己买药，其实先分清寒热虚实，才不会越治越重。'],
  ['三分钟学会缓解{}的两个穴位'],
  ['{}，到底能不能断根', '这是门诊里问得最多的一句话。我的回答是：比断根更重要的，是知道它为什么来。'],
  ['{}的朋友，这三样尽量少吃', '忌口不是什么都不吃，而是在最该休息的时候，别给身体添活儿。'],
  ['门诊手记：一位{}患者的三个月', '第一次来的时候，她把检查单攒了厚厚一袋。我们从睡觉这件小事开始。'],
  ['换季了，{}的朋友记住三件小事'],
  ['关于{}，最常见的五个误区', '网上的偏方我大多试着查过出处，有的没用，有的还会帮倒忙。'],
]

export function articlesOf(doctor: Doctor): DoctorArticle[] {
  const { doctorId, diseases, served } = doctor
  // One article for every 700 patients, rounded: 300 served give none, 4,900 give seven. The other
  // bound caps it at the number of pairs of disease and text; with no diseases it is 0, so the
  // remainders by diseases.length below are never reached.
  const count = Math.min(diseases.length * writings.length, Math.round(served / 700))
  return Array.from({ length: count }, (_, at) => {
    // Each article has dice of its own, so its share of readers doesn't depend on how many others
    // there are. Ages grow by 11 days, from 2 to 13 to 24, which puts the newest first;
    // articleAbout therefore finds the latest one on a disease.
    const luck = dice(`article ${at} ${doctorId}`)
    // Each disease has its turn with each kind of text.
    const [title, summary] = writings[(at + Math.floor(at / diseases.length)) % writings.length]
    const subject = title.replace('{}', diseases[at % diseases.length])
    const id = `a-${doctorId}-${at}`
    return {
      id,
      articleId: id,
      title: subject,
      articleType: 1,
      createTime: formateDate(Date.now() - (at * 11 + 2) * ONE_DAY_TIMESTAMP),
      readCount: Math.round(served * luck.between(0.05, 0.9)),
      ...(summary
        ? { mediaType: 0, summary }
        : {
            mediaType: 1,
            videoId: `v-${doctorId}-${at}`,
            videoImg: pictureOf('cover', subject),
            videoDuration: FILM_LENGTH,
            playNum: Math.round(served * luck.between(0.1, 1.2)),
          }),
    }
  })
}

/** What a doctor gives a patient to read. */
export const articleAbout = (doctor: Doctor, disease: string): DoctorArticle | undefined =>
  articlesOf(doctor).find(({ title }) => title?.includes(disease))

/**
 * The last column lists departments separated by single spaces. prescriptionsOf splits it and
 * compares whole names, so they must be spelt exactly as fieldOf gives them.
 */
const prescriptions: [name: string, kind: string, diagnosis: string, effect: string, departments: string][] =
  [
    ['养血安神膏', '膏方', '心悸失眠，多梦易醒', '养血安神，补益心脾', '内科 妇科 治未病科'],
    ['健脾祛湿茶饮', '代茶饮', '腹胀困倦，大便黏腻', '健脾和胃，化湿除浊', '内科 皮肤科 治未病科'],
    ['温经止痛丸', '丸剂', '经行腹痛，手脚冰凉', '温经散寒，活血止痛', '妇科'],
    ['产后调养膏', '膏方', '产后体虚，自汗怕风', '益气养血，固表止汗', '妇科'],
    ['清咽润肺方', '汤剂', '咽干咽痒，久咳少痰', '养阴润肺，利咽止咳', '内科 五官科'],
    ['疏肝解郁方', '汤剂', '胸闷叹气，情绪低落', '疏肝理气，解郁和中', '内科 妇科 男科'],
    ['足浴暖身包', '外用', '下肢发凉，睡眠不佳', '温阳通络，引火归元', '内科 妇科 骨伤科 针灸推拿科'],
    ['祛斑养颜膏', '膏方', '面色暗沉，黄褐斑', '活血化瘀，润泽肌肤', '妇科 皮肤科'],
    ['祛湿止痒洗剂', '外用', '湿疹瘙痒，红疹渗液', '清热燥湿，祛风止痒', '皮肤科 肛肠科'],
    ['小儿消食糕', '丸剂', '食欲不振，口气酸腐', '消食导滞，健脾开胃', '儿科'],
    ['鼻通香囊', '外用', '鼻塞流涕，反复感冒', '芳香通窍，辟秽防感', '儿科 五官科'],
    ['活络热敷包', '外用', '颈肩僵硬，腰腿酸痛', '舒筋活络，散寒止痛', '骨伤科 针灸推拿科'],
    ['固本培元膏', '膏方', '久病体虚，神疲乏力', '补气养血，固本培元', '肿瘤科 男科 治未病科 内科'],
    ['明目枸菊茶', '代茶饮', '眼干眼涩，视物昏花', '养肝明目，清热润燥', '五官科 治未病科'],
  ]

/** Only well-known doctors have prescriptions that bear their name. */
export function prescriptionsOf({ doctorId, fields, served }: Doctor): AgreedPrescription[] {
  if (served < 3000) return []
  // All fields count, not just the first, so a second field also brings in the prescriptions of
  // its department.
  const departments = fields.map(field => fieldOf(field).department)
  // Ids are numbered after the filter: a doctor with fields in 儿科 alone gets two prescriptions,
  // ending in 0 and 1. Adding or moving rows in the table can therefore shift the ids that follow.
  return prescriptions
    .filter(([, , , , its]) => its.split(' ').some(department => departments.includes(department)))
    .map(([secretPrescName, prescTypeStr, diagnosis, effect], at) => ({
      secretPrescId: `s-${doctorId}-${at}`,
      secretPrescPic: pictureOf('cover', secretPrescName),
      secretPrescName,
      prescTypeStr,
      diagnosis,
      effect,
    }))
}
