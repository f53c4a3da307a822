/*
 * Checks the texts of the order page against a small order whose fields each case overrides. The
 * tables cover the lines for a state and the countdown; the single tests cover how the row reacts
 * to used-up messages and to an unknown state.
 */
import { expect, it, vi } from 'vitest'
import { VIDEO_ORDER_STATUS as status, type VideoOrderInfo } from '@/server/types/videoOrder'
import { linesOf, rowOf, timeLeft, type SummaryLines } from './summary'

// Vitest hoists this above the imports, so the summary reads the prefix that the expected texts
// contain.
vi.mock('@/app/settings', () => ({ settings: { reminderPrefix: '0571' } }))

const talk = { doctorReplied: false, fakeUnread: false, remainDialogueTimes: 3 }
/**
 * By default the doctor fixes the time; cases with mode 1 take the queue's branches instead.
 */
const order = (values: Partial<VideoOrderInfo>) =>
  ({
    videoStatus: status.WAIT_DOCTOR_SELECT,
    mode: 2,
    no: 1,
    callTimes: 0,
    refuseTimes: 0,
    postponeNo: 0,
    videoStartTimeShow: '今天 15:20',
    estimatedTime: '15:35',
    fakeDialogueInfo: talk,
    ...values,
  }) as VideoOrderInfo

const reminder = '请注意接听开头为0571的提醒电话'
const arranging = '安排后需您确认时间才可视频，同时请注意接听开头为0571的提醒电话'
const patience = '如果48小时医生未安排就诊，您可申请退款'

it.each<[string, Partial<VideoOrderInfo>, Partial<SummaryLines>]>([
  ['the doctor looks for a time', { supportRefund: true }, { arranging, patience }],
  ['that takes too long', { supportRefund: true, canApplyRefund: true }, { arranging, canApplyRefund: true }],
  [
    'money can’t come back',
    { supportRefund: false, canApplyRefund: true },
    { arranging, canApplyRefund: false },
  ],
  [
    'a refused time was answered',
    { refuseTimes: 1, fakeDialogueInfo: { doctorReplied: true, fakeUnread: true, remainDialogueTimes: 0 } },
    { talk: { before: '医生已回复您', label: '查看对话', isNew: true }, reminder },
  ],
  [
    'the patient is next in the queue',
    { videoStatus: status.READY_VIDEO, mode: 1 },
    { queue: 0, advice: '请在前方排队不足2人时提前进入视频诊室候诊', showsCountDown: true },
  ],
  [
    'the patient has missed a call',
    { videoStatus: status.READY_VIDEO, mode: 1, no: 3, callTimes: 1, postponeNo: 2 },
    { queue: 2, advice: '医生叫号1次您未进入诊室，现将序号顺延2位', showsCountDown: true },
  ],
  [
    'the doctor has fixed the time',
    { videoStatus: status.READY_VIDEO },
    { advice: '请在视频前5分钟进入视频诊室候诊', facts: [['预约时间', '今天 15:20']], showsCountDown: true },
  ],
  [
    'the patient has booked a place',
    { videoStatus: status.SUCCESS_APPOINTMENT, mode: 1, no: 2 },
    {
      reminder,
      facts: [
        ['预约时间', '今天 15:20起'],
        ['就诊排序', '第2位'],
        ['预计', '15:35排到您'],
      ],
    },
  ],
])('says what matters when %s', (_, values, lines) => {
  // toEqual ignores keys that are undefined, such as the tips here, but a line too many with a
  // value fails. The facts are an array even when empty, hence the default.
  expect(linesOf(order(values))).toEqual({ facts: [], ...lines })
})

it('offers to ask for another time once nothing is left to say', () => {
  const proposed = { videoStatus: status.WAIT_PATIENT_CONFIRM }
  expect(rowOf(order(proposed)).refuse).toBe('我不可以，与医生沟通时间')
  const silent = { ...proposed, fakeDialogueInfo: { ...talk, remainDialogueTimes: 0 } }
  expect(rowOf(order(silent)).refuse).toBe('我不可以，申请重新安排')
})

// 14 has no row of its own, so the former one is copied and just its tone changes.
it('keeps what it said, in red, in a state that only a newer app knows', () => {
  const booked = rowOf(order({ videoStatus: status.SUCCESS_APPOINTMENT }))
  expect(rowOf(order({ videoStatus: 14 }), booked)).toEqual({ ...booked, tone: 'red' })
})

// 150 seconds are 2 full minutes and can rest for 30 seconds; 90 are 1 full minute and are looked
// at every half second.
it.each([
  [150, { text: '距离开始剩余约2分钟', again: 30_000 }],
  [90, { text: '距离开始剩余约1分钟', again: 500 }],
  [40, { text: '距离开始剩余约40秒钟', again: 500 }],
  [0, undefined],
])('counts down %i seconds', (seconds, left) => {
  // Now is 1e6 and not 0, so the last case has a real start that has been reached, rather than a
  // missing one.
  expect(timeLeft(1e6 + seconds * 1000, 1e6)).toEqual(left)
})
