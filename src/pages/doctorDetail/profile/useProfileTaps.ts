import { reactive, ref, shallowRef } from 'vue'
import { simplePvClick } from '@/analytics/clicks'
import { sensorElClickTrack } from '@/analytics/sensor'
import { openPage } from '@/app/openPage'
import { getTicket } from '@/app/ticket'
import { allowedWebAddress } from '@/pages/common/webAddress'
import { buildAddress } from '@/runtime/address'
import { bus } from '@/runtime/bus'
import { copy } from '@/runtime/device'
import { showToast } from '@/runtime/feedback'
import { usePage } from '@/runtime/hooks'
import { scrollPage } from '@/runtime/layout'
import { useSubmit } from '@/runtime/use/useSubmit'
import { doctorConsultApi } from '@/server/endpoints/doctorConsult'
import { homeSearchApi } from '@/server/endpoints/homeSearch'
import { http } from '@/server/http'
import { showRefusal } from '@/server/reply'
import type { ConsultType } from '@/server/types/consult'
import type {
  DoctorArticle,
  DoctorComment,
  DoctorServiceType,
  ThankfulLetter,
} from '@/server/types/doctorProfile'
import { useBreadcrumbStore } from '@/store/breadcrumb'
import type { ProfileSource } from './useProfile'
import { videoHeight } from './useProfileScroll'

declare module '@/runtime/bus' {
  interface BusEvents {
    /** The patient follows a doctor from now on (1), or no longer (0). */
    UPDATE_FAVORITE: (change: { doctorId: string; status: number }) => void
  }
}

/** What may lie over the profile, one at a time. */
export type ProfileDialog =
  | 'login'
  | 'services'
  | 'qualification'
  | 'introduction'
  | 'address'
  | 'studio'
  | 'recommendation'
  | 'satisfaction'
  | 'letters'
  | 'link'

const say = (title: string) => showToast({ title, duration: 2000 })
const countClick = (what: string, properties?: object) =>
  sensorElClickTrack(`医生详情页-${what}`, { ...properties })

