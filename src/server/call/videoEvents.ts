/** An entry of the clinic's log of a patient's calls: 61 to 63 the socket, 64 the network, 65 reconnecting. */
export interface VideoEvent {
  actionIdx: 61 | 62 | 63 | 64 | 65
  otherParam?: string
}

/** Sent once, without waiting; a failure is nobody's concern. */
export function apiPatientVideoEventListener(event: VideoEvent): void {
  throw new Error(`Not there yet: ${event.actionIdx}`)
}
