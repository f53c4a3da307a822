/*
 * Plays the native phone in a browser: what the app asks for is answered from the simulated
 * settings or by a sheet that the person taps. Trips to another app share one path that hides the
 * app, does the work and shows it again, so visibility listeners hear of both ends. Permission
 * answers and changes from outside go into the settings, which the getters and methods read anew
 * at each call. Payments are also settled with the clinic over HTTP, and the code for video calls
 * is loaded when first needed.
 */
import { maskPhone } from '@/utils/phoneText'
import { bus } from '../bus'
import { fetchCode } from '../lateComponent'
import type {
  AppLink,
  Authorization,
  CallPlugin,
  Card,
  Contact,
  Device,
  LoginService,
  MiniProgram,
  NetworkType,
  OrderInfo,
  PaymentProvider,
  Permission,
  PermissionAnswer,
  PermissionKind,
  Phone,
  Place,
  Position,
  Profile,
  PushEvents,
} from './contract'
import { ask, type Sheet } from './sheet'
import { Signal } from '../signal'
import { changeSettings, settings, type Settings } from './simulatedSettings'

declare global {
  interface Window {
    /** Plays the phone, and the person who holds it. In development and test builds only. */
    phone?: Pick<SimulatedPhone, 'set' | 'hide' | 'show' | 'push' | 'call' | 'log'>
  }
}

const me = '青禾中医'
/**
 * Spread or passed as the answers of a sheet that has nothing to decide; `askForPayment` borrows
 * the label for other answer keys.
 */
const back = { back: `返回${me}` }

/**
 * The Record type makes a new kind without a name a type error. The order here is also the order
 * of the switches on the settings page.
 */
const permissionNames: Record<PermissionKind, string> = {
  locationServices: '定位服务',
  location: '位置信息',
  camera: '相机',
  album: '照片',
  record: '麦克风',
  contact: '通讯录',
  calendar: '日历',
  memo: '提醒事项',
  push: '通知',
  profile: '微信昵称和头像',
}
const permissionKinds = Object.keys(permissionNames) as PermissionKind[]

