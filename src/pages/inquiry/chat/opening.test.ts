/*
 * Checks the decisions taken when a chat opens: where findWay leads, in the newer and the former
 * flow, and what rulesOf then shows. The clinic's replies are put in by spying on the http object,
 * so findWay runs with its real helpers. Rows are matched with toMatchObject, which ignores fields
 * that a row doesn't name.
 */
import { afterEach, expect, it, vi } from 'vitest'
import { chatApi } from '@/server/endpoints/chat'
import { http } from '@/server/http'
import type { ChatOnlinePage, ChatPageJump } from '@/server/types/chatPage'
import { findWay } from './findWay'
import { rulesOf } from './rules'
import { newTalk, type Talk } from './talk'

const ids = { doctorId: 'd1', patientId: 'p1', topicId: '' }
// The spies sit on the shared http object; without restoring them, one row's reply would reach the
// next.
afterEach(() => vi.restoreAllMocks())

const jump = (jumpPage: string, more: Partial<ChatPageJump> = {}): ChatPageJump => ({
  jumpPage,
  pageParam: { orderId: 'o1', snapshotId: 's1' },
  ...more,
})
/**
 * Addresses are compared as whole strings, so the order of keys in jumpAddress matters: ids, then
 * orderId and hasRedirect, then what the page adds. The trackId 't&1' must arrive encoded as
 * t%261.
 */
const toFill = 'doctorId=d1&patientId=p1&trackId=t%261&orderId=o1&hasRedirect=true'

it.each<[ChatPageJump, object]>([
  [jump('CHAT_PAGE'), { talk: { topicId: 'd1-p1', orderId: 'o1' } }],
  [{ jumpPage: 'CHAT_PAGE' }, { talk: { topicId: 'd1-p1', orderId: '' } }],
  [jump('VIDEO_DETAIL_PAGE'), { leaveFor: `/pages/videoChat/order/status?${toFill}` }],
  [
    jump('INQUIRY_PAGE'),
    { leaveFor: `/pages/consult/patientInfo?${toFill}&snapshotId=s1&skipStep=1&operationType=` },
  ],
  [
    jump('PROFILE_PAGE', { consultingOrderType: 'charge' }),
    { leaveFor: `/pages/consult/completePatientInfo?${toFill}&type=charge&skipStep=1` },
  ],
])('goes where the clinic says: %o', async (answer, way) => {
  // The clinic's topicId wins over the empty one in ids, hence 'd1-p1' in the chat rows.
  vi.spyOn(http, 'post').mockResolvedValue({ newFlowPath: true, topicId: 'd1-p1' })
  vi.spyOn(http, 'get').mockResolvedValue(answer)
  expect(await findWay(ids, 't&1')).toMatchObject(way)
})

it.each<[number, object]>([
  [140001, { talk: { topicId: 't9', patientId: 'p2', isQuick: true } }],
  [140031, { talk: { topicId: 't9', orderId: 'o9' }, visitor: { doctorId: 'd1', patientId: 'p2' } }],
  [140010, { leaveFor: expect.stringMatching(/^\/pages\/secret\/step\/sheet\?.*patientId=p2/) }],
])('reads the codes of the former flow: %i', async (code, way) => {
  vi.spyOn(http, 'post').mockResolvedValue({ newFlowPath: false })
  const get = vi.spyOn(http, 'get')
  // No doctorId here: the visitor row takes 'd1' from ids, while 'p2' replaces the patient 'p1'.
  const data = { topicId: 't9', patientId: 'p2', isQuick: true, orderId: 'o9' }
  // The former flow goes on only from a rejection; a get that resolves would end in
  // findFormerWay's closing error.
  get.mockRejectedValue({ statusCode: 200, data: { code, message: '', data } })
  expect(await findWay(ids)).toMatchObject(way)
  expect(get).toHaveBeenCalledWith(chatApi.inquiryBlank, ids)
})

const talking: ChatOnlinePage = { orderStatusStr: 'consulting' }
/**
 * With this flag, hasOnceChat instead of orderStatusStr decides whether the talk is open or
 * something is to be bought.
 */
const once: ChatOnlinePage = { outsideDiagnoseCanChat: true }

// In the video row nothing is bought by orderStatusStr, yet canLinkVideoPage keeps the footer and
// holds the services back.
it.each<[string, Partial<Talk>, object]>([
  ['patient and doctor talk', { info: talking }, { canWrite: true, showFooter: true, showServices: false }],
  ['nothing is bought', { info: {} }, { canWrite: false, showFooter: false, showServices: true }],
  [
    'one reply is left',
    { info: once, hasOnceChat: true },
    { showFooter: true, showInput: true, showServices: false, placeholder: '您当前剩余1次回复机会' },
  ],
  [
    'one reply is left, in a newer style',
    { info: once, hasOnceChat: true, style: 'VERSION_A' },
    { showServices: true },
  ],
  ['the one reply is used', { info: once }, { showFooter: false, showServices: true }],
  [
    'a consultation by video is bought',
    { info: {}, jump: jump('CHAT_PAGE', { canLinkVideoPage: true, consultingWithoutVideo: false }) },
    { showFooter: true, showInput: false, showServices: false },
  ],
  [
    'the doctor has not confirmed a visit',
    { info: { ...talking, chatStatus: '0' } },
    { isDisabledChatStatus: true, placeholder: '医生确认预约后请按时前往' },
  ],
  ['the sheet is missing', { info: { toastVo: { type: 2 } } }, { showTopToast: true }],
  [
    'the sheet is missing, and they talk',
    { info: { ...talking, toastVo: { type: 2 } } },
    { showTopToast: false },
  ],
])('shows what fits when %s', (_, change, shown) => {
  const moment = { focused: false, isQuickRunning: false, doctorAskEnd: false }
  // A change replaces info as a whole, it isn't merged.
  expect(rulesOf({ ...newTalk(ids), ...change }, moment)).toMatchObject(shown)
})
