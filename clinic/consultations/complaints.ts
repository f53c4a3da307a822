import type { PlanSummary } from '@/server/types/chatCards'

/** What patients come with, and what doctors do about it. */
export interface Complaint extends Pick<PlanSummary, 'disease' | 'diagnosis'> {
  words: RegExp
  /** what a doctor wants to know beside how long it has lasted */
  question: string
  /** grams of one dose, by name */
  herbs: Record<string, number>
  /** what helps besides, from the clinic's shop */
  goods: string
}

const complaints: Complaint[] = [
  {
    words: /睡|失眠|不寐|多梦/,
    question: '是入睡难，还是半夜容易醒？白天会不会心慌、乏力？',
    disease: '失眠',
    diagnosis: '心脾两虚证',
    herbs: { 黄芪: 20, 当归: 10, 党参: 15, 茯苓: 15, 酸枣仁: 20, 远志: 6, 龙眼肉: 10, 炙甘草: 6 },
    goods: '酸枣仁百合茶',
  },
  {
    words: /胃|腹|消化|反酸|便|食欲/,
    question: '不舒服多在饭前还是饭后？大便是偏干还是偏稀？平时怕吃凉的吗？',
    disease: '胃脘不适',
    diagnosis: '脾胃虚寒证',
    herbs: { 党参: 15, 白术: 12, 茯苓: 15, 干姜: 6, 陈皮: 6, 砂仁: 6, 炙甘草: 6 },
    goods: '茯苓山药糕',
  },
  {
    words: /咳|痰|感冒|嗓|咽|鼻/,
    question: '痰是白的还是黄的？有没有发热、怕冷？',
    disease: '咳嗽',
    diagnosis: '风邪犯肺证',
    herbs: { 荆芥: 10, 桔梗: 10, 紫菀: 10, 百部: 10, 白前: 10, 陈皮: 6, 炙甘草: 6 },
    goods: '秋梨枇杷膏',
  },
  {
    // "头发晕" is a head that feels dizzy.
    words: /脱发|掉发|斑?秃|(洗头.*)?头发(?![晕昏胀沉麻])/,
    question: '是整片变稀，还是一块一块地掉？最近睡得好吗，压力大不大？',
    disease: '脱发',
    diagnosis: '肝肾不足证',
    herbs: { 熟地黄: 15, 当归: 10, 白芍: 12, 川芎: 6, 天麻: 10, 木瓜: 10, 菟丝子: 12, 桑椹: 15 },
    goods: '九蒸黑芝麻丸',
  },
  {
    words: /头(?![^，。,]*[脱掉秃痒痘疹屑])|晕/,
    question: '头痛是胀痛还是刺痛？多在什么时候发作？最近量过血压吗？',
    disease: '头痛',
    diagnosis: '肝阳上亢证',
    herbs: { 天麻: 10, 钩藤: 15, 石决明: 20, 栀子: 10, 牛膝: 12, 杜仲: 12, 桑寄生: 15, 茯神: 15 },
    goods: '天麻菊花茶',
  },
  {
    words: /月经|经期|经行|痛经|更年/,
    question: '周期大概多少天？量多不多，有没有血块？经前会不会胸胀、烦躁？',
    disease: '月经不调',
    diagnosis: '肝郁血虚证',
    herbs: { 柴胡: 10, 当归: 10, 白芍: 15, 白术: 10, 茯苓: 15, 薄荷: 6, 炙甘草: 6 },
    goods: '玫瑰红枣茶',
  },
  {
    words: /腰|腿|颈|肩|膝|关节/,
    question: '受凉或久坐会加重吗？手脚有没有发麻？',
    disease: '腰腿痛',
    diagnosis: '寒湿痹阻证',
    herbs: { 独活: 10, 桑寄生: 15, 杜仲: 12, 牛膝: 12, 秦艽: 10, 防风: 10, 当归: 10, 川芎: 10 },
    goods: '红花肩颈贴',
  },
  {
    words: /皮|疹|痒|痘|斑/,
    question: '长在哪些部位？遇热、吃辛辣会不会更痒？方便的话拍张照片给我看看。',
    disease: '湿疹',
    diagnosis: '脾虚湿蕴证',
    herbs: { 苍术: 10, 厚朴: 10, 陈皮: 6, 茯苓: 15, 泽泻: 10, 白鲜皮: 15, 薏苡仁: 20 },
    goods: '薏米红豆茶',
  },
]

const unclear: Complaint = {
  words: /^/,
  question: '之前看过医生、吃过什么药吗？',
  disease: '体虚乏力',
  diagnosis: '气血两虚证',
  herbs: { 党参: 15, 白术: 10, 茯苓: 15, 当归: 10, 川芎: 6, 白芍: 12, 熟地黄: 15, 炙甘草: 6 },
  goods: '黄芪枸杞茶',
}

/** What is well, as in "睡眠还可以", is no complaint. */
const fine = /[^\p{P}\s]*(还可以|还好|还行|不错)/gu

/** What somebody names first is what they come with: "咳得睡不着" is a cough. */
export function complaintIn(words: string): Complaint {
  const ill = words.replace(fine, '')
  const places = complaints.map(complaint => ({ complaint, place: ill.search(complaint.words) }))
  const named = places.filter(({ place }) => place >= 0).sort((a, b) => a.place - b.place)
  return named[0]?.complaint ?? unclear
}