/** Stands for the phone in a browser: other apps and the phone's own questions are sheets that one can tap. */
export class SimulatedPhone implements Phone {
  readonly log: { kind: string; detail: unknown; time: number }[] = []
  /**
   * Changed together with the emit in `hide` and `show`, so listeners hear of real changes and not
   * of repeated calls.
   */
  #visible = true
  /**
   * Questions that are on the screen now, by kind. An entry lives until its answer is there.
   */
  readonly #questions: Partial<Record<PermissionKind, Promise<PermissionAnswer>>> = {}
  readonly #network = new Signal<[]>()
  readonly #visibility = new Signal<[visible: boolean, query?: Record<string, string>]>()
  readonly #push = {
    click: new Signal<[{ payload: unknown }]>(),
    receive: new Signal<[{ payload: unknown }]>(),
  }

  // What the person does with the phone.

  set(change: Partial<Settings>): void {
    // Settings first, then the signal, since listeners get no value and have to read `networkType`
    // again. It is emitted whatever was changed, so a listener may find the same network as
    // before.
    changeSettings(change)
    this.#network.emit()
  }

  hide(): void {
    if (this.#visible) this.#visibility.emit((this.#visible = false))
  }

  /** Back to the app, from elsewhere through a link when there is a query. */
  show(query?: Record<string, string>): void {
    // A link can be followed while the app is in front. Hiding first makes `#visible` false, so
    // the next line emits and the query reaches the listeners; without it the link would be lost.
    if (query) this.hide()
    if (!this.#visible) this.#visibility.emit((this.#visible = true), query)
  }

  /** A notification is tapped, or ("receive") it only arrives. */
  push(payload: object, event: keyof PushEvents = 'click'): void {
    // A tap brings the app to the front before the click is told; a message that merely arrives
    // leaves visibility alone.
    if (event === 'click') this.show()
    // The payload's form depends on the platform: `{ id: 1 }` arrives as that object on iOS and as
    // the text `{"id":1}` on Android, so listeners must cope with both.
    this.#push[event].emit({ payload: settings().platform === 'ios' ? payload : JSON.stringify(payload) })
  }

  /** The video-call plug-in tells something: `call('onCallBegin', { roomID: '1' })`. */
  readonly call = bus.emit

  // What the app asks of the phone.

  get device(): Device {
    const { deviceId, platform, brand, model, osVersion, channel } = settings()
    // Decides which ids are empty: iOS has an idfa but no oaid or channel, Android the reverse.
    // The ids derive from `deviceId`, so changing that setting plays another phone.
    const ios = platform === 'ios'
    return {
      platform,
      brand,
      model,
      osVersion,
      deviceId,
      channel: ios ? '' : channel,
      bundleId: 'com.qinghe.patient',
      idfa: ios ? `idfa-${deviceId}` : '',
      oaid: ios ? '' : `oaid-${deviceId}`,
      pushClientId: `push-${deviceId}`,
    }
  }

  get networkType(): NetworkType {
    return settings().network
  }

  get keyboardHeight(): number {
    return settings().keyboard
  }

  /**
   * Holds the promise rather than the plug-in, so calls made while the code is still loading share
   * one instance.
   */
  #callPlugin?: Promise<CallPlugin>
  /** Its code comes with the first call. */
  readonly #callsOf = () =>
    (this.#callPlugin ??= fetchCode(() => import('./calls/SimulatedCalls')).then(
      ({ SimulatedCalls }) => new SimulatedCalls(),
    ))

  readonly calls: CallPlugin = {
    login: async patient => (await this.#callsOf()).login(patient),
    introduce: patient => void this.#callsOf().then(calls => calls.introduce(patient)),
    call: async userId => (await this.#callsOf()).call(userId),
    // Reads the field instead of `#callsOf`, so that logging out doesn't load the plug-in when
    // nobody has used it. If it is still loading, the logout runs after the requests made before
    // it.
    logout: () => void this.#callPlugin?.then(calls => calls.logout()),
  }

  onNetworkChange = (listener: () => void) => this.#network.on(listener)
  onVisibility = (listener: (visible: boolean, query?: Record<string, string>) => void) =>
    this.#visibility.on(listener)
  onPush = <Name extends keyof PushEvents>(name: Name, listener: (event: PushEvents[Name]) => void) =>
    this.#push[name].on(listener)

  installed({ ios }: AppLink): boolean {
    return settings().installed.includes(ios.split(':')[0])
  }

  permission(kind: PermissionKind): Permission {
    // A kind without an entry counts as not asked yet.
    return settings().permissions[kind] ?? 'ask'
  }

  async askPermission(kind: PermissionKind): Promise<PermissionAnswer> {
    const known = this.permission(kind)
    if (known !== 'ask') return known
    // Several may need it at once, and the person answers once.
    const question = (this.#questions[kind] ??= this.#askFor(kind))
    // Cleared on failure too, otherwise a later request would get the old promise back. After
    // "refused" the permission is still "ask", so the next request must open a new sheet.
    return question.finally(() => delete this.#questions[kind])
  }

  async #askFor(kind: PermissionKind): Promise<PermissionAnswer> {
    const answer = await ask<PermissionAnswer>({
      app: '系统',
      title: `允许“${me}”使用你的${permissionNames[kind]}？`,
      // iOS asks once, Android until it is told not to.
      answers:
        settings().platform === 'ios'
          ? { granted: '允许', denied: '不允许' }
          : { granted: '允许', refused: '拒绝', denied: '拒绝且不再询问' },
    })
    // "refused" holds for this time only and isn't stored; "granted" and "denied" are, and then
    // `askPermission` answers without a sheet.
    if (answer !== 'refused') this.set({ permissions: { [kind]: answer } })
    return answer
  }

  async openSettings(page: 'app' | 'notifications'): Promise<void> {
    const kinds = page === 'app' ? permissionKinds : (['push'] as const)
    await this.#visit({
      app: '设置',
      title: me,
      text: '允许这个应用使用',
      switches: kinds.map(kind => ({
        label: permissionNames[kind],
        on: this.permission(kind) === 'granted',
        // Takes effect at once, not when the sheet closes. A kind that is still "ask" shows as
        // off, and once switched it becomes "granted" or "denied", not "ask" again.
        turn: on => this.set({ permissions: { [kind]: on ? 'granted' : 'denied' } }),
      })),
      answers: back,
    })
  }

  async position(): Promise<Position | undefined> {
    // The setting may be null, while the contract speaks of undefined.
    return settings().position ?? undefined
  }

  async login(service: LoginService): Promise<Authorization | 'cancel' | 'fail'> {
    const { login, account } = settings()
    const apple = service === 'apple'
    // A function, not a promise, so that `#leave` can hide the app before the sheet opens. With a
    // fixed outcome in the settings no sheet appears, yet WeChat still takes the app to the
    // background and back.
    const signIn = async () =>
      login === 'ask'
        ? ask({
            app: apple ? 'Apple' : '微信',
            title: `登录“${me}”`,
            text: apple ? `使用账号 ${account}` : `以 ${account} 的身份，提供昵称和头像`,
            answers: { ok: '允许', cancel: '取消' },
          })
        : login
    // Apple asks above the app, WeChat in its own.
    const outcome = await (apple ? signIn() : this.#leave(signIn))
    if (outcome !== 'ok') return outcome
    return apple ? { code: `apple-${account}`, identityToken: `apple-${account}` } : { code: `wx-${account}` }
  }

  async logout(): Promise<void> {
    // Signing in again asks anew anyway.
  }

  async profile(): Promise<Profile> {
    const { account } = settings()
    // `encryptedData` has the same text as the code that `login` gives for WeChat, so both name
    // the same account.
    return { nickName: account, avatarUrl: '', encryptedData: `wx-${account}`, iv: 'simulated' }
  }

  async phoneNumberCode(): Promise<string> {
    const { phoneNumber } = settings()
    const answer = await ask({
      app: '微信',
      title: `“${me}”申请获取你的手机号`,
      text: maskPhone(phoneNumber),
      answers: { accept: '允许', reject: '不允许' },
    })
    return answer === 'accept' ? `phone-${phoneNumber}` : ''
  }

  async askForMessages(templateIds: string[]): Promise<string[]> {
    // Starts with all ids, matching the switches that start on. A Set keeps the order of
    // insertion, so with a and b, turning a off and on again yields b, a. Repeated ids come back
    // once.
    const allowed = new Set(templateIds)
    const answer = await ask({
      app: '微信',
      title: `“${me}”想给你发送服务消息`,
      switches: templateIds.map(id => ({
        label: id,
        on: true,
        turn: on => void (on ? allowed.add(id) : allowed.delete(id)),
      })),
      answers: { accept: '允许', reject: '拒绝' },
    })
    return answer === 'accept' ? [...allowed] : []
  }

  pay(provider: PaymentProvider, orderInfo: OrderInfo): ReturnType<Phone['pay']> {
    return this.#leave(async () => {
      const { payment } = settings()
      // A fixed outcome skips the sheet and its first inquiry, but it is still reported to the
      // clinic below.
      const outcome = payment === 'ask' ? await askForPayment(provider, orderInfo) : payment
      const known = await settle(orderInfo, outcome)
      // Comes before the outcome is looked at: when the clinic says it is too late, even a
      // cancelled payment yields "paid".
      if (known?.tooLate) return 'paid'
      // Only a payment that the clinic has heard of counts.
      return outcome === 'success' && !known?.paid ? 'fail' : outcome
    })
  }

  async launchMiniProgram({ id, path }: MiniProgram): Promise<void> {
    this.record('miniProgram', { id, path })
    await this.#visit({ app: '微信', title: '小程序', details: { 账号: id, 页面: path }, answers: back })
  }

  async share(card: Card): Promise<boolean> {
    // Noted before the sheet opens, so the log holds cards that were then cancelled too.
    // `addContact` differs, and notes what was saved.
    this.record('share', card)
    const { title, summary, imageUrl, to } = card
    const app = to === 'moments' ? '微信朋友圈' : '微信'
    const answers = { send: '发送', cancel: '取消' }
    return (await this.#visit({ app, title, text: summary, picture: imageUrl, answers })) === 'send'
  }

  async dial(phoneNumber: string): Promise<void> {
    this.record('call', phoneNumber)
    await this.#visit({ app: '电话', title: phoneNumber, text: '正在呼叫…', answers: { end: '挂断' } })
  }

  async addContact(contact: Contact): Promise<boolean> {
    const { firstName, mobilePhoneNumber, workPhoneNumber, hostNumber } = contact
    const numbers = [mobilePhoneNumber, workPhoneNumber, hostNumber].filter(Boolean).join('、')
    const answer = await ask({
      app: '通讯录',
      title: '新建联系人',
      details: { 姓名: firstName, 电话: numbers },
      answers: { save: '保存', cancel: '取消' },
    })
    if (answer === 'save') this.record('contact', contact)
    return answer === 'save'
  }

  async openLink(link: string): Promise<void> {
    this.record('link', link)
    // A web link opens in a new tab without `#leave`, so no visibility change is emitted here.
    // Other schemes get a sheet that shows the link.
    if (/^https?:/i.test(link)) window.open(link, '_blank', 'noopener')
    else await this.#visit({ app: '系统', title: '已离开应用', text: link, answers: back })
  }

  async openMap(place: Place): Promise<void> {
    this.record('map', place)
    const { name = '', address = '', longitude, latitude } = place
    const details = { 地址: address, 经纬度: `${longitude}, ${latitude}` }
    await this.#visit({ app: '地图', title: name, details, answers: back })
  }

  announceMessages(on: boolean): void {
    this.record('announceMessages', on)
  }

  setBadge(count: number): void {
    this.record('badge', count)
  }

  async resourceVersion(): Promise<string> {
    return settings().resourceVersion
  }

  /** A package for this phone is a JSON record with the version that it brings. */
  async installPackage(file: File, force: boolean): Promise<void> {
    // Text that isn't JSON makes the method reject here, before the settings are touched.
    const { version }: { version?: unknown } = JSON.parse(await file.text())
    if (typeof version !== 'string') throw new Error('the package has no version')
    // Compares for equality alone, so an older version installs as well. `force` lifts this check
    // but not the one for a missing version.
    if (!force && version === settings().resourceVersion) throw new Error('the package is already installed')
    this.set({ resourceVersion: version })
  }

  /** A cold start, on the entry page. */
  restart(): void {
    // Drops the hash and keeps path and query, so the reload doesn't return to the route that the
    // hash held.
    history.replaceState(null, '', location.pathname + location.search)
    location.reload()
  }

  quit(): void {
    this.hide()
    // `restart` is handed over without its object, which works as long as it doesn't use `this`.
    // The app stays hidden meanwhile, since the page reload ends this state.
    void ask({ app: '系统', title: `${me}已退出`, covers: true, answers: { open: '重新打开' } }).then(
      this.restart,
    )
  }

  record(kind: string, detail: unknown): void {
    if (import.meta.env.MODE !== 'production') this.log.push({ kind, detail, time: Date.now() })
  }

  /** Another app is in the foreground until the work is done. */
  async #leave<Answer>(work: () => Promise<Answer>): Promise<Answer> {
    this.hide()
    try {
      return await work()
    } finally {
      // In `finally`, so that the app comes back even when the work throws; the error still
      // reaches the caller.
      this.show()
    }
  }

  #visit<Answer extends string>(sheet: Sheet<Answer>): Promise<Answer> {
    return this.#leave(() => ask(sheet))
  }
}

