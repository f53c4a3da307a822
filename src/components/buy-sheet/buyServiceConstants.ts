import { IMAGE_BASE_URL } from '@/app/constants'
import { settings } from '@/app/settings'
import { frameWidth } from '@/runtime/layout'
import type { Amount } from '@/server/types/consult'
import { sentence } from '@/utils/text'

/** What the patient buys, and how long it lasts. A video consultation's minutes come from the clinic. */
export const BUY_TYPE_DES: Partial<Record<string, { title: string; duration: string }>> = {
  charge: { title: '图文问诊', duration: '图文多轮沟通' },
  chargePhone: { title: '电话问诊', duration: '10分钟' },
  video: { title: '视频问诊', duration: '' },
  traditionalPhysicalDiagno: { title: '体医门诊', duration: '图文多轮沟通' },
}

/** The sheet's head, 1125 by 630. */
export const picData: Partial<Record<string, string>> = {
  chargePhone: `${IMAGE_BASE_URL}/20240305/930901a1ba02cf9f38be0daf45dae555_image!1125!630`,
  charge: `${IMAGE_BASE_URL}/20240226/8ed52d33b6ecc269dc29f36cef4cbc98_image!1125!630`,
  video: `${IMAGE_BASE_URL}/20240226/3231cc2e6144ddfcc9f35059e5afe3e3_image!1125!630`,
  traditionalPhysicalDiagno: settings.physicalDiagnosisPicture,
}

export const STEPS_SELECT = { PATIENT: 'patient', PRICE: 'price' } as const

/** `ConsultStatusDetail.status` of a patient who has booked a consultation in advance */
export const RESERVE = 'reserve'

/** Why a patient without a phone number needs one. */
export const DESCRIPTION = '* 请填写您的手机号\u200b以便及时接收\u200b视频就诊通知提醒'

/** What the coupon row says, by the coupon's state. */
export function couponNum(status: number, price: Amount = ''): string {
  return ['无券', '暂无可用', '点击 选券', sentence`-￥${price}`][status] ?? ''
}

/** Height of the head's picture, and how far the sheet's body covers it, in pixels. */
export function getVideoHeight(): { videoHeight: number; MAIN_TOP: number } {
  const videoHeight = frameWidth() / 1.777
  return { videoHeight, MAIN_TOP: 0.13 * videoHeight }
}
