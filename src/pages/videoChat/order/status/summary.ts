/*
 * Turns an order into what its page shows: rowOf gives the sign, the title and the answers on
 * offer, linesOf the texts below, and timeLeft the countdown. They work from their arguments and
 * the settings and remember nothing, so whoever wants a former row kept must pass it in. linesOf
 * starts with empty facts and adds what the state calls for, leaving WAIT_DOCTOR_SELECT to
 * arrangingLines.
 */
import type { IconName } from '@/components/icon/icons'
import { settings } from '@/app/settings'
import { VIDEO_MODE, VIDEO_ORDER_STATUS, type VideoOrderInfo } from '@/server/types/videoOrder'

const status = VIDEO_ORDER_STATUS

/** yellow: it takes its course, green: all is well, red: the patient is late */
type Tone = 'yellow' | 'green' | 'red'

export interface Row {
  sign: IconName
  tone: Tone
  title: string
  /** what the patient can do next */
  act?: string
  /** the other answer */
  refuse?: string
}

const enter = '进入视频诊室'

/**
 * rowOf may return these objects as they are, so a caller that altered one would change it for
 * later calls too. A state without an entry counts as unknown.
 */
const rows: Partial<Record<number, Row>> = {
  [status.WAIT_DOCTOR_SELECT]: { sign: 'clock', tone: 'yellow', title: '医生正在为您安排时间，请稍候' },
  [status.WAIT_PATIENT_CONFIRM]: {
    sign: 'calendar',
    tone: 'yellow',
    title: '已为您安排好视频时间',
    act: '我可以，确认时间',
    refuse: '我不可以，与医生沟通时间',
  },
  [status.REFUND]: { sign: 'tick', tone: 'green', title: '已退款', act: '重新预约' },
  [status.SUCCESS_APPOINTMENT]: { sign: 'calendar', tone: 'yellow', title: '您已预约视频问诊', act: enter },
  [status.READY_VIDEO]: { sign: 'bell', tone: 'green', title: '视频问诊即将开始', act: enter },
  [status.IN_THE_VIDEO]: { sign: 'video', tone: 'green', title: '视频问诊中', act: '返回视频' },
  [status.WAIT_PATIENT_ENTER_ROOM]: { sign: 'video', tone: 'red', title: '请立即进入诊室', act: enter },
  [status.MISS_THE_TIME]: { sign: 'info', tone: 'red', title: '未按约定时间就诊' },
  [status.WAIT_DOCTOR_ENTER_ROOM]: { sign: 'video', tone: 'green', title: '等待医生进入诊室', act: enter },
  [status.VIDEO_LACK_OF_TIME]: { sign: 'video', tone: 'yellow', title: '视频时长不足', act: enter },
  [status.VIDEO_BREAK]: { sign: 'video', tone: 'yellow', title: '视频问诊中断', act: enter },
  [status.COMPLETE]: { sign: 'tick', tone: 'green', title: '视频问诊已结束', act: '去对话' },
  [status.SELECT_TIME]: {
    sign: 'calendar',
    tone: 'yellow',
    title: '重新选择视频时间',
    act: '选择视频时间',
  },
}

/** A state that this app doesn't know keeps the former row, in red. */
export function rowOf({ videoStatus, activityContent, fakeDialogueInfo }: VideoOrderInfo, former?: Row): Row {
  const row = rows[videoStatus]
  // Spreading makes a copy, which keeps the red out of the table and out of the caller's former
  // row. Without a former row the one for WAIT_DOCTOR_SELECT stands in.
  if (!row) return { ...(former ?? rows[status.WAIT_DOCTOR_SELECT]!), tone: 'red' }
  if (videoStatus === status.WAIT_DOCTOR_SELECT && activityContent) {
    return { ...row, title: `预计就诊时间：${activityContent}` }
  }
  // Without messages left there is nothing to talk over.
  const mustAsk = row.refuse && !fakeDialogueInfo?.remainDialogueTimes
  return mustAsk ? { ...row, refuse: '我不可以，申请重新安排' } : row
}

/** What the patient reads below the title; what doesn't concern the state is missing. */
export interface SummaryLines {
  subtitle?: string
  /** what happens until the time is fixed */
  arranging?: string
  /** leads to the talk about the time */
  talk?: { before: string; label: string; isNew: boolean }
  /** at the foot: what was said about the time */
  formerTalk?: boolean
  patience?: string
  /**
   * Missing until a refund can be applied for; then it says whether the order supports one, so
   * false differs from missing.
   */
  canApplyRefund?: boolean
  advice?: string
  calls?: number
  reminder?: string
  tips?: string
  /** patients before this one */
  queue?: number
  /** the patient is asked whether they can then */
  proposed?: string
  facts: [label: string, value: string][]
  showsCountDown?: boolean
}

const isOneOf = (value: number, ...values: number[]) => values.includes(value)
/**
 * A function, so that the prefix is read when the text is needed and not when the module loads.
 */
const reminder = () => `请注意接听开头为${settings.reminderPrefix}的提醒电话`