async function askForPayment(
  provider: PaymentProvider,
  orderInfo: OrderInfo,
): Promise<'success' | 'cancel' | 'fail'> {
  const app = provider === 'alipay' ? '支付宝' : '微信支付'
  // "ask" inquires about the order before anything is decided; `pay` sends the real outcome in a
  // second request.
  const due = await settle(orderInfo, 'ask')
  if (!due) return ask({ app, title: '订单不存在', answers: { fail: back.back } })
  // The one answer is "cancel", which `pay` turns into "paid" if the clinic still says it is too
  // late.
  if (due.tooLate) return ask({ app, title: '订单已支付', answers: { cancel: back.back } })
  return ask({
    app,
    title: `¥${due.amount.toFixed(2)}`,
    text: due.title,
    answers: { success: '确认支付', cancel: '取消支付', fail: '支付失败' },
  })
}

/** What the payment service tells the clinic about an order, and what it knows of it. */
async function settle(
  orderInfo: OrderInfo,
  outcome: string,
): Promise<{ title: string; amount: number; paid: boolean; tooLate: boolean } | undefined> {
  const reply = await fetch('/_clinic/pay', {
    method: 'POST',
    headers: { 'content-type': 'application/json' },
    body: JSON.stringify({ orderInfo, outcome }),
  }).catch(() => undefined)
  // No connection and an error status look alike to the callers: both give undefined.
  return reply?.ok ? reply.json() : undefined
}
