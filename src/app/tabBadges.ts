/** The badge of the video tab: the consultations that wait for the patient. */
export function setVideoTabBadge(count = 0): void {
  throw new Error(`Not there yet: ${count}`)
}
