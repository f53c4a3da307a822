/*
 * Sends a tapped coupon to one destination: a consultation, goods, a doctor's page, the video tab,
 * or a text shown in place. The checks in `lead` run from top to bottom and the first match wins,
 * so their order decides where a coupon with several traits goes.
 */
import { ref } from 'vue'
import { MY_COUPON_VIEW_PAGE } from '@/analytics/events'
import { sensorTrack } from '@/analytics/sensor'
import { toGoods } from '@/app/miniProgram'
import { openPage } from '@/app/openPage'
import { usePasteConsultation } from '@/components/service-offer/usePasteConsultation'
import { useSubmit } from '@/runtime/use/useSubmit'
import { useWayOn } from '@/runtime/use/useWayOn'
import { couponsApi } from '@/server/endpoints/coupons'
import { http } from '@/server/http'
import { showRefusal } from '@/server/reply'
import type { CouponRecord } from '@/server/types/coupon'

/** Leads from a coupon to what the patient can use it for. */
export function useCoupon() {
  const { isHere } = useWayOn()
  const { offer, consult } = usePasteConsultation()
  /** What the coupon is for, when it is bound to no doctor. */
  const notice = ref('')

  async function lead(coupon: CouponRecord, group: string): Promise<void> {
    const { couponId, couponName, couponType, doctorId, commodityId = '' } = coupon
    sensorTrack(MY_COUPON_VIEW_PAGE, { qw_coupon_click: '优惠券点击', qw_coupon_name: couponName })
    // Stands before the type checks: a coupon of type 3 with `jumpToChat` set opens the
    // consultation, not the goods.
    if (group === 'gaofang' || coupon.jumpToChat) return consult({ doctorId, fromReminder: '0' })
    if (couponType === 3) return toGoods(commodityId)
    const isVideo = couponType === 5
    if (doctorId) {
      const page = isVideo ? 'pages/doctorDetail/buyVideoService' : 'pages/doctorDetail/newDoctorDetail'
      // `couponId` travels only with the video purchase; the other page gets `entryType` 11
      // instead.
      const query = isVideo ? { doctorId, couponId } : { entryType: 11, doctorId }
      return void openPage(page, query)
    }
    if (isVideo) return void openPage('pages/tabbar/videoChat')
    const { popWindowText } = await http.get(couponsApi.getCouponLabelById, { couponId })
    // The patient may have moved on during the request, so the text is set only if `isHere` still
    // says yes afterwards.
    if (await isHere()) notice.value = popWindowText
  }

  const { submit, busy } = useSubmit((coupon: CouponRecord, group: string) =>
    lead(coupon, group).catch(showRefusal),
  )
  return { use: submit, busy, offer, notice }
}
