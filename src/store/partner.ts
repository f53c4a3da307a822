import { defineStore } from 'pinia'

/** What partners grant the patient. Pages show or hide partner content by it. */
export const usePartnerStore = defineStore('platformActs', {
  state: () => ({
    /** ids of the rights */
    acts: [] as string[],
  }),
  getters: {
    /** holds the partner's card for special drugs */
    isCedarCard: state => state.acts.includes('ALI_VUVERAD'),
    isYiYuanTang: state => state.acts.includes('ALI_YI_YUAN_TANG'),
  },
})
