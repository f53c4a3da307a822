/*
 * Turns taps on a doctor's profile into dialogs, new pages, a purchase sheet and requests to the
 * clinic. useProfileTaps joins its own actions with those of useProfileDialogs and profileLinks in
 * one reactive object, so a component reads state and calls actions in the same place. Buying and
 * following first pass the login check of the dialogs. A failed coupon or follow request ends in
 * showRefusal.
 */
import { reactive, shallowRef } from 'vue'
import { countHit } from '@/analytics/clicks'
import { trackElementTap } from '@/analytics/sensor'
import { openPage } from '@/app/openPage'
import { toggleFollow } from '@/components/follow/toggleFollow'
import { showToast } from '@/runtime/feedback'
import { usePage } from '@/runtime/hooks'
import { isStillOn } from '@/runtime/pages'
import { useSubmit } from '@/runtime/use/useSubmit'
import { doctorProfilesApi } from '@/server/endpoints/doctorProfiles'
import { http } from '@/server/http'
import { showRefusal } from '@/server/reply'
import type { ConsultType } from '@/server/types/consult'
import type { DoctorServiceType } from '@/server/types/doctorProfile'
import { useBreadcrumbStore } from '@/store/breadcrumb'
import { profileLinks } from './profileLinks'
import type { ProfileSource } from './useProfile'
import { useProfileDialogs } from './useProfileDialogs'

/** What the patient can do on the profile. */
export function useProfileTaps(source: ProfileSource) {
  const { profile, doctor } = source
  const page = usePage('pages/doctorDetail/newDoctorDetail')
  const { entryType = '', act } = page.query
  const { doctorId } = profile

  const dialogs = useProfileDialogs(source)
  const purchase = shallowRef({ isOpen: false, kind: 'charge' as ConsultType, pageTitle: '' })

  function buy(kind: DoctorServiceType): void {
    if (!dialogs.isLoggedIn()) return
    dialogs.close()
    if (kind === 'video') void openPage('pages/doctorDetail/buyVideoService', { doctorId, chatAB: '' })
    else if (kind === 'followUp') void openPage('pages/ask/buyAsk', { doctorId })
    else if (kind !== 'appointment') {
      // This flag goes up with the sheet and comes down in closePurchase, so the two must stay
      // paired. An appointment matches no branch: the dialogs close and nothing opens.
      useBreadcrumbStore().doctorDetailPop = true
      const isScrolled = (page.scroller?.scrollTop ?? 0) > 50
      purchase.value = { isOpen: true, kind, pageTitle: isScrolled ? '医生详情' : '' }
    }
  }

  function closePurchase(): void {
    useBreadcrumbStore().doctorDetailPop = false
    // shallowRef notices only a new object, so setting isOpen in place would leave the sheet on
    // screen. The kind and the title stay as they were.
    purchase.value = { ...purchase.value, isOpen: false }
  }

  /** A coupon for a herbal paste counts on the page that sells all services. */
  async function redeemCoupon(): Promise<void> {
    const { openInquiry } = await http.get(doctorProfilesApi.getServiceEntryStatus, { doctorId, entryType })
    // The reply may come after the patient has moved on; then neither the page nor the toast
    // appears.
    if (!(await isStillOn(page))) return
    if (openInquiry) void openPage('pages/doctorDetail/buyService', { doctorId })
    else showToast({ title: '医生暂未开启问诊服务', duration: 2000 })
  }

  const { submit: follow } = useSubmit(async () => {
    const { data } = doctor
    if (!data || !dialogs.isLoggedIn()) return
    const collected = await toggleFollow(doctorId, data.info.collected, entryType)
    // The button shows the new state at once, built on the data read before the request. The load
    // that follows isn't awaited, so nothing here waits for the full record.
    doctor.data = { ...data, info: { ...data.info, collected } }
    void doctor.load()

    trackElementTap(`医生详情页-${collected ? '关注' : '取消关注'}`)
    if (collected) countHit('doctorDetailPageStarClick')
  })
  const { submit: openCoupon } = useSubmit(() => redeemCoupon().catch(showRefusal))

  return reactive({
    ...dialogs,
    ...profileLinks(profile, dialogs, act),
    purchase,
    buy,
    closePurchase,
    openCoupon,
    follow: () => follow().catch(showRefusal),
  })
}

export type ProfileTaps = ReturnType<typeof useProfileTaps>
