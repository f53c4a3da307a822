// @vitest-environment node
import { afterAll, beforeAll, beforeEach, describe, expect, it } from 'vitest'
import { WebSocket } from 'ws'
import { sign } from '@/server/signing'
import { Clinic } from './clinic.ts'
import { readSettings } from './server/settings.ts'
import { startClinic, type RunningClinic } from './startClinic.ts'

/**
 * Shared by all tests but those of the payment, which put a clinic of their own in its place.
 */
let clinic: RunningClinic

beforeAll(async () => {
  clinic = await startClinic({ built: 'dist' })
})
afterAll(() => clinic.stop())
// Runs before the payment tests too, but doesn't reach their own clinic: those keep apart by using
// different order ids.
beforeEach(() => door('reset', {}))

/**
 * A body decides the method, so even a reset, which has nothing to say, passes `{}` to be posted.
 */
const door = async (name: string, body?: object) => {
  const method = body ? 'POST' : 'GET'
  return (await fetch(`${clinic.url}/_clinic/${name}`, { method, body: JSON.stringify(body) })).json()
}

/**
 * Must be the text with which the clinic checks signatures, or signed endpoints answer 403.
 */
const frame = readSettings('test').VITE_SIGN_TEXT ?? ''

interface Call {
  path: string
  body?: string
  ticket?: string
}

/** Sends a call as the app signs it, or another one under the same signature. */
async function call(signed: Call, sent = signed) {
  // The signature is made from `signed`, while address, body and ticket travel from `sent`. Left
  // out, `sent` is the same call and the signature fits.
  const { path, body, ticket = '' } = signed
  const headers = sign({ url: clinic.url + path, body, ticket, time: Date.now(), frame })
  const reply = await fetch(clinic.url + sent.path, {
    method: body ? 'POST' : 'GET',
    body: sent.body,
    headers: { ...headers, ticket: sent.ticket ?? '', 'content-type': 'application/json' },
  })
  return reply.json()
}

/**
 * Nothing here remembers the ticket: a test hands it to the calls that need an account.
 */
async function logIn(code = 'wx-patient'): Promise<string> {
  const body = JSON.stringify({ clientType: 6, params: { code }, bundleId: '' })
  const { data } = await call({ path: '/patientApi/passport/ticket', body })
  return data.ticket
}

describe('signature', () => {
  // Body and query hold what two sides could easily read differently: letters beyond ASCII, an
  // encoded space, an empty value and names out of alphabetical order.
  const body = '{"deviceId":"d1","notifyAuthorized":true,"token":"令牌"}'
  const path = '/patientApi/passport/setPushToken?os=ios&specificModel=iPhone%2015&Z=&a=b'

  it.each([
    { title: 'what the app sent', sent: {}, code: 1000 },
    { title: 'a changed byte in the body', sent: { body: body.replace('d1', 'd2') }, code: 403 },
    { title: 'a changed query', sent: { path: path.replace('ios', 'mac') }, code: 403 },
    { title: "another patient's ticket", sent: { ticket: 'other' }, code: 403 },
  ])('$title: $code', async ({ sent, code }) => {
    const signed = { path, body, ticket: 'mine' }
    // A row replaces one part and the rest goes out as signed, so each 403 comes from that single
    // change.
    expect(await call(signed, { ...signed, ...sent })).toMatchObject({ code })
  })
})

it('knows a patient by the ticket, also after a reset, and no longer after the logout', async () => {
  const ticket = await logIn()
  await door('reset', {})
  const path = '/patientApi/patientCenter/userInfo'
  expect(await call({ path, ticket })).toMatchObject({ code: 1000, data: { personId: '10001' } })
  // The `{}` makes this a POST. Afterwards the ticket belongs to no account, and reading `account`
  // refuses with -1.
  await call({ path: '/patientApi/passport/logout', body: '{}', ticket })
  expect(await call({ path, ticket })).toMatchObject({ code: -1 })
})

it('answers what the control door asks for, as often as it asks', async () => {
  const path = '/patientApi/chat/mainUnreadNum'
  await door('next', { path, code: 130015, message: '稍后再试', times: 2 })
  // The calls are awaited one after another, so the first two use up the scripted answers and the
  // third reaches the endpoint.
  const codes = [await call({ path }), await call({ path }), await call({ path })].map(({ code }) => code)
  expect(codes).toEqual([130015, 130015, 1000])
  // Scripted calls count as well, since a call is recorded before the clinic looks for a script.
  expect(await door(`requests?path=${path}`)).toHaveLength(3)
})

// `Clinic.seed` spreads records into a slice but takes an array as it is; spread, an empty list
// would arrive as `{}`.
it('seeds lists as lists', async () => {
  const reply = await call({ path: '/patientApi/common/popUpTheScreen' })
  expect(reply.data).toEqual({ popUpList: [] })
})

