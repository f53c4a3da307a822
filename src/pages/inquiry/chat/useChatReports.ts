/*
 * Gathers what the analytics want to know of a visit and sends it with each event of the
 * consultation room. Taps go through `clickArea`, those made while writing through `clickWriting`
 * first, and `entered` tells of the visit itself. They meet in `report`, which takes a picture of
 * `talk` and then asks how patient and doctor are related. It has to be set up with the page,
 * since the referrer is read when the page shows.
 */
import { savaTracking } from '@/analytics/arrival'
import { countHitWith, reportPageDrawn, setReadyTimestamp } from '@/analytics/clicks'
import { CHAT_SERVICE_AB, SENSOR_SOURCE_MESSAGE_TYPE } from '@/analytics/labels'
import { SENSOR_EVENT, sensorTrack, trackUnlessFromMessage, type Properties } from '@/analytics/sensor'
import { sensorUtilFactory } from '@/analytics/sensorUtilFactory'
import { globalData } from '@/app/globalData'
import { getRouteInfo } from '@/app/routeInfo'
import { onLoad, onShow, usePage } from '@/runtime/hooks'
import { doctorsApi } from '@/server/endpoints/doctors'
import { http } from '@/server/http'
import type { Talk } from './talk'

/**
 * The place in the list is `tabStatus`: 1 gives '问诊中'. A number that has no name here, such as 3,
 * is reported as it is.
 */
const statusNames = ['非诊中', '问诊中', '问诊结束']

/** Tells who comes to the consultation room, and what they tap there. `isToBuy`: the services are in sight. */
export function useChatReports(talk: Talk, isToBuy: () => boolean) {
  const { query } = usePage('pages/inquiry/chat')
  /** what was tapped on the page before */
  let area = ''

  // `entered` may run again for the same page, but its drawing is reported once.
  let isThere = false

  onShow(() => {
    area = sensorUtilFactory.getPreClickArea()
    setReadyTimestamp()
  })
  // A visit without a `trackId` leaves the one that is already kept globally.
  onLoad(() => {
    savaTracking(query)
    if (query.trackId) globalData._qh_trackId = query.trackId
    countHitWith({ targetId: talk.doctorId, projectId: 'dialogPageAccess' })
  })

  // The first that isn't empty wins: the tapped area, then the source named in the address, then
  // the route's own referrer. '外部入口' remains when none of them is known.
  const referrer = () =>
    area || SENSOR_SOURCE_MESSAGE_TYPE[query.enterSource ?? ''] || getRouteInfo().zh_referrer || '外部入口'

  async function report(event: string, properties: Properties): Promise<void> {
    // Taken before the request below, so that the event tells how things stood at the tap, even if
    // the order changes meanwhile. `info` is missing until it has loaded, and then the status
    // counts as 0.
    const { doctorId, patientId, orderId, isQuick, style, info = {} } = talk
    const { tabStatus = 0 } = info.chatOrderStatusTab ?? {}
    const moment = {
      get_in_consultation_room_referrer: referrer(),
      get_in_consultation_room_url: isQuick ? '极速问诊对话' : getRouteInfo().zh_url,
      doctor_id: doctorId,
      outpatient_id: patientId,
      consult_type: info.consultType ?? '',
      biz_source_terminal: globalData.biz_source_terminal,
      Consultationorder_id: orderId,
      whether_interrogation_is_over: isToBuy(),
      im_split_testing: CHAT_SERVICE_AB[style],
      consultation_status: statusNames[tabStatus] ?? tabStatus,
      ...properties,
    }
    const relation = await http
      .get(doctorsApi.pdRelation, { doctorId }, { silent: true })
      .catch(() => undefined)
    // Without the relation the event is dropped, not sent with gaps.
    if (!relation) return
    trackUnlessFromMessage(event, {
      ...moment,
      doctor_patient_relationship: relation.scanQrcodeRelation,
      doctor_patient_consult_relationship: relation.consultRelation,
    })
  }

  /** Something was tapped, under the name that the clinic knows it by. */
  const clickArea = (chat_page_click: string, properties: Properties = {}): void =>
    void report(SENSOR_EVENT.CLICK_GET_IN_CONSULTATION_ROOM, { chat_page_click, ...properties })

  /** The same for all that can be tapped while patient and doctor talk. */
  const clickWriting = (dialog_box_click: string, properties: Properties = {}): void =>
    clickArea('对话框未置灰', { dialog_box_click, ...properties })

  /** The conversation is in sight. */
  function entered(): void {
    if (!isThere) reportPageDrawn()
    isThere = true
    // An additional event, for visits whose address names a source.
    if (query.enterSource) {
      sensorTrack(SENSOR_EVENT.ENTER_ANNOUNCEMENT_DETAILS, {
        jump_url: '对话页',
        doctor_id: talk.doctorId,
        announcement_referrer: referrer(),
      })
    }
    // `baseInfo` starts empty, so this is to be called after the page's info has loaded; before
    // that both properties would be undefined.
    const { famousDoctorStudio, participationNumber } = talk.baseInfo
    void report(SENSOR_EVENT.GET_IN_CONSULTATION_ROOM, {
      if_famous_doctor_studio: famousDoctorStudio,
      group_members_number: participationNumber,
    })
  }

  return { clickArea, clickWriting, entered }
}
