import { ref, shallowRef } from 'vue'
import { MY_COUPON_VIEW_PAGE } from '@/analytics/events'
import { sensorTrack } from '@/analytics/sensor'
import { globalData } from '@/app/globalData'
import { toMiniProgram } from '@/app/miniProgram'
import { openPage } from '@/app/openPage'
import { showToast } from '@/runtime/feedback'
import { useSubmit } from '@/runtime/use/useSubmit'
import { useWayOn } from '@/runtime/use/useWayOn'
import { activityApi } from '@/server/endpoints/activity'
import { doctorConsultApi } from '@/server/endpoints/doctorConsult'
import { patientCouponApi } from '@/server/endpoints/patientCoupon'
import { http } from '@/server/http'
import { showRefusal } from '@/server/reply'
import type { CouponRecord } from '@/server/types/coupon'
import type { DoctorServiceData } from '@/server/types/doctorProfile'

/** Leads from a coupon to what the patient can use it for. */
export function useCoupon() {
  const { isHere } = useWayOn()
  /** The doctor among whose services the patient chooses. */
  const offer = shallowRef<{ doctorId: string; services: DoctorServiceData }>()
  /** What the coupon is for, when it is bound to no doctor. */
  const notice = ref('')

  /** At the festival of herbal pastes: on with the doctor who treats the patient, or to one who can. */
  async function consultOnPastes({ doctorId: boundTo }: CouponRecord): Promise<void> {
    const asked = { doctorId: boundTo, fromReminder: '0' }
    const { jumpToChatPage, doctorId, patientId } = await http.get(activityApi.pasteConsultJudge2024, asked)
    if (!isHere()) return
    if (jumpToChatPage) return void openPage('pages/inquiry/chat', { doctorId, patientId })
    const { act } = globalData
    const services = await http.get(doctorConsultApi.getDoctorServiceEntryList, { doctorId, act })
    if (!isHere()) return
    if (services.showService) offer.value = { doctorId, services }
    else showToast({ title: '医生暂未开启问诊服务' })
  }

  async function lead(coupon: CouponRecord, group: string): Promise<void> {
    const { couponId, couponName, couponType, doctorId, commodityId = '' } = coupon
    sensorTrack(MY_COUPON_VIEW_PAGE, { qw_coupon_click: '优惠券点击', qw_coupon_name: couponName })
    if (group === 'gaofang' || coupon.jumpToChat) return consultOnPastes(coupon)
    if (couponType === 3) return toMiniProgram(`packages/goods/detail/index?alias=${commodityId}`)
    const isVideo = couponType === 5
    if (doctorId) {
      const page = isVideo ? 'pages/doctorDetail/buyVideoService' : 'pages/doctorDetail/newDoctorDetail'
      const query = isVideo ? { doctorId, couponId } : { entryType: 11, doctorId }
      return void openPage(page, query)
    }
    if (isVideo) return void openPage('pages/tabbar/videoChat')
    const { popWindowText } = await http.get(patientCouponApi.getCouponLabelById, { couponId })
    if (isHere()) notice.value = popWindowText
  }

  const { submit, busy } = useSubmit((coupon: CouponRecord, group: string) =>
    lead(coupon, group).catch(showRefusal),
  )
  return { use: submit, busy, offer, notice }
}
