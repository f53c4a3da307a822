/*
 * Turns a tap on one of the doctor's services into the page to open, or into a call of `buy` for a
 * consultation. A tap first passes the `isOff` test, may set a tracking mark, and then goes to the
 * handler of its kind. Handlers ask the clinic before they resolve to an address, and a rejected
 * request ends the handler, so nothing is bought or opened after a refusal. Doctor, patient and
 * remaining questions are read from the shared `talk` at the time of the tap.
 */
import { countHit } from '@/analytics/clicks'
import { trackServiceTap } from '@/analytics/consultEvents'
import { sensorUtilFactory } from '@/analytics/sensorUtilFactory'
import { linkedPage } from '@/components/chat/linkedPage'
import { questionPage, questionsLeft } from '@/components/chat/questions'
import { useCardTap } from '@/components/chat/useCardTap'
import { pageAddress, type PageAddress } from '@/runtime/address'
import { useWayOn } from '@/runtime/use/useWayOn'
import { checkOpenDoctorMeeting } from '@/server/doctorMeeting'
import { chatServicesApi } from '@/server/endpoints/chatServices'
import { http } from '@/server/http'
import { setBigData } from '@/server/tracking/marks'
import type { ConsultType } from '@/server/types/consult'
import { isConsult, type Service } from './services'
import type { Talk } from './talk'

/** Where taps on the doctor's services lead from the chat. `buy` sells a consultation. */
export function useServices(talk: Talk, buy: (kind: ConsultType) => void) {
  const { isHere } = useWayOn()

  /** Refuses with the clinic's reason. */
  const checkSale = (type: 1 | 3) =>
    http.get(chatServicesApi.autumnMoonCanBuyChargeOrQuestion, { doctorId: talk.doctorId, type })
  // Not awaited, so opening the next page doesn't wait for the tracking.
  const report = (type: 2 | 3) => void trackServiceTap(talk.doctorId, { type, im_split_testing: talk.style })

  // A video consultation goes ahead without the sale check; other kinds have to pass it. `isHere`
  // is asked after that wait, because the patient may have moved on meanwhile, and `buy` must not
  // start then.
  async function consult(kind: ConsultType): Promise<void> {
    if (kind !== 'video') await checkSale(1)
    if (await isHere()) buy(kind)
  }

  // An external address wins over both of the clinic's own pages, but the hit counted before it
  // still depends on `openMeet`. With both present, the meeting click is counted and the web view
  // opens.
  async function visit({ externalJumpUrl }: Service): Promise<PageAddress | undefined> {
    const { doctorId } = talk
    sensorUtilFactory.setPreClickArea('对话页点击去挂号', true)
    const { openMeet, jumpPath } = await checkOpenDoctorMeeting(doctorId, true, 1)
    report(3)
    countHit(openMeet ? 'dialogPageBuyMeetClick' : 'dialogPageBuyAppointmentClick')
    if (externalJumpUrl) {
      countHit('doctorDetailPageAppointmentCardClickToAlipay')
      return pageAddress('pages/common/webView', { webView: externalJumpUrl })
    }
    if (openMeet) return linkedPage(jumpPath, { bigDataLastPath: 6 })
    return pageAddress('pages/order/appointment/appointmentInfo', { doctorId })
  }

  async function ask(): Promise<PageAddress> {
    const { doctorId, patientId, info } = talk
    countHit('dialogPageBuyFollowUpClick')
    // Whoever has questions left isn't buying, so the sale check is skipped and the question page
    // opens directly.
    if (!questionsLeft(info?.questionCount)) await checkSale(3)
    report(2)
    return questionPage({ doctorId, patientId }, info?.questionCount)
  }

  /** In the default style the clinic follows what is bought here, not what the patient has already. */
  function isTracked(kind: Service['kind']): boolean {
    // `info` may not have arrived yet; the empty object then makes the switches read as off.
    const { consultSwitch, reserveInfo, questionCount } = talk.info ?? {}
    if (talk.style !== 'DEFAULT') return false
    if (kind === 'followUp') return !questionsLeft(questionCount)
    if (kind !== 'video') return true
    // Video counts when the volunteer switch is on and no reservation order exists yet.
    return Boolean(consultSwitch?.volunteerVideoConsultOn) && !reserveInfo?.video?.hasReserveOrder
  }

  return useCardTap((service: Service) => {
    const { kind, isOff } = service
    if (isOff) return
    // Set before the handler starts, so the mark is in place before any request or page that
    // follows.
    if (isTracked(kind)) setBigData('inquiry-footerBuy-questionTo')
    if (isConsult(kind)) return consult(kind)
    if (kind === 'appointment') return visit(service)
    if (kind === 'followUp') return ask()
  })
}
