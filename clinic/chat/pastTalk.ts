/*
 * Builds one finished consultation and its conversation for a fixed doctor and patient, as
 * ready-made records. The sayings are written down in the order they were spoken, the plan for the
 * arrived herb order among them, and are then given ids, topic and times. Both exports count back
 * from the moment they are called, so the history has the same age whenever it is made.
 */
import type { PlanMeta } from '@/server/types/chatCards'
import { formateDate, ONE_DAY_TIMESTAMP } from '@/utils/time'
import { withNewMeta } from '../cards/sample.ts'
import type { ConsultOrder } from '../consultations/consults.ts'
import { ARRIVED } from '../herbs/order.ts'
import { recipes } from '../herbs/prescription.ts'
import { text } from './consultCourse.ts'
import { topicOf, type Conversation, type Saying } from './conversations.ts'

const pair = { doctorId: 'd1', patientId: 'p1001' }

/**
 * Nine days and three hours ago. The clock is read at each call, so two calls can differ by a
 * millisecond.
 */
const beginning = () => Date.now() - 9 * ONE_DAY_TIMESTAMP - 3 * 3_600_000

/** The consultation to which it belongs. */
export const pastConsult = (): ConsultOrder => ({
  ...pair,
  orderId: 'former',
  personId: '10001',
  orderType: 'charge',
  status: 'ended',
  price: 80,
  createdAt: beginning(),
  endedAt: beginning() + ONE_DAY_TIMESTAMP,
  formDue: false,
  startTime: '',
})

/**
 * The sender set here outlasts the doctor whom `pastTalk` puts in by default.
 */
const told = (msgDesc: string): Saying => ({ ...text(msgDesc), from: pair.patientId })

/** The plan of the order that has arrived. */
function paidPlan(time: number): Saying {
  // The first recipe becomes 处方一, the second 处方二; the numerals reach no further than two.
  const prescriptions = recipes.map(({ disease, symptom }, index) => ({
    diagnosisTitle: `处方${'一二'[index]} · 中药饮片`,
    disease,
    diagnosis: symptom,
    charged: 1,
    deleted: 0,
  }))
  return {
    ...withNewMeta<Partial<PlanMeta>>('MsgDiagnosis', { dt: formateDate(time, 'm') }),
    msgId: `dx-${ARRIVED}`,
    msgPayload: {
      multiDiagnosis: true,
      diagnosisCount: prescriptions.length,
      prescMsgVo: { ...prescriptions[0], patientName: '林淑芬', patientSex: '1', patientAge: '64岁' },
      prescMsgList: prescriptions,
      charged: 1,
      latestHerbOrderId: ARRIVED,
    },
  }
}

/** What a patient with a history finds on the message tab: how she came to her medicine. */
export function pastTalk(): Record<string, Conversation> {
  const begin = beginning()
  const sayings: Saying[] = [
    { msgType: 'MsgStartOrder', msgDesc: '问诊开始' },
    text('您好，我是陈静怡。请说说哪里不舒服，多久了？'),
    told('睡不好两个多月了，半夜两三点就醒，白天没力气。最近胃口也差，饭后胃胀。'),
    text('心情急躁的时候，胃胀会不会更明显？平时怕吃凉的吗？'),
    told('会，一着急就胀。凉的不敢吃。'),
    text('明白了。安神和调胃要一起来，开了两个方子，您看一下。晚上十一点前睡，少喝浓茶。'),
    paidPlan(begin + 5 * 60_000),
    told('好的，谢谢陈医生。'),
    text('药吃完后再来复诊，看看调理的效果。'),
    { msgType: 'MsgEndOrder', msgDesc: '问诊已结束' },
  ]
  const topicId = topicOf(pair)
  // What stands before the spread is a default, what follows it holds for every message. Times
  // rise by a minute, so the fourth message lies at `begin` + 180000: paging needs them distinct
  // and ascending.
  const messages = sayings.map((saying, index) => ({
    msgId: `past${index}`,
    from: pair.doctorId,
    ...saying,
    topicId,
    // None of it belongs to what is bought later.
    orderId: 'former',
    msgTime: begin + index * 60_000,
    deleted: 0 as const,
  }))
  // The key must be what `topicOf` gives, or `Conversations.of` would begin an empty talk beside
  // this one.
  return { [topicId]: { ...pair, topicId, messages, unread: 0 } }
}
