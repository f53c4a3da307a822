import { defineStore } from 'pinia'

/** The pages through which the patient came. */
export const useBreadcrumbStore = defineStore('breadcrumb', {
  state: () => ({
    /** routes of the open pages without "pages/", the newest first */
    breadcrumbs: [] as string[],
    /** the search page shows what the patient typed */
    userQuery: false,
    /** the purchase sheet of a doctor's profile is open */
    doctorDetailPop: false,
  }),
})
