import { buildAddress } from '@/runtime/address'
import { openURL } from '@/runtime/device'
import type { Result } from '@/runtime/result'
import { SERVER_URL } from './constants'
import { getCloudOrganId } from './edition'
import { openPage } from './openPage'
import { settings } from './settings'
import { getTicket } from './ticket'
import { allowedWebAddress } from './webAddresses'

/** Shows a web page of the clinic or a partner inside the app. */
export function openWebPage(webView: string): Promise<Result> {
  return openPage('pages/common/webView', { webView })
}

/** An address that a doctor has written may lead anywhere: what isn't the clinic's opens in a window of its own. */
export async function openForeignPage(address: string): Promise<void> {
  if (allowedWebAddress(address)) await openWebPage(address)
  else if (/^https?:/i.test(address)) await openURL(address)
}

const openText = (id: string) =>
  openWebPage(`${settings.server}/yulan/common/agreement?source=${id}&customEntry=other`)
const fileAddress = (path: string) => `${settings.server}/vidozeravuro/${path}`
const openFile = (path: string) => openWebPage(fileAddress(path))

export const agreementFn = () => openText(settings.agreements.service)
/** Each partner clinic's edition has the privacy policy of editions. */
export const userSecrectAgreement = () =>
  openText(getCloudOrganId() ? settings.agreements.editionPrivacy : settings.agreements.privacy)

/** The doctor's advice, for a plan without medicine. */
export const adviceAddress = (plan: { appId?: string; diagnosisId: string }) =>
  `${SERVER_URL}/lowerDiagnosis/recuperate-patient.html?${new URLSearchParams({ ...plan, ticket: getTicket() })}`

export const appointmentAgreement = () => openFile('agreement/patient-agree.html')
export const childrenPrivacyPage = () => openFile('agreement/children-privacy.html')
export const collectionPage = () => openFile('agreement/collection.html')
export const externalServiceAgree = () => openFile('agreement/external-agree.html')
/** how to decoct and keep a medicine */
export const howToUsePage = () => openFile('how-to-use.html')
export const informedConsent = () => openFile('agreement/informedConsent.html')
export const sdkPage = () => openFile('agreement/sdk.html')
/** for clinics and firms that want to work with this one */
export const bankCollaborate = () => openFile('moXuan.html')
/** what a delivery costs, and how long it takes */
export const goFreightFn = (postCompanyName = '') =>
  openFile(`freight.html?${postCompanyName && `postCompanyName=${encodeURIComponent(postCompanyName)}`}`)

/** Asks for the patient's WeChat profile, and leads back to `path` of the clinic's mini program. */
export const invitationAddress = (path: string, doctorId?: string): string =>
  buildAddress(fileAddress('v3.7-invite-inquiry.html'), { appId: settings.clinicMiniProgram, path, doctorId })
