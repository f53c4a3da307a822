/*
 * Turns taps on reviews, letters, articles, notices and prescriptions into a count for analytics
 * and then a page to open. The doctor and patient ids are taken once from the profile, while
 * `info` is read at each tap, because it may arrive or change later. The dialogs come in where a
 * login is needed or an address can't be opened in the app.
 */
import { countHit } from '@/analytics/clicks'
import { trackElementTap } from '@/analytics/sensor'
import { openPage } from '@/app/openPage'
import { allowedWebAddress } from '@/app/webAddresses'
import { openConsultation, openReview } from '@/components/doctor-sections/reviewLinks'
import type { DoctorArticle, DoctorComment, ThankfulLetter } from '@/server/types/doctorProfile'
import type { Profile } from './useProfile'
import type { ProfileDialogs } from './useProfileDialogs'

const countClick = (what: string) => trackElementTap(`医生详情页-${what}`)

/** The ways from the profile to what patients and the doctor have written. `act` is an activity's code. */
export function profileLinks(profile: Profile, dialogs: ProfileDialogs, act?: string) {
  const { doctorId, patientId } = profile

  // `doctorId` stands last so that it wins over the one in `info`; before `info` has come, it is
  // all that is passed on.
  const reviewed = () => ({ ...profile.info, doctorId })

  function openRecovery(review: DoctorComment | ThankfulLetter): void {
    if (!dialogs.isLoggedIn()) return
    // Counted only once the patient is logged in. With `inGrey` a tap on a review is counted in
    // `openReviewedInquiry` instead, before the login is asked for.
    if (!profile.info?.inGrey) countHit('doctorDetailPageHistoryClick')
    openConsultation(reviewed(), review, patientId)
  }

  return {
    openRecovery,

    openReviewedInquiry(review: DoctorComment, index: number): void {
      if (profile.info?.inGrey) countClick(`患友评价${index + 1}-问诊过程`)
      openRecovery(review)
    },

    openReview(review: DoctorComment, index: number): void {
      countClick(`评价内容${index + 1}点击`)
      countHit('doctorDetailPageCommendDetailClick')
      openReview(reviewed(), review, { entryType: 28, patientId })
    },

    openReviews(): void {
      countClick('患友评价-查看全部')
      void openPage('pages/doctorDetail/patientEvaluateList', { doctorId, patientId, act })
    },

    openArticle({ mediaType, articleType, videoId, articleId, summary = '' }: DoctorArticle): void {
      countClick('文章点击')
      countHit('doctorDetailPageHealthShare')
      // The order matters: a video opens as such whatever its `articleType`, and only type 2 gets
      // as far as the address in the summary.
      if (mediaType === 1)
        return void openPage('pages/doctorPackage/video', { doctorId, channel: 9, videoId })
      if (articleType !== 2)
        return void openPage('pages/doctorDetail/patientEduDetail', { doctorId, id: articleId })
      // An article on another site: its summary is the address.
      const webView = allowedWebAddress(summary)
      // An address that isn't allowed opens no page; the patient is offered the link in a dialog,
      // from which it can be copied.
      if (webView) void openPage('pages/common/webView', { doctorId, webView, type: 'article' })
      else dialogs.offerLink(summary)
    },

    openNotices(): void {
      countClick('公告')
      countHit('doctorDetailPageAnnouncementClick')
      void openPage('pages/doctorPackage/notice', { doctorId, entryType: 22 })
    },

    openPrescriptions(): void {
      countClick('协定方-查看全部')
      countHit('doctorDetailPagePrescriptionInfoClick')
      void openPage('pages/doctorPackage/doctorPrescription', { doctorId })
    },
  }
}
