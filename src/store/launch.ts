import { defineStore } from 'pinia'

/** What this run of the app was opened with and what the patient agreed to. */
export const useLaunchStore = defineStore('launch', {
  state: () => ({
    /** promotion key of the link that led to the app; goes with every request and shared page */
    sct: '',
    acceptAgreement: false,
    /** version of the user agreement that the patient accepted */
    userAgreementVersion: 0,
  }),
})
