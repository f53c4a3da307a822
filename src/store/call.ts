import { defineStore } from 'pinia'

export const useCallStore = defineStore('call', {
  state: () => ({
    /** a call that the patient placed from the video room is under way */
    isOnCall: false,
    /** the doctor whose call from the chat ended last */
    chatCallInfo: { isOnChatCall: false, doctorId: '' },
  }),
})
