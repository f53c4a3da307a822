import { sensorLogin } from '@/analytics/sensor'
import { sensorUtilFactory } from '@/analytics/sensorUtilFactory'
import { trackOnce } from '@/analytics/pageStatus'
import { initTrackSDK, trackAppOnLaunch, trackAppOnShow } from '@/analytics/trackKit'
import { clearCloudOrganId, getCloudOrganId, readCloudOrganId, setCloudOrganId } from '@/app/edition'
import { globalData } from '@/app/globalData'
import { requestIOS } from '@/app/permissions'
import { settings } from '@/app/settings'
import { launch, network } from '@/app/startUp'
import { hasWeChat } from '@/app/miniProgram'
import { MALL_TAB } from '@/app/tabs'
import { dropTicket, getTicket } from '@/app/ticket'
import type { ApplicationHooks, LaunchOptions } from '@/runtime/application'
import { setTabBarBadge, setTabBarItem } from '@/runtime/bars'
import { bus } from '@/runtime/bus'
import { closeSplash, lockPortrait, oaid, systemInfo } from '@/runtime/device'
import { showToast } from '@/runtime/feedback'
import { whenAtRest } from '@/runtime/idle'
import { getNetworkType, onNetworkStatusChange } from '@/runtime/network'
import { topPage } from '@/runtime/pages'
import { storage } from '@/runtime/storage'
import { apiPatientVideoEventListener } from '@/server/call/eventLog'
import { jumpChatCall } from '@/server/call/waitingCall'
import { accountsApi } from '@/server/endpoints/accounts'
import { http } from '@/server/http'
import { reportOffline } from '@/server/login'
import { reloadPartnerRights } from '@/server/partnerRights'
import { NotificationManager } from '@/server/push'
import { tellUncaught } from '@/server/reply'
import { restartSocket } from '@/server/socket'
import { usePartnerStore } from '@/store/partner'
import { useLaunchStore } from '@/store/launch'

declare module '@/runtime/storage' {
  interface StorageKeys {
    promotion_key: string
    /** the patient has seen the mall */
    isClickHealth: boolean
  }
}

const SETTLE_MS = 3000
const AWAY_MS = 5 * 60_000
const callPages = ['pages/tuicallkit/inquiryCall', 'pages/tuicallkit/reminder']

/** the link that has chosen the edition */
let followed: LaunchOptions | undefined

/** From this moment on a return to the app renews its socket; at first that is any moment. */
let awayFrom = 0

/** One broken step of the start never keeps the patient from the next. */
function step(work: () => void): void {
  try {
    work()
  } catch (error) {
    reportError(error)
  }
}

async function onLaunch(options: LaunchOptions): Promise<void> {
  followed = options
  const formerEdition = storage.get('cloudOrganId')
  step(() => trackAppOnLaunch(options, { cloudOrganId: formerEdition }))
  step(() => openEdition(options.query.cloudOrganId, Boolean(formerEdition)))
  step(describeDevice)
  step(watchNetwork)
  step(announceMall)
  void identifyPatient()
  step(() => setTimeout(watchWaitingCalls, SETTLE_MS))
  step(() => initTrackSDK('com.qinghe.patient', settings.isDev, globalData.version))
  step(closeSplash)
  try {
    await registerDevice()
  } finally {
    launch.reach()
    trackOnce('pageStatusIndexJsStart')
  }
}

/** The analytics can wait for the first page. */
async function identifyPatient(): Promise<void> {
  await whenAtRest()
  if (getTicket()) await sensorLogin()
}

/** A login belongs to one edition: the clinic's own app, or that of one partner clinic. */
function openEdition(wanted = '', leavesFormer = false): void {
  const id = readCloudOrganId(wanted)
  if (!id && !leavesFormer) return
  clearCloudOrganId()
  if (id) setCloudOrganId(id)
  dropTicket()
}

function describeDevice(): void {
  const info = systemInfo()
  Object.assign(globalData, {
    baseURL: settings.server,
    socketURL: settings.server.replace(/^http/, 'ws'),
    ticket: getTicket(),
    systemInfo: info,
    os: info.platform,
    isIos: info.platform === 'ios',
    screenHeight: info.windowHeight - info.statusBarHeight,
    navigationBarHeight: info.statusBarHeight + 40,
  })
}

