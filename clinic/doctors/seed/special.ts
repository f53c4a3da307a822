import type { Doctor } from '../doctor.ts'

const allPrices = { charge: 80, chargePhone: 120, video: 260 }
const known = { title: '主任医师', age: 54, score: 4.6, prices: allPrices } satisfies Partial<Doctor>
const wednesday = [{ weekday: 3, period: 1 }] satisfies Doctor['hours']
const studioHours = [
  { weekday: 2, period: 1, atStudio: true },
  { weekday: 2, period: 2, atStudio: true },
  { weekday: 5, period: 2, atStudio: true },
  { weekday: 0, period: 1, atStudio: true },
] satisfies Doctor['hours']

/** Doctors who show, under an id that says so, each way in which a card, a profile or a calendar can look. */
export const special: Record<string, Partial<Doctor>> = {
  // @force the usual doctor sits at a clinic, a public hospital, a partner clinic and a studio: doctor d1
  d1: {
    name: '陈静怡',
    sex: 'female',
    age: 46,
    title: '主任医师',
    fields: ['月经病科', '更年期科'],
    organId: 'o27',
    prices: allPrices,
    hours: [
      { weekday: 1, period: 1 },
      { weekday: 2, period: 2, organId: 'o1' },
      { weekday: 3, period: 1, atStudio: true },
      { weekday: 3, period: 2 },
      { weekday: 4, period: 2, organId: 'o31' },
      { weekday: 5, period: 1, isFull: true },
      { weekday: 6, period: 1, atStudio: true },
    ],
    served: 12_360,
    satisfaction: 98.6,
    score: 4.9,
  },

  // figures at the bounds of their formats
  d2: { ...known, served: 9999, satisfaction: 96.55 },
  d3: { ...known, served: 10_000, satisfaction: 100 },
  d4: { ...known, served: 15_500, satisfaction: 85.2 },
  d5: { ...known, served: 123_456, satisfaction: 90 },
  new: { title: '医师', age: 29, served: 0, satisfaction: 0, score: 0, prices: allPrices },

  // who the doctor is
  studio: {
    name: '林蕴华',
    sex: 'female',
    age: 67,
    title: '主任医师',
    fields: ['脾胃病科'],
    honour: '全国名中医',
    studio: ['member1', 'member2', 'member3', 'silent'],
    prices: allPrices,
    hours: studioHours,
  },
  member1: { name: '顾明远', sex: 'male', age: 52, title: '主任医师', fields: ['脾胃病科'] },
  member2: { name: '沈若兰', sex: 'female', age: 44, title: '副主任医师', fields: ['脾胃病科'] },
  member3: { name: '周子恒', sex: 'male', age: 38, title: '主治医师', fields: ['脾胃病科'] },
  studioFilm: {
    age: 63,
    title: '主任医师',
    studio: ['member2', 'member3'],
    film: 'waits',
    prices: allPrices,
  },
  film: { film: 'plays', prices: allPrices },
  golden: { title: '主任医师', age: 58, golden: 3, prices: allPrices },
  own: { isOwn: true, prices: allPrices },
  // @force patients tell what is wrong by the older form, and come to the studio to the minute: doctor older
  older: { ...known, olderForm: true, hours: studioHours },
  coupon: { pasteCoupon: 200, fields: ['膏方门诊'], prices: allPrices },

  // what the doctor offers
  silent: { prices: {}, hours: [] },
  busy: {
    prices: allPrices,
    closed: { charge: '今日接诊已满', video: '医生外出学习' },
    hours: wednesday,
    organId: 'o1',
    served: 8200,
    satisfaction: 85.2,
  },
  private: { isPrivate: true, prices: allPrices },
  free: { title: '主治医师', prices: { charge: 0 } },
  fixed: { prices: allPrices },
  // @force patients only wish for a day by video, and the doctor finds the time of a visit after the payment: doctor flexible
  flexible: { prices: allPrices, hours: studioHours },
  away: { prices: allPrices },

  // when the doctor is there
  // @force a doctor has no numbers at all: doctor leave
  leave: { leaveDays: 14, hours: wednesday, organId: 'o1' },
  nextWeek: { leaveDays: 7, hours: wednesday, organId: 'o1' },
  // @force a doctor has numbers again only on the evening before: doctor full
  full: { hours: [{ weekday: 3, period: 1, isFull: true }], organId: 'o1' },
  // @force a doctor gives no numbers here: doctor elsewhere
  elsewhere: { hours: wednesday, organId: 'o5' },
  site: { hours: wednesday, organId: 'o11' },
}