/** Where taps on the profile lead. */
export function useProfileTaps({ profile, loadDoctor }: ProfileSource) {
  const page = usePage()
  const { entryType = '', act } = page.query
  const { doctorId, patientId } = profile

  const dialog = ref<ProfileDialog>()
  /** the place of the letter that was tapped */
  const letter = ref(0)
  /** an article on a site that the app doesn't show: the patient may copy its address */
  const link = ref('')
  const purchase = shallowRef({ isOpen: false, kind: 'charge' as ConsultType, pageTitle: '' })

  const open = (route: string, query: Parameters<typeof buildAddress>[1] = {}) =>
    void openPage(buildAddress(route, { doctorId, ...query }))

  const offset = () => page.scroller?.scrollTop ?? 0

  /** A phone may draw a video above everything: the page leaves it behind first. */
  async function show(name: ProfileDialog): Promise<void> {
    const height = videoHeight()
    if (profile.info?.hasVideo && offset() < height) {
      await scrollPage({ top: height, duration: 0 }).catch(() => undefined)
    }
    dialog.value = name
  }

  /** Closes what lies over the page; with a name, only that. */
  function close(name = dialog.value): void {
    if (dialog.value === name) dialog.value = undefined
  }

  /** The clinic counts each opening and closing. */
  function showQualification(visible = true): void {
    simplePvClick('doctorDetailPageLicenceClick')
    if (visible) void show('qualification')
    else close()
  }

  /** Lets the patient choose among the services that have gone out of sight. */
  function askDoctor(): void {
    countClick('服务弹窗')
    dialog.value = 'services'
  }

  /** Who isn't logged in is asked to, and taps again afterwards. */
  function isLoggedIn(): boolean {
    if (getTicket()) return true
    dialog.value = 'login'
    return false
  }

  function buy(kind: DoctorServiceType): void {
    if (!isLoggedIn()) return
    close()
    if (kind === 'video') open('/pages/doctorDetail/buyVideoService', { chatAB: '' })
    else if (kind === 'followUp') open('/pages/ask/buyAsk')
    else if (kind !== 'appointment') {
      useBreadcrumbStore().doctorDetailPop = true
      purchase.value = { isOpen: true, kind, pageTitle: offset() > 50 ? '医生详情' : '' }
    }
  }

  function closePurchase(): void {
    useBreadcrumbStore().doctorDetailPop = false
    purchase.value = { ...purchase.value, isOpen: false }
  }

  /** The coupon for a herbal paste counts on the page that sells all services. */
  async function useCoupon(): Promise<void> {
    const { openInquiry } = await http.get(homeSearchApi.getServiceEntryStatus, { doctorId, entryType })
    if (openInquiry) open('/pages/doctorDetail/buyService')
    else say('医生暂未开启问诊服务')
  }

  async function toggleFollow(): Promise<void> {
    const { info } = profile
    if (!info || !isLoggedIn()) return
    const target = info.collected ? 0 : 1
    const status = await http.post(doctorConsultApi.collectDoctor, { doctorId, target, entryType })
    const collected = status === 1
    profile.info = { ...info, collected }
    loadDoctor().catch(() => undefined)

    countClick(collected ? '关注' : '取消关注')
    if (collected) simplePvClick('doctorDetailPageStarClick')
    say(collected ? '已添加到我的医生' : '已取消关注')
    bus.emit('UPDATE_FAVORITE', { doctorId, status })
  }

  /** The clinic knows its own doctors' patients by more than the order. */
  function ownDoctor() {
    const { selfDoctor = false, status } = profile.info ?? {}
    return selfDoctor ? { selfDoctor, status } : { selfDoctor }
  }

  function openReview({ orderId }: DoctorComment, index: number): void {
    countClick(`评价内容${index + 1}点击`)
    simplePvClick('doctorDetailPageCommendDetailClick')
    const own = ownDoctor()
    open('/pages/doctorDetail/patientEvaluateDetail', {
      entryType: 28,
      orderId,
      patientId: own.selfDoctor ? patientId : undefined,
      ...own,
    })
  }

  function openReviews(): void {
    countClick('患友评价-查看全部')
    open('/pages/doctorDetail/patientEvaluateList', { patientId, act })
  }

  /** Shows the consultation behind a review or a letter; where the doctor keeps it private, how the patient recovered. */
  function openRecovery({ orderId, inquiryContentItemId }: DoctorComment | ThankfulLetter): void {
    if (!isLoggedIn()) return
    if (profile.info?.inGrey) {
      return open('/pages/inquiry/patientInquiry', { recordId: inquiryContentItemId })
    }
    simplePvClick('doctorDetailPageHistoryClick')
    open('/pages/doctorDetail/patientRecovery', { entryType: 28, orderId, patientId, ...ownDoctor() })
  }

  function openReviewedInquiry(review: DoctorComment, index: number): void {
    if (profile.info?.inGrey) countClick(`患友评价${index + 1}-问诊过程`)
    openRecovery(review)
  }

  function openLetter(index: number): void {
    simplePvClick('doctorDetailPageLetterClick')
    letter.value = index
    dialog.value = 'letters'
  }

  function openArticle(article: DoctorArticle): void {
    countClick('文章点击')
    simplePvClick('doctorDetailPageHealthShare')
    const { mediaType, articleType, videoId, articleId, summary = '' } = article
    if (mediaType === 1) return open('/pages/doctorPackage/video', { channel: 9, videoId })
    if (articleType !== 2) return open('/pages/doctorDetail/patientEduDetail', { id: articleId })

    const webView = allowedWebAddress(summary)
    if (webView) return open('/pages/common/webView', { webView, type: 'article' })
    link.value = summary
    void show('link')
  }

  async function copyLink(): Promise<void> {
    await copy(link.value)
    say('复制成功')
    close()
  }

  function openNotices(): void {
    countClick('公告')
    simplePvClick('doctorDetailPageAnnouncementClick')
    open('/pages/doctorPackage/notice', { entryType: 22 })
  }

  function openPrescriptions(): void {
    countClick('协定方-查看全部')
    simplePvClick('doctorDetailPagePrescriptionInfoClick')
    open('/pages/doctorPackage/doctorPrescription')
  }

  const { submit: follow } = useSubmit(() => toggleFollow().catch(showRefusal))
  const { submit: openCoupon } = useSubmit(() => useCoupon().catch(showRefusal))

  return reactive({
    dialog,
    letter,
    link,
    purchase,
    show,
    close,
    showQualification,
    askDoctor,
    isLoggedIn,
    buy,
    closePurchase,
    openCoupon,
    follow,
    openReview,
    openReviews,
    openRecovery,
    openReviewedInquiry,
    openLetter,
    openArticle,
    copyLink,
    openNotices,
    openPrescriptions,
  })
}

export type ProfileTaps = ReturnType<typeof useProfileTaps>
