/** A doctor of a famous doctor's studio. */
export interface StudioMember {
  headUrl: string
  name: string
  memberTitle: string
  /** the member's id as a doctor */
  memberId?: string
  memberOrgan?: string
  /** the member has a profile of their own */
  onlineDoctor?: boolean
}

export interface StudioMembers {
  showTeamInfo: boolean
  studioMemberList?: StudioMember[]
}
