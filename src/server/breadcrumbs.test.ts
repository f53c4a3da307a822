/*
 * Checks how the trail of open pages turns into text, with the current page left out.
 */
import { expect, it } from 'vitest'
import { breadcrumbText } from './breadcrumbs'

const search = 'home/search/search'
const profile = 'doctorDetail/newDoctorDetail'

// With the purchase sheet open the profile is put in front, unless the previous page is the
// profile already, as in the last row.
it.each([
  { breadcrumbs: [], text: '' },
  { breadcrumbs: ['index/index'], text: '' },
  { breadcrumbs: [profile, search, 'index/index'], text: `${search},index/index` },
  { breadcrumbs: [profile, search, 'index/index'], userQuery: true, text: `${search}_query,index/index` },
  { breadcrumbs: [profile, 'index/index'], doctorDetailPop: true, text: `${profile},index/index` },
  { breadcrumbs: ['ask/buyAsk', profile], doctorDetailPop: true, text: profile },
])('reads "$text" for $breadcrumbs', ({ text, ...trail }) => {
  expect(breadcrumbText({ userQuery: false, doctorDetailPop: false, ...trail })).toBe(text)
})
