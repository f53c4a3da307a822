import { defineStore } from 'pinia'

/** What led the patient to where they are. Requests of the pages that sell something carry it to the clinic. */
export const useTrackStore = defineStore('track', {
  state: () => ({
    /** names the present view of a page whose views are counted */
    bigDataLogId: '',
    /** led to a doctor's profile */
    doctorDetail: '',
    /** led to a purchase */
    buyInquiry: '',
    /** the special area that led to a purchase */
    buyInquiryArea: '',
    /** led to the chat about an agreed prescription */
    fakeChat: '',
    /** "selectedDoctor" when the patient chose a doctor who bears that mark */
    bigDataClickPath: '',
  }),
})
