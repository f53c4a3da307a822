import { expect, it } from 'vitest'
import { redact } from './redact'

it.each([
  // Secrets go at any depth, what only sounds like them stays.
  [
    { header: { ticket: 't', 'cloud-ticket-9': 't', signSecret: 's', signTime: 5 }, ticketId: 7 },
    { header: { signTime: 5 }, ticketId: 7 },
  ],
  [
    { params: { code: '0a1B' }, reply: { code: 1000 } },
    { params: {}, reply: { code: 1000 } },
  ],
  [{ list: [{ idCard: 'E1234567', conditionReport: '咳嗽', age: 3 }, null] }, { list: [{ age: 3 }, null] }],
  // What lets somebody call, pay, claim or upload in the patient's name.
  [{ ticketSource: '44', access: 'a1' }, { ticketSource: '44' }],
  [
    { userSig: 's', payInfo: '{"credential":{"alipay":{"orderInfo":"amount=1&sign=s"}}}' },
    { payInfo: '{"credential":{"alipay":{"orderInfo":"amount=1&sign=***"}}}' },
  ],
  // Personal numbers go wherever they stand, ids and times stay.
  ['请拨打13812345678，证件11010519491231002X', '请拨打***，证件***'],
  [
    { order: '202405201381234567890', time: 1716170000000, call: 13812345678 },
    { order: '202405201381234567890', time: 1716170000000, call: '***' },
  ],
  // Texts that hold records or addresses.
  ['{"ticket":"t","page":2}', '{"page":2}'],
  ['wss://x.cn/chat/7?ticket=a.b&code=12&page=2', 'wss://x.cn/chat/7?ticket=***&code=***&page=2'],
  [
    '/pages/web?url=https%3A%2F%2Fx.cn%3Fticket%3Dab%26page%3D2',
    '/pages/web?url=https%3A%2F%2Fx.cn%3Fticket%3D***%26page%3D2',
  ],
  [
    '/api?from=%2Fpages%2Fweb%3Furl%3Dx.cn%253Fticket%253Dab%2526phone%253D13812345678%2526page%253D2',
    '/api?from=%2Fpages%2Fweb%3Furl%3Dx.cn%253Fticket%253D***%2526phone%253D***%2526page%253D2',
  ],
])('%j is logged as %j', (data, logged) => {
  const before = structuredClone(data)
  expect(redact(data)).toEqual(logged)
  expect(data).toEqual(before)
})
