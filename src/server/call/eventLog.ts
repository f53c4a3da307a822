import { settings } from '@/app/settings'
import { installation } from '@/app/installation'
import { getTicket } from '@/app/ticket'
import { whenAtRest } from '@/runtime/idle'
import { request, type Request } from '@/runtime/network'
import { reportsApi } from '../endpoints/reports'

/** An entry of the clinic's log of what may keep a doctor's call from the patient. */
export interface VideoEvent {
  /** 61 socket open, 62 socket lost, 63 socket message, 64 network, 65 reconnecting */
  actionIdx: 61 | 62 | 63 | 64 | 65
  otherParam?: string
}

/** Sent once and on its own way, without a toast or a record: the log may fail like what it reports. */
export function apiPatientVideoEventListener(event: VideoEvent): void {
  const report: Request = {
    url: settings.server + reportsApi.patientVideoEventListener,
    method: 'POST',
    data: event,
    header: { ticket: getTicket(), uniqueuid: installation.md5Uuid },
  }
  void whenAtRest().then(() => void request(report))
}
