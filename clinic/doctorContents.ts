/*
 * Holds the texts of a doctor's page and shapes them into the records that the server's types ask
 * for. Short tuples carry what differs, while ids, dates and kinds mostly come from an entry's
 * position, so inserting or moving an entry changes those of its neighbours. Dates grow older down
 * a list because the offset in days rises with the position. They are worked out once, when the
 * module loads, and not again for each request.
 */
import type {
  AgreedPrescription,
  DoctorArticle,
  DoctorComment,
  DoctorNotice,
  DoctorTip,
  InquiryRecord,
  ReviewSummary,
  ThankfulLetter,
} from '@/server/types/doctorProfile'
import { formateDate, ONE_DAY_TIMESTAMP } from '@/utils/time'
import { pictureOf, portraitOf } from './pictures/addresses.ts'

/** What patients and the doctor have written: the same texts for every doctor, the newest first. */

const dayBefore = (days: number) => formateDate(Date.now() - days * ONE_DAY_TIMESTAMP)

export const notices: DoctorNotice[] = [
  { content: '<p>国庆期间（10月1日至3日）停诊，线上问诊照常回复，请大家合理安排复诊时间。</p>' },
]

/**
 * `patient` packs name, sex with age, and complaint between bars, and `tags` are parted by ASCII
 * commas, since both are split below. Keep `words` an exact part of `text`, as it is wherever it
 * is given, since it becomes the highlight.
 */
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
  [
    '冯**|女 38岁|产后腰痛',
    '疗效显著,耐心倾听',
    '生完孩子腰一直酸，抱娃都费劲。吃药加艾灸，一个月后能正常带孩子了。',
    '能正常带孩子了',
  ],
  [
    '陈**|男 55岁|高血压',
    '专业负责',
    '没有让我停西药，而是慢慢配合调理，血压比以前平稳，头也不胀了。',
    '血压比以前平稳',
  ],
  [
    '褚**|女 24岁|痤疮',
    '态度和蔼,疗效显著',
    '下巴反复长痘，外用的药膏都试遍了。医生说和脾胃有关，喝了三周药，脸干净多了。',
    '脸干净多了',
  ],
  ['卫**|女 62岁|膝关节痛', '讲解细致', '天一凉膝盖就疼。医生教我热敷和锻炼的方法，还提醒我药要饭后喝。'],
  [
    '蒋**|男 30岁|慢性咽炎',
    '回复及时',
    '晚上十点发的消息，半小时就回了。嗓子里的异物感少了一大半。',
    '异物感少了一大半',
  ],
  [
    '沈**|女 33岁|备孕调理',
    '耐心倾听,专业负责',
    '问得很细，从月经到睡眠到心情。调理四个月，上周测出两道杠，特地来报喜！',
    '两道杠',
  ],
  [
    '韩**|男 48岁|脂肪肝',
    '用药谨慎',
    '药量不大，更多是让我少喝酒、多走路。三个月复查，转氨酶正常了。',
    '转氨酶正常了',
  ],
  ['杨**|女 41岁|偏头痛', '疗效显著', '一疼就要躺一天的老毛病，这个月只犯了一次，而且很轻。'],
  ['朱**|女 5岁|积食', '态度和蔼', '女儿不爱吃饭、口气重，喝了五天药胃口就开了，药也不苦。', '胃口就开了'],
  ['秦**|男 36岁|过敏性鼻炎', '讲解细致,疗效显著', '早上不再一连打十几个喷嚏了，换季也没有加重。'],
  ['许**|女 57岁|心悸', '专业负责', '先让我去做了心电图，确认没有大问题才开方，这样的医生让人放心。'],
]

/**
 * Positions count from 0: position 4 gets 4 for `server` and the rest 5; 1, 4, 7 and so on are by
 * phone; even ones carry an inquiry's id. The square spreads the dates: position 2 is 14 days old,
 * position 17 is 869.
 */
