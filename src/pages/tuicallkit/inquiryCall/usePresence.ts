import { onScopeDispose } from 'vue'
import { useTimer } from '@/runtime/use/useTimer'
import { reportsApi } from '@/server/endpoints/reports'
import { http } from '@/server/http'
import { CALL_TYPE, ROOM_ACTION, TENDENT_CLOUD_STATUS } from '@/server/types/videoCall'

const PRESENCE_MS = 120_000
const silent = { silent: true }

/** Tells the clinic that the patient waits in the room, again and again until they have left it. */
export function usePresence(videoOrderId: string, patientId: string, from?: string) {
  function tellPresence(operate: (typeof ROOM_ACTION)[keyof typeof ROOM_ACTION]): void {
    void http.post(reportsApi.enterAndExitVideoRoom, { from, operate, videoOrderId }, silent)
  }

  /** Whether a doctor's call finds the phone. */
  function tellLogin(status: (typeof TENDENT_CLOUD_STATUS)[keyof typeof TENDENT_CLOUD_STATUS]): void {
    const report = { type: CALL_TYPE.INQUIRY, patientId, status, errorCode: '' }
    void http.post(reportsApi.tencentCloudLoginStatusListener, report, silent)
  }

  tellPresence(ROOM_ACTION.ENTER)
  useTimer().every(PRESENCE_MS, () => tellPresence(ROOM_ACTION.ENTER))
  onScopeDispose(() => {
    tellPresence(ROOM_ACTION.OUT)
    tellLogin(TENDENT_CLOUD_STATUS.LOGIN_OUT)
  })
  return { tellLogin }
}
