export interface Trail {
  /** routes of the open pages without "pages/", the newest first */
  breadcrumbs: readonly string[]
  /** the search page shows what the patient typed */
  userQuery: boolean
  /** the purchase sheet of a doctor's profile is open */
  doctorDetailPop: boolean
}

const PROFILE = 'doctorDetail/newDoctorDetail'

/** The pages through which the patient came, as the clinic reads them. */
export function breadcrumbText({ breadcrumbs, userQuery, doctorDetailPop }: Trail): string {
  if (!breadcrumbs.length) return ''
  const [current, previous] = breadcrumbs
  let text = breadcrumbs.slice(1).join(',')
  if (userQuery) text = text.replace('home/search/search', 'home/search/search_query').replace(current, '')
  return doctorDetailPop && previous !== PROFILE ? `${PROFILE},${text}` : text
}