export const comments: DoctorComment[] = reviews.map(([patient, tags, text, words], at) => {
  const [commentShowPatientInfo, furtherPatient, feedBack] = patient.split('|')
  // Destructuring a string yields its first character: '女 36岁' gives '女', and `slice(2)` below
  // leaves '36岁', of which `parseInt` reads 36. So the sex must be one character and one space
  // must follow.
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
    // The last ones are older than two years.
    newTime: dayBefore(at * at * 3 + 2),
    commentTags: tags.split(','),
    comments: text,
    commentHighLights: words ? [words] : [],
    inquiryContentItemId: at % 2 ? '' : `i${9001 + at}`,
  }
})

/**
 * Written by hand, not counted from `comments`, so a new review doesn't change it. The keys keep
 * the order in which they stand here, and `value` numbers them from 1.
 */
export const reviewSummary: ReviewSummary = {
  satisfaction: '98.6%',
  commentTagVOList: Object.entries({
    疗效显著: 14,
    态度和蔼: 12,
    讲解细致: 9,
    专业负责: 8,
    回复及时: 5,
    耐心倾听: 4,
  }).map(([tagName, tagCount], at) => ({ value: String(at + 1), tagName, tagCount })),
}

const consultations: [patient: string, kind: string, symptom: string, words: string[], reply: string][] = [
  [
    '女 32岁 月经不调',
    '图文问诊',
    '近半年月经推迟十天左右，量少色暗，小腹发凉，平时怕冷、手脚冰凉，熬夜后更明显。',
    ['月经推迟', '小腹发凉'],
    '从舌苔看属于寒凝血瘀，先温经散寒，经前一周开始服药。',
  ],
  [
    '男 45岁 失眠',
    '电话问诊',
    '入睡困难两年，凌晨三点容易醒，醒后心烦，白天没有精神。',
    ['入睡困难'],
    '肝郁化火扰了心神，先清肝安神，晚上少看手机。',
  ],
  [
    '女 27岁 多囊卵巢',
    '视频问诊',
    '体重一年长了八公斤，月经两三个月来一次，脸上反复长痘，备孕中。',
    ['月经两三个月来一次', '备孕'],
    '痰湿偏重，药物之外每天快走四十分钟，三个月后复查激素。',
  ],
]

export const inquiryLabels = [
  '月经不调',
  '痛经',
  '失眠',
  '多囊卵巢',
  '更年期',
  '脾胃不和',
  '产后调理',
  '备孕',
  '痤疮',
  '乳腺增生',
  '偏头痛',
]

/**
 * The three are dated 1, 5 and 9 days back. Their ids start at i9001, as do those that `comments`
 * refer to, so both must change together.
 */
export const inquiries: InquiryRecord[] = consultations.map(
  ([patientText, inquiryType, symptom, symptomHightLight, doctorReply], at) => ({
    itemId: `i${9001 + at}`,
    patientText,
    inquiryType,
    symptom,
    symptomHightLight,
    doctorReply,
    doctorReplyTime: dayBefore(at * 4 + 1),
  }),
)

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
  ['董先生', '高血压吃了八年药，头总是昏沉。您让我先学会好好睡觉，再慢慢调方子。现在血压稳了，人也轻快了。'],
  [
    '程女士',
    '产后那段日子，我常常一个人掉眼泪。您在问诊最后说“你已经做得很好了”，这句话比药还管用。谢谢您。',
  ],
  ['魏女士', '父亲化疗后吃不下饭，您的健脾方让他重新端起了碗。他说，等天暖和了，要亲自去医馆给您鞠个躬。'],
  ['丁先生', '湿疹反复五年，夏天从不敢穿短袖。今年夏天，我终于带孩子去海边游了泳。'],
  ['苏女士', '您总说“不急，我们慢慢来”。四个月过去，那些查不出原因的疲惫真的慢慢走了。'],
  ['叶女士', '女儿咳嗽两个月，去了三家医院。您看完舌苔只开了五味药，一周就好了。孩子说，以后也想当中医。'],
]

