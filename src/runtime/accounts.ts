import { grantedScopes, scopes } from './device'
import type {
  Authorization,
  Card,
  LoginService,
  MiniProgram,
  OrderInfo,
  PaymentProvider,
  Profile,
} from './phone/contract'
import { phone } from './phone/phone'
import { fail, quiet, type Result } from './result'

const weixin = { android: 'com.tencent.mm', ios: 'weixin://' }

/** Lets the patient sign in with WeChat or Apple. A refusal's text contains "cancel". */
export function oauth(service: LoginService): Promise<Result & Authorization> {
  return quiet(signIn(service))
}

export const oauthLogout = (service: LoginService): Promise<void> => phone().logout(service)

async function signIn(service: LoginService): Promise<Result & Authorization> {
  if (service === 'weixin' && !phone().installed(weixin)) throw fail('login', 'WeChat is not installed')
  const answer = await phone().login(service)
  if (typeof answer === 'string') throw fail('login', answer)
  return { ...answer, errMsg: 'login:ok' }
}

/** Completes also without a code: then `errMsg` says why. */
export const wxLogin = (): Promise<Result & Partial<Authorization>> =>
  signIn('weixin').catch((failure: Result) => failure)

/** The patient's name and picture at WeChat. Asks for leave, and rejects when the patient refuses. */
export function wxUserInfo(): Promise<Result & Profile> {
  return quiet(
    authorize('scope.userInfo').then(
      async () => ({ ...(await phone().profile()), errMsg: 'getUserInfo:ok' }),
      () => Promise.reject(fail('getUserInfo', 'auth deny')),
    ),
  )
}

/**
 * Asks the patient to hand the clinic the phone number that they have at WeChat: gives a code with which its server reads
 * the number, or "" when they refuse.
 */
export const wxPhoneNumberCode = (): Promise<string> => phone().phoneNumberCode()

/** What the patient has allowed so far, by scope. */
export const authSettings = (): Promise<Result & { authSetting: Record<string, boolean> }> =>
  Promise.resolve({ authSetting: grantedScopes(), errMsg: 'getSetting:ok' })

/** Asks the patient for a scope that isn't decided yet. */
export function authorize(scope: keyof typeof scopes): Promise<Result> {
  return quiet(
    phone()
      .askPermission(scopes[scope])
      .then(answer => {
        if (answer !== 'granted') throw fail('authorize', 'auth deny')
        return { errMsg: 'authorize:ok' }
      }),
  )
}

/** Asks whether WeChat may send messages of these templates: "accept" or "reject" for each id. */
export async function requestSubscribeMessage(
  templateIds: string[],
): Promise<Result & Record<string, string>> {
  const allowed = await phone().askForMessages(templateIds)
  const answers = templateIds.map(id => [id, allowed.includes(id) ? 'accept' : 'reject'])
  return { ...Object.fromEntries(answers), errMsg: 'requestSubscribeMessage:ok' }
}

/** Hands the order to WeChat Pay or Alipay. Why it took nothing stands in the text: "cancel", "paid" before, or "fail". */
export function requestPayment(order: { provider: PaymentProvider; orderInfo: OrderInfo }): Promise<Result> {
  return quiet(
    phone()
      .pay(order.provider, order.orderInfo)
      .then(outcome => {
        if (outcome !== 'success') throw fail('requestPayment', outcome)
        return { errMsg: 'requestPayment:ok' }
      }),
  )
}

export interface ShareService {
  id: string
  launchMiniProgram(target: MiniProgram): Promise<void>
  /** Rejects when the patient doesn't send it. */
  send(card: Card): Promise<Result>
}

/** The apps on this phone that take cards and open mini programs. */
export async function shareServices(): Promise<ShareService[]> {
  if (!phone().installed(weixin)) return []
  return [{ id: 'weixin', launchMiniProgram: target => phone().launchMiniProgram(target), send }]
}

function send(card: Card): Promise<Result> {
  return quiet(
    phone()
      .share(card)
      .then(sent => {
        if (!sent) throw fail('share', 'cancel')
        return { errMsg: 'share:ok' }
      }),
  )
}