export function linesOf(order: VideoOrderInfo): SummaryLines {
  const {
    videoStatus: now,
    mode,
    no,
    postponeNo,
    callTimes,
    estimatedTime,
    videoStartTimeShow: start,
  } = order
  const { fakeDialogueInfo: talk } = order
  const isQueue = mode === VIDEO_MODE.PATIENT_SELECT_TIME
  const lines: SummaryLines = { facts: [] }

  if (isOneOf(now, status.REFUND, status.MISS_THE_TIME, status.SELECT_TIME)) lines.subtitle = order.subtitle
  if (now === status.WAIT_DOCTOR_SELECT) Object.assign(lines, arrangingLines(order))
  if (now === status.READY_VIDEO) {
    lines.showsCountDown = true
    // Place 1 gives 0 patients ahead, and a place of 0 doesn't go below that. An unknown place
    // leaves the line out.
    if (isQueue && no !== undefined) lines.queue = Math.max(0, no - 1)
    // In a queue, a missed call is told only if both numbers are above zero: callTimes 1 with
    // postponeNo 2 says one call and two places back. Otherwise the general advice stands.
    if (mode === VIDEO_MODE.DOCTOR_SELECT_TIME) lines.advice = '请在视频前5分钟进入视频诊室候诊'
    else if (isQueue && callTimes && postponeNo) {
      lines.advice = `医生叫号${callTimes}次您未进入诊室，现将序号顺延${postponeNo}位`
    } else lines.advice = '请在前方排队不足2人时提前进入视频诊室候诊'
  }
  if (now === status.VIDEO_LACK_OF_TIME) lines.advice = '如未结束请尽快返回诊室继续就诊'
  if (now === status.COMPLETE) lines.advice = '医生开出处方后，您可在此页面购买也可直接在对话页购买'
  if (now === status.WAIT_PATIENT_ENTER_ROOM) lines.calls = callTimes
  if (now === status.WAIT_PATIENT_CONFIRM) {
    lines.proposed = start
    // True under the same condition that makes rowOf offer a new arrangement instead of a talk.
    lines.formerTalk = !talk.remainDialogueTimes
  }

  const waits = isOneOf(
    now,
    status.SUCCESS_APPOINTMENT,
    status.WAIT_PATIENT_ENTER_ROOM,
    status.WAIT_DOCTOR_ENTER_ROOM,
    status.VIDEO_LACK_OF_TIME,
    status.VIDEO_BREAK,
  )
  if (waits || now === status.WAIT_PATIENT_CONFIRM) {
    lines.reminder = reminder()
    lines.tips = order.tips
  }
  // READY_VIDEO with a queue gets no facts: its place is already told by the number of patients
  // ahead.
  if (waits || (now === status.READY_VIDEO && !isQueue)) {
    if (start) lines.facts.push(['预约时间', isQueue ? `${start}起` : start])
    // After a break the start time stays, but place and estimate are left out.
    if (isQueue && now !== status.VIDEO_BREAK) {
      if (no) lines.facts.push(['就诊排序', `第${no}位`])
      if (estimatedTime) lines.facts.push(['预计', `${estimatedTime}排到您`])
    }
  }
  return lines
}

function arrangingLines(order: VideoOrderInfo): Partial<SummaryLines> {
  const { refuseTimes, activityContent, canApplyRefund, supportRefund, tips, fakeDialogueInfo: talk } = order
  const lines: Partial<SummaryLines> = { tips }
  if (!refuseTimes) {
    lines.arranging = activityContent
      ? '医生正在为您安排，需您确认才可进行视频'
      : `安排后需您确认时间才可视频，同时请注意接听开头为${settings.reminderPrefix}的提醒电话`
  }
  // Returns before the talk, the reminder and the 48 hours' patience are added; tips stay, and so
  // does the arranging text if no time was refused.
  if (canApplyRefund) return { ...lines, canApplyRefund: supportRefund }
  if (refuseTimes) {
    lines.talk = {
      before: talk.doctorReplied ? '医生已回复您' : '感谢您的等待',
      label: talk.remainDialogueTimes > 0 ? '继续沟通' : '查看对话',
      isNew: talk.doctorReplied && talk.fakeUnread,
    }
    lines.reminder = reminder()
  }
  if (supportRefund) lines.patience = '如果48小时医生未安排就诊，您可申请退款'
  return lines
}

const MINUTE = 60_000

/** What is left until the start, and in how many milliseconds to look again; nothing once it has passed. */
export function timeLeft(start: number, now: number): { text: string; again: number } | undefined {
  const left = start - now
  // The first check also catches NaN, which the comparison would let through.
  if (!start || left <= 0) return
  const minutes = Math.floor(left / MINUTE)
  const rest = minutes ? `${minutes}分钟` : `${Math.floor(left / 1000)}秒钟`
  // Rounded down, 119 seconds read as 1 minute. From there on a look every 500 ms keeps the change
  // to seconds, and each second after it, from showing late.
  return { text: `距离开始剩余约${rest}`, again: minutes > 1 ? 30_000 : 500 }
}
