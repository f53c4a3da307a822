import type {
  AgreedPrescription,
  DoctorArticle,
  DoctorComment,
  DoctorNotice,
  DoctorTip,
  ThankfulLetter,
} from '@/server/types/doctorProfile'
import { formateDate, ONE_DAY_TIMESTAMP } from '@/utils/time'
import { pictureOf, portraitOf } from './pictures/addresses.ts'

/** What patients and the doctor have written: the same texts for every doctor, the newest first. */

const dayBefore = (days: number) => formateDate(Date.now() - days * ONE_DAY_TIMESTAMP)

export const notices: DoctorNotice[] = [
  { content: '<p>国庆期间（10月1日至3日）停诊，线上问诊照常回复，请大家合理安排复诊时间。</p>' },
]

const reviews: [patient: string, tags: string, text: string, words?: string][] = [
  [
    '李**|女 36岁|月经不调',
    '态度和蔼,讲解细致',
    '吃了两周药，痛经明显好转，例假也准时来了。陈主任问诊特别仔细，连睡眠和饮食都一一问到，还嘱咐我少吃生冷。',
    '痛经明显好转',
  ],
  [
    '王**|男 42岁|失眠',
    '疗效显著,回复及时',
    '失眠三年多，西药一直停不下来。按医生的方子调了一个月，现在能睡六个小时，白天精神好了很多。',
    '能睡六个小时',
  ],
  [
    '赵**|女 29岁|胃胀',
    '专业负责',
    '胃胀、嗳气反复发作，医生从舌苔看出是脾虚湿重，开了七剂药，第三天就舒服了。药也送得很快。',
  ],
  [
    '孙**|女 51岁|更年期综合征',
    '态度和蔼,耐心倾听',
    '潮热出汗好多了，晚上不再一遍遍醒来。医生会主动问用药后的感觉，让人安心。',
    '潮热出汗好多了',
  ],
  [
    '周**|男 8岁|小儿咳嗽',
    '用药谨慎',
    '孩子咳嗽半个月，用药很温和，孩子也愿意喝。复诊时医生还教了推拿的手法。',
  ],
  ['吴**|男 33岁|湿疹', '疗效显著', '手上的湿疹一到夏天就犯，这次内服加外洗，两个星期基本退了。'],
  ['郑**|女 45岁|甲状腺结节', '讲解细致', '把检查报告一项项解释给我听，告诉我不用太焦虑，定期复查就好。'],
]

export const comments: DoctorComment[] = reviews.map(([patient, tags, text, words], at) => {
  const [commentShowPatientInfo, furtherPatient, feedBack] = patient.split('|')
  const [sex] = furtherPatient
  return {
    orderId: `r${9001 + at}`,
    patientId: `p${9001 + at}`,
    patientHeadUrl: portraitOf({
      name: patient,
      sex: sex === '女' ? 'female' : 'male',
      age: parseInt(furtherPatient.slice(2)),
      role: 'patient',
    }),
    commentShowPatientInfo,
    furtherPatient,
    feedBack,
    orderType: at % 3 === 1 ? '电话问诊' : '图文问诊',
    server: at === 4 ? 4 : 5,
    newTime: dayBefore(at * 6 + 2),
    commentTags: tags.split(','),
    comments: text,
    commentHighLights: words ? [words] : [],
    inquiryContentItemId: at % 2 ? '' : `i${9001 + at}`,
  }
})

const thanks: [patient: string, text: string][] = [
  [
    '林女士',
    '尊敬的陈主任：\n备孕三年，走了很多弯路。在您这里调理半年后，终于听到了宝宝的心跳。谢谢您每一次耐心的回复，也谢谢您在我最灰心的时候说的那句“别急，身体会记得怎么好起来”。祝您和家人健康平安。',
  ],
  [
    '张先生',
    '母亲的眩晕折磨了她整整两年，住过院，也看过不少专家。您只看了两次，开了十四剂药，如今她又能自己去公园散步了。全家人都感谢您。',
  ],
  ['何女士', '谢谢您把我从失眠里拉出来。现在每晚十一点前就能睡着，同事都说我气色好了。'],
  ['高先生', '孩子的鼻炎好了大半，夜里不再张着嘴睡觉。您教的按揉手法我们天天坚持，谢谢您！'],
  ['冯女士', '痛经十几年，第一次过了一个不用吃止痛药的月份。您的细心和温柔，我会一直记得。'],
  ['许女士', '感谢医生半夜还回复我的消息。吃药三天后孩子退了烧，我们悬着的心也放下了。'],
]