function announceMall(): void {
  if (storage.get('isClickHealth')) globalData.isClickHealth = true
  else setTabBarBadge(MALL_TAB, 'new')
  if (globalData.isIos && hasWeChat()) setTabBarItem(MALL_TAB, { visible: true })
}

async function registerDevice(): Promise<void> {
  step(lockPortrait)
  // The second watch: the clinic gets two reports of each change.
  step(watchNetwork)
  step(NotificationManager.handleNotification)
  step(NotificationManager.onApplicationStatusChange)
  const token = await NotificationManager.getPushToken()
  const deviceId = NotificationManager.getDeviceInfo()
  const notifyAuthorized = !globalData.isIos || (await requestIOS('push')) === 1
  Object.assign(globalData, { mid: deviceId, authoried: notifyAuthorized })
  if (token) globalData.token = token
  const device = { deviceId, notifyAuthorized, token }
  setTimeout(() => NotificationManager.uploadDeviceId(device), SETTLE_MS)
  void whenAtRest().then(() => NotificationManager.uploadPushToken(device))
  // Advertisers' id of Android; without it the login only says less.
  if (!globalData.isIos) oaid().then(reply => (globalData.oaid = reply.oaid), console.debug)
}

/** A doctor may have called while the app was closed, asleep or without its line. */
function watchWaitingCalls(): void {
  void checkWaitingCall()
  bus.on('GLOBAL_WS_OPENED', checkWaitingCall)
}

async function checkWaitingCall(): Promise<void> {
  const page = topPage()
  if (!getTicket() || !page || callPages.includes(page.route)) return
  const call = await http.get(accountsApi.getWaitAnswerCall, undefined, { silent: true }).catch(() => null)
  if (call?.callId) jumpChatCall(call)
}

/** The clinic wants to know how well its calls will reach the patient. */
function reportNetwork(otherParam: string): void {
  apiPatientVideoEventListener({ actionIdx: 64, otherParam })
}

async function measureNetwork(): Promise<void> {
  const { networkType, weak } = await getNetworkType()
  if (networkType === 'none') globalData.isConnected = false
  else if (weak) reportNetwork(`患者处于弱网状态2:${networkType}`)
  else reportNetwork(`患者网络信号强度：;网络类型：${networkType}`)
}

function watchNetwork(): void {
  // The first page has to know whether it must wait for a network.
  void getNetworkType().then(({ networkType }) => (globalData.isConnected = networkType !== 'none'))
  setTimeout(measureNetwork, SETTLE_MS)
  onNetworkStatusChange(({ isConnected, networkType }) => {
    globalData.isConnected = isConnected
    void measureNetwork()
    if (!isConnected) {
      showToast({ title: '似乎没有网络，请检查网络设置' })
      reportNetwork('患者没有网络')
      return
    }
    if (['2g', '3g', 'none'].includes(networkType)) reportNetwork(`患者网络类型较差:${networkType}`)
    network.reach()
  })
}

function onShow(options: LaunchOptions): void {
  const { cloudOrganId = '', sct } = options.query
  const current = getCloudOrganId()
  // Whoever merely returns comes by the same link, and may have entered an edition since.
  const changes = options !== followed && current !== readCloudOrganId(cloudOrganId)
  followed = options
  step(() => trackAppOnShow(options, { cloudOrganId: current, changeCloudOrganId: changes }))
  step(() => changes && openEdition(cloudOrganId, true))
  step(() => keepPromotion(sct))
  // The first page asks for its data before.
  if (Date.now() > awayFrom) setTimeout(restartSocket)
  step(() => {
    if (getTicket()) void whenAtRest().then(reloadPartnerRights)
    else usePartnerStore().acts = []
  })
  step(sensorUtilFactory.clearPreClickArea)
}

function keepPromotion(sct = ''): void {
  const launchStore = useLaunchStore()
  if (sct) storage.set('promotion_key', sct)
  launchStore.sct = sct || launchStore.sct || storage.get('promotion_key')
}

function onHide(): void {
  awayFrom = Date.now() + AWAY_MS
  if (getTicket()) void reportOffline()
  sensorUtilFactory.clearPreClickArea()
}

/** What nobody has caught: the browser's console has the app's own faults, the patient hears what the clinic refused. */
function onError(error: unknown): void {
  if (!(error instanceof Error)) void tellUncaught(error)
}

export const application: ApplicationHooks = { onLaunch, onShow, onHide, onError }