/**
 * Only the digits of the date remain, so 2025-12-31 becomes 20251231. Patients start at p9101,
 * clear of the reviews' p9001 to p9018. Every third letter has no inquiry.
 */
export const letters: ThankfulLetter[] = thanks.map(([patientShowName, commentContent], at) => ({
  orderId: `l${9001 + at}`,
  patientId: `p${9101 + at}`,
  patientShowName,
  commentDate: dayBefore(at * 25 + 10).replace(/\D/g, ''),
  commentContent,
  inquiryContentItemId: at % 3 === 2 ? '' : `i${9101 + at}`,
}))

export const tips: DoctorTip[] = [
  '妙手回春',
  '医者仁心',
  '医德双馨',
  '杏林春暖',
  '仁心仁术',
  '华佗再世',
  '大医精诚',
].map(title => ({ tipImg: pictureOf('pennant', title) }))

/**
 * `beginning` also tells the kind: an empty one makes a video, one that starts with 'https:' a
 * link, whose address then stands as its summary, and other text an ordinary article.
 */
const writings: [title: string, beginning: string][] = [
  ['经期肚子疼，是忍还是治？', '偶尔的酸胀不必担心，疼到直冒冷汗、离不开止痛药，就该找找原因了。'],
  ['三分钟学会揉足三里', ''],
  ['失眠多梦，先看看你的舌头', '舌尖红、舌苔黄、舌边有齿痕，同样睡不着，调理的方向完全不同。'],
  ['春季养肝，这三种茶适合你', '玫瑰花、枸杞、陈皮，家里常备的东西，喝对了才有用。'],
  ['孩子积食怎么办？摸肚子就知道', '肚皮发硬、手心发热、半夜踢被子，多半是吃多了。'],
  ['一招缓解久坐腰酸', ''],
  ['冬日膏方，哪些人不适合吃', '感冒没好、舌苔厚腻、正在拉肚子的朋友，先别急着进补。'],
  ['湿疹反复，问题常在脾胃', '只涂药膏不忌口，往往好了又来。内外同调才能断根。'],
  ['更年期，不必独自硬扛', '潮热、失眠、爱发火，不是脾气变坏了，是身体在换季。'],
  ['艾灸前后要注意的五件事', ''],
  ['咳嗽有痰无痰，用药大不同', '干咳要润，湿咳要化，随手买的止咳糖浆可能帮倒忙。'],
  ['颈椎不舒服，枕头选对了吗', '一拳高、有支撑、不过软，记住这三点就够了。'],
  ['中医专家谈夏季祛湿', 'https://www.example.com/health/summer'],
]

/**
 * `readCount` falls by 913 a place, from 12680 to 1724 at the thirteenth; a fifteenth entry would
 * get -102, so a longer list needs a smaller step. The fourth has 0 whatever its place gives.
 */
export const articles: DoctorArticle[] = writings.map(([title, summary], at) => {
  const isVideo = !summary
  const isLink = summary.startsWith('https:')
  return {
    id: `a${at + 1}`,
    articleId: `a${at + 1}`,
    videoId: isVideo ? `v${at + 1}` : undefined,
    title,
    articleType: isLink ? 2 : 1,
    mediaType: isVideo ? 1 : 0,
    videoImg: isVideo ? pictureOf('cover', title) : undefined,
    videoDuration: isVideo ? 47_000 + at * 9_000 : undefined,
    summary,
    readCount: at === 3 ? 0 : 12_680 - at * 913,
    playNum: 3_201 + at,
    createTime: dayBefore(at * 9 + 1),
  }
})

/**
 * The columns are read by position: name, form, diagnosis, effect. The name also goes to
 * `pictureOf` for the cover, and the id follows from the row's place, s1 to s7.
 */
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
