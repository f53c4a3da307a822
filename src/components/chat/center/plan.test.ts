/*
 * Gives `planOf` and `linkedPieces` the differing shapes a message can have, and compares only the
 * fields each case is about. The helper `plan` writes `meta` into `clientMetaNew`; everything else
 * comes from `message`.
 */
import { expect, it } from 'vitest'
import type { ChatMessage } from '@/server/types/chat'
import { linkedPieces } from '../system/systemLinks'
import { planOf } from './plan'

const plan = (meta: object | undefined, message: Partial<ChatMessage>) =>
  planOf({
    msgId: 'm',
    msgType: 'MsgDiagnosis',
    clientMetaNew: meta && JSON.stringify(meta),
    ...message,
  })

it('reads a treatment plan in each way that the clinic writes it', () => {
  // The line break in `disease` is dropped, and the text '0' counts as not deleted because `isSet`
  // wants a number above zero.
  const older = {
    disease: '失眠\n多梦',
    diagnosis: '心脾两虚',
    patientName: '林淑芬',
    patientSex: '1',
    deleted: '0',
  }
  expect(plan(undefined, { clientMeta: '膏方', msgPayload: { prescMsgVo: older } })).toMatchObject({
    title: '治疗方案-膏方',
    lines: ['林淑芬 · 女', '失眠多梦；心脾两虚'],
    isWithdrawn: false,
  })

  // `source: 1` makes the plan agreed, which lets this title win over `clientMeta`.
  const agreed = plan(
    { source: 1, title: '安神方', item1: '睡前服' },
    { msgPayload: { prescMsgVo: { charged: 1 } } },
  )
  expect(agreed).toMatchObject({ title: '安神方', lines: ['睡前服'], isAgreed: true, isPaid: true })

  // A withdrawn prescription leaves the plan alive.
  const prescMsgList = [{ multiItem: '饮片' }, { multiItem: '膏方', deleted: true }]
  // With `multiDiagnosis` set, `deleted` is read beside `prescMsgVo`, not within it.
  const several = { multiDiagnosis: 1, diagnosisCount: 2, prescMsgList, prescMsgVo: { deleted: true } }
  expect(plan({ title: '' }, { msgPayload: several })).toMatchObject({
    title: '治疗方案-2个处方',
    prescriptions: [{ isWithdrawn: false }, { isWithdrawn: true }],
    isWithdrawn: false,
  })
})

it.each([
  ['请##点此##上传', { before: '请', link: '点此', after: '上传' }],
  ['请##', { before: '请', link: '点此', after: '' }],
  ['请', { before: '请', link: '点此', after: '' }],
])('finds the link of the notice "%s"', (content, piece) => {
  // With one key or none, nothing is expected after the link.
  const clientMeta = JSON.stringify({ urlList: [{ key: '##', content, highlightContent: '点此' }] })
  expect(linkedPieces({ msgId: 'm', msgType: 'MsgSystem', clientMeta })).toMatchObject([piece])
})

it('is called as the record of a quick consultation says', () => {
  const message = { msgId: 'm1', msgType: 'MsgDiagnosis', from: 'd1', to: 'p1' } as const
  expect(planOf({ ...message, clientMeta: '{"status":1,"title":"问诊小结"}' }).title).toBe('问诊小结')
  // '7剂' is no JSON record, so it is appended to the general title.
  expect(planOf({ ...message, clientMeta: '7剂' }).title).toBe('治疗方案-7剂')
})
