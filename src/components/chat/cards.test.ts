/*
 * Runs `drawingOf` over a table of messages and compares only the place, which pins down the order
 * of its rules: a refund from the patient stands left, but a deleted one becomes a system line,
 * and a signal has no drawing.
 */
import { expect, it } from 'vitest'
import type { ChatMessage } from '@/server/types/chat'
import { drawingOf, type Drawing } from './cards'

const talk = { doctorId: 'd', patientId: 'p' }
const place = JSON.stringify({ type: 'shareDoctorMeet', meetAddr: '三楼' })
/**
 * An empty `meetAddr` fails `isSharedVisit`, so this message falls through to the doctor's bubble.
 */
const noPlace = JSON.stringify({ type: 'shareDoctorMeet', meetAddr: '' })

it.each<[Partial<ChatMessage>, Drawing['place'] | undefined, Partial<Parameters<typeof drawingOf>[1]>?]>([
  [{ msgType: 'MsgText', from: 'd' }, 'left'],
  [{ msgType: 'MsgText', from: 'p' }, 'right'],
  [{ msgType: 'MsgText', from: 'somebody' }, undefined],
  [{ msgType: 'MsgRefund', from: 'p' }, 'left'],
  [{ msgType: 'MsgRefund', from: 'p', deleted: '1' }, 'system'],
  [{ msgType: 'MsgTongueFacePic', from: 'p' }, 'center'],
  [{ msgType: 'MsgH5', from: 'd', clientMeta: place }, 'center'],
  [{ msgType: 'MsgH5', from: 'd', clientMeta: noPlace }, 'left'],
  [{ msgType: 'MsgH5', from: 'd', clientMeta: 'shareDoctorMeet' }, 'left'],
  [{ msgType: 'MsgUpdateChatButton', from: 'd' }, undefined],
  [{ msgType: 'MsgApplyForReInquiry', from: 'd' }, 'system'],
  [{ msgType: 'MsgApplyForReInquiry', from: 'd' }, 'left', { isQuick: true }],
  [{ msgType: 'MsgApplyForConsultPhoto', from: 'd' }, 'system'],
  [{ msgType: 'MsgApplyForConsultPhoto', from: 'd' }, 'left', { orderType: 'quickOrder' }],
])('%j stands in its place: %s', (message, place, more) => {
  // Each row overrides the default `msgType` and talk; `?.` turns a missing drawing into the
  // expected undefined.
  expect(drawingOf({ msgId: 'm', msgType: 'MsgText', ...message }, { ...talk, ...more })?.place).toBe(place)
})
