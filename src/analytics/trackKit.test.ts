/*
 * Reads what the kit sends from a stubbed `sendBeacon`, on a clock that starts at 1000. The first
 * test calls `initTrackSDK`, which releases held records and subscribes to the exchanges; the
 * later tests depend on that and cannot run without it. Batches pile up across tests, so the later
 * ones let eleven seconds pass and read the newest.
 */
import { expect, it, vi } from 'vitest'
import { storage } from '@/runtime/storage'
import { exchanges } from '@/server/http'
// Loaded ahead: the clock below stands still for whoever waits for its code.
import './logService'
import { logTap, initTrackSDK, setTrackCommonData, trackApiSuccess, trackAppOnLaunch } from './trackKit'

/** What the log service was sent: a list for each batch. */
const batches: Record<string, string>[][] = []
vi.stubGlobal('navigator', {
  sendBeacon: (_url: string, text: string) => batches.push(JSON.parse(text).__logs__),
})
vi.useFakeTimers({ now: 1000 })

it('holds records back until it starts, then sends ten at a time, or what ten seconds bring', async () => {
  logTap('early', { city: '昆明' })
  await vi.advanceTimersByTimeAsync(5000)
  setTrackCommonData({ user: 'P1' })
  // Must be stored before the start, which reads it once and keeps the part before the hyphen,
  // "abc", as the session.
  storage.set('_arms_session', 'abc-def')
  initTrackSDK('com.qinghe.patient', false, '3.10.24')
  // With "early" this makes eleven records: ten fill the first batch and "click 11" is left for
  // the timer.
  for (let count = 2; count <= 11; count++) logTap(`click ${count}`)
  await vi.waitFor(() => expect(batches).toHaveLength(1))

  expect(batches[0]).toHaveLength(10)
  // The time was taken at the tap, at 1000, but the common fields are merged in on sending, so
  // `user` and `appId` are there although they were set later.
  expect(batches[0][0]).toMatchObject({
    ts: '1000',
    appId: 'com.qinghe.patient',
    env: 'd',
    user: 'P1',
    sessionId: 'abc',
    t3: 'click',
    d1: 'qh_wx_pat_early',
    d2: '{"city":"昆明"}',
    d3: '',
  })
  await vi.advanceTimersByTimeAsync(9000)
  expect(batches).toHaveLength(1)
  await vi.advanceTimersByTimeAsync(1000)
  expect(batches[1].map(({ d1 }) => d1)).toEqual(['qh_wx_pat_click 11'])
})

it('records requests without what opens an account, or what patients say', async () => {
  exchanges.emit({
    url: 'https://clinic/patientApi/passport/ticket?channel=6&code=SECRET&patientName=PRIVATE',
    header: { ticket: 'SECRET', signSecret: 'SECRET', 'cloud-ticket-12': 'SECRET', os: 'ios' },
    data: { clientType: 6, params: { code: 'SECRET', idToken: 'SECRET' }, medicalCardNo: 'PRIVATE' },
    duration: 12,
    statusCode: 200,
    reply: {
      code: 1000,
      message: 'success',
      data: { ticket: 'SECRET', herbsStr: ['PRIVATE'], doctorId: 'd1' },
    },
  })
  await vi.advanceTimersByTimeAsync(11_000)
  const [record] = batches.at(-1)!
  // Words give way to their length: "PRIVATE" becomes 7. The request's own data, `d5`, is not
  // listed here; the search through the whole record below covers it.
  expect(record).toMatchObject({
    t3: 'requestSuccess',
    d1: 'https://clinic/patientApi/passport/ticket?channel=6&code=***&patientName=7',
    d2: '12',
    d3: '200',
    d4: '{"code":1000,"message":"success","data":{"herbsStr":[7],"doctorId":"d1"}}',
    d6: '{"os":"ios"}',
  })
  expect(JSON.stringify(record)).not.toMatch(/SECRET|PRIVATE/)
})

it('tells nothing of the patient with a tap, nor an address that opens without a login', async () => {
  // A tap's content is redacted but keeps its words, so "地址" stays, while a telephone number is
  // masked even under a harmless name such as `from`.
  logTap('save', {
    page: '地址',
    phoneNumber: '13812345678',
    jump: '/pages/web?ticket=SECRET',
    from: '13812345678',
  })
  // The address may open without a login, so only its length of 25 characters is told.
  trackApiSuccess('openDocument', 5, { errMsg: 'openDocument:ok' }, 'https://files/PRIVATE.pdf')
  trackAppOnLaunch({ path: 'pages/doctorDetail/payment', query: { orderId: 'o1', nickName: 'PRIVATE' } }, {})
  await vi.advanceTimersByTimeAsync(11_000)
  expect(batches.at(-1)).toMatchObject([
    { d1: 'qh_wx_pat_save', d2: '{"page":"地址","jump":"/pages/web?ticket=***","from":"***"}' },
    { d1: 'openDocument', d4: '{"errMsg":"openDocument:ok"}', d5: '25' },
    { t3: 'launch', d2: '{"path":"pages/doctorDetail/payment","query":{"orderId":"o1","nickName":7}}' },
  ])
})
