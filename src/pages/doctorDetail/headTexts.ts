import { OWN_HOSPITAL } from '@/app/constants'
import type { DoctorInfo } from '@/server/types/doctorProfile'

export const organName = ({ organName, organAllName }: DoctorInfo): string => organName || organAllName || ''

export const workplace = (info: DoctorInfo): string => (info.selfDoctor ? OWN_HOSPITAL : organName(info))

export const goodAt = ({ doctorSkills, briefIntro }: DoctorInfo): string => doctorSkills || briefIntro || ''

/** The hospital as it fits beside the doctor, and whether a tap tells more: its page, or at least its whole name. */
export function hospitalLabel(info: DoctorInfo, limit: number): { text: string; leads: boolean } {
  if (info.selfDoctor) return { text: OWN_HOSPITAL, leads: false }
  const name = organName(info)
  return name.length > limit
    ? { text: `${name.slice(0, limit)}...`, leads: true }
    : { text: name, leads: info.showOrganInfoPage }
}

/** The doctor's name as it fits beside the buttons on a page so many pixels wide. */
export function clippedName(name: string, width: number): string {
  // On a narrower page all gets smaller, and as much fits as on this one.
  const limit = (Math.max(width, 375) - 268) / 23
  return name.length > limit ? `${name.slice(0, Math.floor(limit) - 1)}...` : name
}
