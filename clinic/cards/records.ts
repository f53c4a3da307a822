/*
 * Builds the cards that put a consultation on paper, such as patient data, payment tips, goods and
 * reminders. Name, sex, age and area come from the scene, while complaints, amounts and advice are
 * fixed. Where a card keeps its data depends on its kind: withMeta writes clientMeta, withNewMeta
 * writes clientMetaNew, and the patient sheets add a msgPayload. Moving data from one to another
 * changes the message's shape, not just its wording.
 */
import type {
  DoctorAdviceCard,
  FurtherTipCard,
  GuidanceCard,
  PayTipCard,
  PhotosCard,
  SaveMobileCard,
  SnapshotMeta,
} from '@/server/types/chatCards'
import { ARRIVED } from '../herbs/order.ts'
import { pictureOf } from '../pictures/addresses.ts'
import { goodsNamed } from '../shop/goods.ts'
import { dayAndTime, withMeta, withNewMeta, type Sample, type Scene } from './sample.ts'

/** Goods of the mall on a doctor's sheet. */
const advised = (name: string) => ({ commodityId: goodsNamed(name).id, name })

/**
 * Built once when the module loads; the patient sheet and the photo card share this one array, so
 * it must not be changed in place.
 */
const photos = ['tongueTop', 'tongueBottom', 'face'].map(name => pictureOf('example', name))

const payTip = (
  templateType: PayTipCard['templateType'],
  title: string,
  summary: string,
  amount: string,
): Sample => {
  // The tip doesn't depend on the scene: its entries are made once per payTip call, and the
  // returned function only serialises them again. The amount is display text, currency sign
  // included.
  const entries = [
    { key: '费用项目', value: '代煎费' },
    { key: '金额', value: amount },
  ]
  return () => withMeta<PayTipCard>('MsgChatTemplate', { templateType, title, summary, entries, data: 'x1' })
}

/**
 * Both patient sheets carry this same meta, so only their msgPayload tells the two layouts apart.
 */
const snapshot: SnapshotMeta = { orderTypeNew: 'charge', newStyleVersion: '', recordId: '', snapshotId: 's1' }

const told = ({ patient, area }: Scene) => ({
  patientVO: {
    patientName: patient.nickName,
    patientSex: patient.sexStr,
    patientAge: patient.ageStr,
    patientHeight: 165,
    patientWeight: 58,
    patientArea: area,
  },
  orderTypeLabel: '图文问诊',
  conditionReport: '近两个月入睡困难，半夜易醒，白天乏力、口干。',
  patientSickHistory: '无',
  patientAllergy: '青霉素过敏',
  requireQuestions: true,
  answerQuestionNum: 6,
  requireDiagnosisPictures: true,
  diagnosisPictures: photos,
})

/** What the consultation has on paper: the patient's data, payments, goods and reminders. */
export const records: Record<string, Sample> = {
  // The newer layout spreads the data directly into msgPayload and marks it with newVersion.
  MsgPatientInfoSnapshot: scene => ({
    ...withMeta('MsgPatientInfoSnapshot', snapshot),
    msgPayload: { newVersion: true, ...told(scene) },
  }),
  // The older layout nests everything under patientInfoSnapshot and has no newVersion. It takes
  // the age from ageMonths and the sex from patient.sex, where told uses ageStr and sexStr.
  olderPatientInfo: ({ patient, area }) => ({
    ...withMeta('MsgPatientInfoSnapshot', snapshot),
    msgPayload: {
      patientInfoSnapshot: {
        patientName: patient.nickName,
        patientMonths: patient.ageMonths,
        patientSex: patient.sex,
        patientHeight: 165,
        patientWeight: 58,
        patientArea: area,
        label: '图文问诊',
        disease: '失眠',
        currentSick: '入睡困难两个月，半夜易醒',
        patientSickHistory: '',
        patientAllergyHistory: '青霉素',
      },
    },
  }),
  MsgChatTemplate: payTip('to_pay_tip', '您有一笔费用待支付', '支付后药房开始煎药', '¥36'),
  payTipPaid: payTip('pay_success', '支付成功', '药房已开始煎药', '¥36'),
  payTipRefunded: payTip('refund_success', '退款成功', '款项已原路退回', '¥36'),
  // The third argument fixes the clock while the day follows the scene: on 20 May dt is "5月20日
  // 10:20", whatever the hour is.
  MsgTongueFacePic: scene =>
    withNewMeta<PhotosCard>('MsgTongueFacePic', {
      title: '舌面照已发送给医生',
      dt: dayAndTime(scene, 0, '10:20'),
      tongueFacePic: photos,
      buttonText: '查看照片',
    }),
  // The three goods cover different states: on sale with orderStatus 0, on sale with orderStatus
  // 1, and onSale '0'. The sheet's own orderStatus is a string, but that of each item is a number.
  MsgGuidance: scene =>
    withNewMeta<GuidanceCard>('MsgGuidance', {
      title: '调理指导单',
      dt: dayAndTime(scene, 0, '10:30'),
      patientName: scene.patient.nickName,
      patientSex: scene.patient.sexStr,
      patientAge: scene.patient.ageStr,
      directionDesc: '睡前一小时泡脚，配合代茶饮',
      guidanceId: 'g1',
      orderStatus: '1',
      commodities: [
        { ...advised('酸枣仁百合茶'), commodityNo: 1, number: 2, onSale: '1', orderStatus: 0 },
        { ...advised('玫瑰足浴包'), commodityNo: 2, number: 1, onSale: '1', orderStatus: 1 },
        { ...advised('艾草足浴包'), commodityNo: 3, number: 1, onSale: '0', orderStatus: 0 },
      ],
    }),
  // Date carries days over the end of a month, so 14 days from 20 May give 3 June.
  MsgPatientFurtherTip: scene =>
    withNewMeta<FurtherTipCard>('MsgPatientFurtherTip', {
      title: '复诊提醒',
      furtherDate: dayAndTime(scene, 14, ''),
      furtherContent: '药吃完后请及时复诊，医生会根据您的情况调整处方。',
      text: '按时复诊，疗效更好',
    }),
  // The Swedish locale writes dates as year-month-day, such as 2030-05-20, in local time;
  // toISOString would give the UTC day, which can differ near midnight.
  MsgDoctorAdviceTip: ({ now }) =>
    withNewMeta<DoctorAdviceCard>('MsgDoctorAdviceTip', {
      title: '医嘱提醒',
      sendTime: now.toLocaleDateString('sv'),
      doctorAdviceContent: '早晚饭后半小时温服，忌生冷、辛辣、浓茶。',
      orderId: ARRIVED,
    }),
  MsgNotifyPatientSaveMobile: scene =>
    withNewMeta<SaveMobileCard>('MsgNotifyPatientSaveMobile', {
      dt: dayAndTime(scene, 0, '10:00'),
      description: '医生将通过以下号码与您联系，保存后来电不会被误认为骚扰电话。',
      name: '青禾中医问诊电话',
      mobiles: ['13800002001', '13800002002', '01088880000'],
    }),
}
