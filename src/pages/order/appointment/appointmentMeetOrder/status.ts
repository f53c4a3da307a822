/*
 * Maps the number of a booking's state to its text, icon and tone through one table, which both
 * exported functions read.
 */
import type { IconName } from '@/components/icon/icons'

interface Status {
  text: string
  icon: IconName
  tone: 'waiting' | 'good' | 'cancelled'
}

const waiting: Status = { text: '等待医生确认', icon: 'clock', tone: 'waiting' }
const confirmed: Status = { text: '医生已确认', icon: 'tick', tone: 'good' }

const statuses: Partial<Record<number, Status>> = {
  20: waiting,
  23: waiting,
  21: confirmed,
  22: confirmed,
  30: { text: '已完成', icon: 'tick', tone: 'good' },
  31: { text: '已取消', icon: 'close', tone: 'cancelled' },
}

/** How the booking stands; nothing for a state that this app doesn't know. */
export const statusOf = (meetStatus: number): Status | undefined => statuses[meetStatus]

/**
 * Compares the shared object, so 21 and 22 count as confirmed, while the finished 30 doesn't,
 * despite its equal icon and tone.
 */
export const isConfirmed = (meetStatus: number): boolean => statusOf(meetStatus) === confirmed
