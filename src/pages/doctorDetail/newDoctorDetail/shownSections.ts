import type { Profile } from './useProfile'

/** Which sections of a profile have something to show to this patient. */
export function shownSections(profile: Profile) {
  const { info, services, isCloudDoctor, letters, prescriptions, articles, comments } = profile
  /** most of the profile is about what the doctor does here */
  const isOpen = Boolean(info?.showService)
  const isOwn = Boolean(info?.selfDoctor)
  const maySendPennant = Boolean(info) && !profile.buyTipGrey && !isOwn

  return {
    services: Boolean(services?.showService && services.entryServices?.length),
    /** the services are offered once more when they have gone out of sight */
    askDoctor: Boolean(services?.showService && (services.entryServices?.length || prescriptions.length)),
    coupon: Boolean(info?.paste202209TickAmount),
    notice: isOpen && !isOwn && Boolean(profile.notice),
    externalServices: isOpen && !isCloudDoctor,
    duty: isOpen && Boolean(profile.duty?.showDuty),
    prescriptions: isOpen && !isCloudDoctor && prescriptions.length > 0,
    inquiries: isOpen && Boolean(info?.inGrey && profile.inquiries?.inquiryCount),
    herbField: Boolean(profile.herbField?.showArea),
    thanks: isOpen && !isOwn && (letters.total > 0 || maySendPennant),
    maySendPennant,
    comments: isOpen && comments.length > 0,
    articles: isOpen && articles.rows.length > 0,
    /** where the doctor offers nothing here, patients learn at least where all this comes from */
    source: Boolean(info) && !isOpen,
    recentEvents: isOpen && (info?.recentEventContent?.length ?? 0) > 1,
  }
}

export type ShownSections = ReturnType<typeof shownSections>
