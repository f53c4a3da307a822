import { VIDEO_MODE, VIDEO_ORDER_STATUS } from '@/server/types/videoOrder'

const status = VIDEO_ORDER_STATUS

interface Step {
  lines: [string, string]
  /** the states in which the order stands at it */
  now: readonly number[]
}

const waiting = [status.SUCCESS_APPOINTMENT, status.READY_VIDEO, status.WAIT_DOCTOR_ENTER_ROOM]
const calling = [status.WAIT_PATIENT_ENTER_ROOM, status.IN_THE_VIDEO, status.VIDEO_BREAK]

const stepsWith = (second: string, late: readonly number[], confirm: readonly number[]): Step[] => [
  { lines: ['医生', '安排时间'], now: [status.WAIT_DOCTOR_SELECT] },
  { lines: ['患者', second], now: confirm },
  { lines: ['预约', '成功'], now: [] },
  { lines: ['等待', '视频开始'], now: waiting },
  { lines: ['开始', '视频'], now: [...calling, ...late] },
  { lines: ['视频', '结束'], now: [status.VIDEO_LACK_OF_TIME, status.COMPLETE, status.REFUND] },
]

const arranged = stepsWith('确认时间', [status.MISS_THE_TIME], [status.WAIT_PATIENT_CONFIRM])
const chosen = stepsWith('选择时间', [], [])

/** The way of an order, and the place where it stands; -1 where no step says so. */
export function stepsOf(videoStatus: number, mode: number): { steps: Step[]; at: number } {
  const steps = mode === VIDEO_MODE.DOCTOR_SELECT_TIME ? arranged : chosen
  return { steps, at: steps.findIndex(({ now }) => now.includes(videoStatus)) }
}