// This call is unsigned and still gets 404, not 403, because the clinic looks for an endpoint
// before it checks the signature.
it('fails loudly at a path that no area knows', async () => {
  expect((await fetch(`${clinic.url}/patientApi/nowhere`)).status).toBe(404)
})

it('keeps a socket alive, pushes to it and cuts it', async () => {
  const address = `${clinic.url.replace('http', 'ws')}/hisWebsocket/ws/mainUnreadNum?ticket=`
  const refused = new WebSocket(address)
  // Without a ticket the handshake itself fails, which `ws` reports as an error that names the
  // status.
  expect(String(await new Promise(resolve => refused.once('error', resolve)))).toContain('401')

  const socket = new WebSocket(address + (await logIn()))
  const heard = () => new Promise(resolve => socket.once('message', data => resolve(String(data))))
  await new Promise(resolve => socket.once('open', resolve))
  socket.send('{"msgType":"PING"}')
  expect(await heard()).toBe('PONG')

  // Listens before the push is asked for, as the frame may arrive before the door's reply does.
  const pushed = heard()
  await door('push', { socket: 'mainUnreadNum', frame: { msgId: '1' } })
  expect(await pushed).toBe('{"msgId":"1"}')

  const closed = new Promise(resolve => socket.once('close', resolve))
  await door('drop', { socket: 'mainUnreadNum' })
  // 1006 stands for a connection that ended without a close frame, as when a line breaks.
  expect(await closed).toBe(1006)
})

describe('payment', () => {
  // No areas and no settings are needed: the requests go straight to the Hono app, without a port.
  const clinic = new Clinic({}, [])
  // Takes the place of the server's bindings, of which a payment here needs only the caller's
  // address.
  const from = (remoteAddress: string) => ({ incoming: { socket: { remoteAddress } } })
  const pay = (orderInfo: unknown, outcome: string, address = '127.0.0.1') =>
    clinic.web.request(
      '/_clinic/pay',
      { method: 'POST', body: JSON.stringify({ orderInfo, outcome }) },
      from(address),
    )

  it('is made only with the order information as it was issued, on this machine', async () => {
    let paid = 0
    const order = { title: '图文问诊', amount: 80, channel: 'alipay', orderId: 'c1' }
    const { orderInfo } = JSON.parse(clinic.payments.create(order, () => paid++)).credential.alipay

    expect((await pay(`${orderInfo}0`, 'success')).status).toBe(404)
    expect((await pay(orderInfo, 'success', '192.168.1.7')).status).toBe(403)
    // A cancelled payment leaves the bill open: the same order information pays it below.
    expect(await (await pay(orderInfo, 'cancel')).json()).toMatchObject({ amount: 80, paid: false })
    expect(paid).toBe(0)

    await pay(orderInfo, 'success')
    // Paying again still answers that it is paid, but the callback has run only once.
    expect(await (await pay(orderInfo, 'success')).json()).toMatchObject({ paid: true })
    expect(paid).toBe(1)
  })

  it('is taken once for a purchase, however many orders and friends it has', async () => {
    const paid: string[] = []
    const open = (orderId: string, purchase?: string) => {
      const bill = { title: '处方', amount: 80, channel: 'alipay', orderId, purchase }
      const payInfo = clinic.payments.create(bill, () => paid.push(orderId))
      return JSON.parse(payInfo).credential.alipay.orderInfo
    }
    // The first two share the purchase `plan`, so one payment settles both; the third names none
    // and stays payable by itself.
    const [first, second, extraFee] = [open('h1', 'plan'), open('h2', 'plan'), open('x1')]
    const friend = JSON.parse(clinic.payments.forFriend('h1', 'alipay') ?? '').credential.alipay.orderInfo

    expect(await (await pay(friend, 'success')).json()).toMatchObject({ paid: true, tooLate: false })
    for (const late of [first, second]) {
      expect(await (await pay(late, 'success')).json()).toMatchObject({ paid: false, tooLate: true })
    }
    await pay(extraFee, 'success')
    // The friend's payment has run the callback of `h1`, the order it was made for, and `h2` never
    // gets its turn.
    expect(paid).toEqual(['h1', 'x1'])
  })

  it('needs no credential when nothing is due', () => {
    let paid = false
    const order = { title: '义诊', amount: 0, channel: 'wx', orderId: 'c2' }
    // With an amount of 0 the callback runs within `create` itself, so the order is already paid
    // when it returns.
    expect(clinic.payments.create(order, () => (paid = true))).toBe('')
    expect(paid).toBe(true)
  })
})
