/*
 * Runs servicesOf on small replies and compares the rows as texts of name and button, so one
 * expectation covers which services appear, their order and their wording.
 */
import { describe, expect, it } from 'vitest'
import type { ChatOnlinePage } from '@/server/types/chatPage'
import { servicesOf } from './services'

const rows = (info: ChatOnlinePage, openMeet = false) =>
  servicesOf(info, { openMeet }).map(({ name, button }) => `${name} ${button}`)
const allReserved = { hasReserveOrder: true, reserveTime: '明天 09:00', btnText: '查看预约' }

describe('the services under a conversation', () => {
  it('begin with a visit to the studio, and have one to the hospital after the consultations', () => {
    const consultSwitch = { consultOn: true, picConsultOn: true, canAppointment: true }
    expect(rows({ consultSwitch }, true)).toEqual(['预约挂号 立即预约', '图文问诊 点此问诊'])
    expect(rows({ consultSwitch })).toEqual(['图文问诊 点此问诊', '门诊预约 立即预约'])
  })

  it('let a reservation count before free help only by video', () => {
    const free = {
      consultOn: true,
      volunteerPicConsultOn: true,
      volunteerCallConsultOn: true,
      volunteerVideoConsultOn: true,
    }
    // All three are reserved and free: picture and phone keep the free wording, and only video
    // shows btnText.
    const reserveInfo = { charge: allReserved, chargePhone: allReserved, video: allReserved }
    expect(rows({ consultSwitch: free, reserveInfo })).toEqual([
      '图文问诊 点此义诊',
      '电话问诊 点此义诊',
      '视频问诊 查看预约',
    ])
    expect(rows({ consultSwitch: free })[2]).toBe('视频问诊 点击义诊')
  })

  it('count the questions that are left, also where they come as texts', () => {
    // The counts must be added as numbers: '1', 2 and '' make 3, where joined texts would give
    // '12'. No kind of consultation is switched on, so the question stands alone.
    const questionCount = { remainFollowUpQuestions: '1', remainFeeQuestions: 2, unbindingQuestion: '' }
    expect(rows({ consultSwitch: { consultOn: true }, questionCount })).toEqual(['提问 剩余3 次'])
  })
})
