/*
 * Shares a doctor's hours at one place in two forms: a card that leads to the calendar page for a
 * chat, or a web address for moments. Both carry the same title, and the result is whatever the
 * sending function reports.
 */
import { IMAGE_BASE_URL } from '@/app/constants'
import { globalData } from '@/app/globalData'
import { sendToFriend, sendToMoments } from '@/app/sendToFriend'
import { settings } from '@/app/settings'
import { buildAddress, pageAddress } from '@/runtime/address'
import type { DutyDoctor, DutyOrgan } from '@/server/types/dutyCalendar'

const route = 'pages/order/appointment/appointmentInfo'
const picture = `${IMAGE_BASE_URL}/duty-calendar.png!500!400`

/** Sends the doctor's hours at a place to a friend, or shows them to all friends as a page of the clinic's web app. */
export async function shareCalendar(
  to: 'chat' | 'moments',
  doctor: DutyDoctor,
  { dutyId, dutyName }: Pick<DutyOrgan, 'dutyId' | 'dutyName'>,
): Promise<boolean> {
  const { doctorId, doctorName, departmentName = '', doctorHeadUrl } = doctor
  // Without a department the title would end in a space, hence the trim.
  const title = `${doctorName}医生的出诊信息-${dutyName} ${departmentName}`.trim()
  if (to === 'chat') {
    const path = pageAddress(route, { doctorId, dutyId, expectDay: '', fromShare: 0 })
    return sendToFriend({ title, path, imageUrl: picture })
  }
  const appId = globalData.wechatAppId
  const page = buildAddress(route, { dutyId, organIds: '', doctorId, appId })
  // The app id stands twice: in the query of `patient/` and in the page's address behind the hash.
  const webUrl = `${settings.server}${buildAddress('patient/', { appId })}#${page}`
  return sendToMoments({ title, webUrl, imageUrl: doctorHeadUrl })
}