export const letters: ThankfulLetter[] = Array.from({ length: 12 }, (_, at) => {
  const [patientShowName, commentContent] = thanks[at % thanks.length]
  return {
    orderId: `l${9001 + at}`,
    patientId: `p${9101 + at}`,
    patientShowName,
    commentDate: dayBefore(at * 25 + 10).replace(/\D/g, ''),
    commentContent,
    inquiryContentItemId: at % 3 === 2 ? '' : `i${9101 + at}`,
  }
})

export const tips: DoctorTip[] = [
  '妙手回春',
  '医者仁心',
  '医德双馨',
  '杏林春暖',
  '仁心仁术',
  '华佗再世',
  '大医精诚',
].map(title => ({ tipImg: pictureOf('sign', title) }))

const titles = [
  '经期肚子疼，是忍还是治？',
  '三分钟学会揉足三里',
  '失眠多梦，先看看你的舌头',
  '春季养肝，这三种茶适合你',
  '孩子积食怎么办？摸肚子就知道',
  '一招缓解久坐腰酸',
  '冬日膏方，哪些人不适合吃',
  '湿疹反复，问题常在脾胃',
  '更年期，不必独自硬扛',
  '艾灸前后要注意的五件事',
  '咳嗽有痰无痰，用药大不同',
  '颈椎不舒服，枕头选对了吗',
  '中医专家谈夏季祛湿',
]

export const articles: DoctorArticle[] = titles.map((title, at) => {
  const isVideo = at % 4 === 1
  const isLink = at === titles.length - 1
  return {
    id: `a${at + 1}`,
    articleId: `a${at + 1}`,
    videoId: isVideo ? `v${at + 1}` : undefined,
    title,
    articleType: isLink ? 2 : 1,
    mediaType: isVideo ? 1 : 0,
    videoImg: isVideo ? pictureOf('cover', title) : undefined,
    videoDuration: isVideo ? 47_000 + at * 9_000 : undefined,
    summary: isLink
      ? 'https://www.example.com/health/summer'
      : '很多朋友在门诊里问过我这个问题。其实身体早就给了提示，只是我们常常忽略了它。',
    readCount: at === 3 ? 0 : 12_680 - at * 913,
    playNum: 3_201 + at,
    createTime: dayBefore(at * 9 + 1),
  }
})

export const prescriptions: AgreedPrescription[] = [
  ['养血安神膏', '膏方', '心悸失眠，多梦易醒', '养血安神，补益心脾'],
  ['健脾祛湿茶饮', '代茶饮', '腹胀困倦，大便黏腻', '健脾和胃，化湿除浊'],
  ['温经止痛丸', '丸剂', '经行腹痛，手脚冰凉', '温经散寒，活血止痛'],
  ['清咽润肺方', '汤剂', '咽干咽痒，久咳少痰', '养阴润肺，利咽止咳'],
  ['疏肝解郁方', '汤剂', '胸闷叹气，情绪低落', '疏肝理气，解郁和中'],
  ['足浴暖身包', '外用', '下肢发凉，睡眠不佳', '温阳通络，引火归元'],
  ['祛斑养颜膏', '膏方', '面色暗沉，黄褐斑', '活血化瘀，润泽肌肤'],
].map(([secretPrescName, prescTypeStr, diagnosis, effect], at) => ({
  secretPrescId: `s${at + 1}`,
  secretPrescPic: pictureOf('cover', secretPrescName),
  secretPrescName,
  prescTypeStr,
  diagnosis,
  effect,
}))
