/*
 * Picks the rows by state and mode. In READY_VIDEO with a queue they give the wait and the people
 * ahead; otherwise, in the states of the two lists, the start time, plus the place in the queue
 * before the call. Other states yield an empty list.
 */
import { VIDEO_MODE, VIDEO_ORDER_STATUS, type VideoOrderInfo } from '@/server/types/videoOrder'

const status = VIDEO_ORDER_STATUS
const beforeCall: readonly number[] = [
  status.SUCCESS_APPOINTMENT,
  status.WAIT_PATIENT_ENTER_ROOM,
  status.WAIT_DOCTOR_ENTER_ROOM,
]
const afterCall: readonly number[] = [status.VIDEO_LACK_OF_TIME, status.VIDEO_BREAK]

/** What patients read of their time and their place while they wait: labels with their values. */
export function waitRows(order: VideoOrderInfo): [label: string, value: string][] {
  const { videoStatus, mode, videoStartTimeShow: start, no, waitTime } = order
  const hasQueue = mode === VIDEO_MODE.PATIENT_SELECT_TIME
  const isSoon = videoStatus === status.READY_VIDEO
  if (isSoon && hasQueue) {
    const rows: [string, string][] = waitTime ? [['预计需等待', waitTime]] : []
    // Places count from 1: place 3 reads as 2 people ahead.
    if (no) rows.push(['前方排队', `${no - 1}人`])
    return rows
  }
  const isBefore = beforeCall.includes(videoStatus)
  if (!isSoon && !isBefore && !afterCall.includes(videoStatus)) return []
  const rows: [string, string][] = start ? [['预约时间', hasQueue ? `${start}起` : start]] : []
  if (hasQueue && isBefore && no) rows.push(['就诊排序', `第${no}位`])
  return rows
}
