import { defineStore } from 'pinia'

export const useLocalStore = defineStore('localModule', {
  state: () => ({
    /** The hospital list has sent the patient to the phone's settings in this run: once is enough. */
    organLocAuthorized: false,
  }),
})
