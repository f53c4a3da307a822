/*
 * Checks which sections of a profile are shown, starting from a doctor who has nearly everything.
 * Each case changes a few parts and lists only the sections that then go missing. A last case
 * turns the doctor's services off and lists what remains.
 */
import { expect, it } from 'vitest'
import { usePagedList } from '@/runtime/use/usePagedList'
import type { DoctorInfo, DoctorServiceData } from '@/server/types/doctorProfile'
import { shownSections } from './shownSections'
import type { Profile } from './useProfile'

/**
 * Two events, because the section of recent events needs more than one.
 */
const info = { showService: true, inGrey: true, recentEventContent: [{}, {}] } as DoctorInfo
const services = { showService: true, entryServices: [{}] } as DoctorServiceData

/**
 * A real paged list whose total and rows are overwritten. It is never loaded, so `load` may simply
 * reject, and the rows can be empty places since only their number is asked for.
 */
const list = (total: number) =>
  Object.assign(usePagedList<never>({ load: () => Promise.reject() }), { total, rows: Array(total) })

/** A doctor with everything, as far as the sections ask. */
const full = {
  info,
  services,
  isCloudDoctor: false,
  notice: '停诊',
  duty: { showDuty: true },
  prescriptions: [{}],
  inquiries: { inquiryCount: 1 },
  herbField: { showArea: true },
  comments: [{}],
  buyTipGrey: false,
  letters: list(2),
  articles: list(1),
} as unknown as Profile

/**
 * A change replaces a whole part of the profile, it isn't merged into it. That is why the cases
 * below spread `info` or `services` again before they alter a field.
 */
const hidden = (change: Partial<Profile>) => {
  const shown = Object.entries(shownSections({ ...full, ...change }))
  return shown.filter(([, isShown]) => !isShown).map(([section]) => section)
}
/** What such a doctor never has. */
const never = ['coupon', 'source']

// `coupon` is missing throughout because `info` has no tick amount, and `source` because
// `showService` is on.
it.each<[string, Partial<Profile>, string[]]>([
  ['a usual doctor', {}, []],
  ['an own doctor', { info: { ...info, selfDoctor: true } }, ['notice', 'thanks', 'maySendPennant']],
  ['a partner clinic', { isCloudDoctor: true }, ['externalServices', 'prescriptions']],
  ['consultations that stay private', { info: { ...info, inGrey: false } }, ['inquiries']],
  ['no letter, but a pennant may be sent', { letters: list(0) }, []],
  ['no letter and no pennant', { letters: list(0), buyTipGrey: true }, ['thanks', 'maySendPennant']],
  ['prescriptions instead of services', { services: { ...services, entryServices: [] } }, ['services']],
  ['a single event', { info: { ...info, recentEventContent: [] } }, ['recentEvents']],
])('shows what there is: %s', (_, change, missing) => {
  // Both sides are sorted, so the cases needn't follow the order in which the sections are
  // returned.
  expect(hidden(change).sort()).toEqual([...never, ...missing].sort())
})

it('tells where the texts come from when the doctor offers no services', () => {
  const silent = { ...full, info: { ...info, showService: false, paste202209TickAmount: 200 } }
  const shown = Object.entries(shownSections(silent)).flatMap(([section, isShown]) =>
    isShown ? section : [],
  )
  // `services` and `askDoctor` stay, since they go by the `showService` of the services, not by
  // that of `info`. Nothing is sorted here: the names must stand in the order in which
  // `shownSections` returns them.
  expect(shown).toEqual(['services', 'askDoctor', 'coupon', 'herbField', 'maySendPennant', 'source'])
})
