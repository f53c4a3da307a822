/** A doctor's call to the patient. */
export interface VideoCallInfo {
  callId: string
  patientId: string
  patientName: string
  patientHeadUrl: string
  doctorId: string
  doctorName: string
  doctorHeadUrl: string
  topicId: string
}

/** Makes the phone ready for a doctor's call. */
export function jumpChatCall(info: VideoCallInfo): void {
  throw new Error(`Not there yet: ${info.callId}`)
}
