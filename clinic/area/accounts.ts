/*
 * Turns a login code into a ticket and keeps what hangs on it: tickets point to account names,
 * names to accounts, and devices are kept apart by their id. Login is the one call here that works
 * without a ticket; the others read the account or the visitor of the request. The two badge
 * numbers are counted anew on each call from conversations and video orders.
 */
import { randomUUID } from 'node:crypto'
import { accountsApi } from '@/server/endpoints/accounts'
import type { DeviceRecord } from '@/server/types/passport'
import { area, refuse } from '../clinic.ts'
import { accountOf, newAccount } from '../people/accounts.ts'
import { videosUnderWay } from '../video/videoOrders.ts'

declare module '../clinic.ts' {
  interface State {
    /** by device id */
    devices: Record<string, Omit<DeviceRecord, 'deviceId'>>
  }
}

/** Login, the person behind it, and the devices that ring for it. */
export default area(clinic => {
  // An app that is open stays logged in.
  clinic.seed('tickets', () => clinic.state.tickets)
  clinic.seed('devices', () => ({}))
  // The keys are the names that login codes carry, so renaming one cuts its code off from the
  // seeded person.
  clinic.seed('accounts', () => ({
    patient: { ...newAccount('10001'), phoneNumber: '13810012345' },
    neighbour: { ...newAccount('10002'), phoneNumber: '13910054321' },
  }))
  clinic.sockets.on('mainUnreadNum')

  clinic.unsigned('POST', accountsApi.ticket, ({ body, state }) => {
    const { code, cloudOrganId } = body.params
    // The simulated phone's codes name its person's account.
    const name = code?.replace(/^(wx|apple)-/, '') || refuse(11002, '授权已失效，请重新登录')
    const ticket = randomUUID()
    // Has to come before `accountOf`, which finds the person through the stored ticket.
    state.tickets[ticket] = name
    const account = accountOf(state, ticket)
    // An edition is noted once, however often the person logs in there.
    if (cloudOrganId && !account?.editions.includes(cloudOrganId)) account?.editions.push(cloudOrganId)
    return { ticket }
  })

  clinic.post(accountsApi.logout, ({ header, state }) => {
    // Ends this login only; other tickets of the same person stay valid.
    delete state.tickets[header('ticket')]
  })

  clinic.post(accountsApi.offline, () => undefined)

  const keepDevice = ({ body }: { body: DeviceRecord }) => {
    // A device that reports again replaces its earlier record, so each id has one token.
    const { deviceId, token, notifyAuthorized } = body
    // One of the two comes as a form, where everything is a text.
    clinic.state.devices[deviceId] = { token, notifyAuthorized: String(notifyAuthorized) === 'true' }
  }
  clinic.post(accountsApi.setPushToken, keepDevice)
  clinic.post(accountsApi.addDeviceInfo, keepDevice)

  clinic.get(accountsApi.getMainUserInfo, ({ account: { personId, testUser } }) => ({ personId, testUser }))
  clinic.get(accountsApi.listPatientDoctorActivity, ({ account: { rightTypeIds } }) => ({ rightTypeIds }))
  // Without a visitor both numbers are 0 rather than an error.
  clinic.get(accountsApi.mainUnreadNum, ({ visitor, state }) => ({
    unreadNum: visitor ? clinic.conversations.unreadOf(visitor) : 0,
    videoOrderNum: visitor ? videosUnderWay(state, visitor).length : 0,
  }))
  clinic.get(accountsApi.getWaitAnswerCall, ({ account }) => account.waitingCall)
})
