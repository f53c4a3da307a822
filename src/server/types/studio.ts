/** A doctor of a famous doctor's studio. */
export interface StudioMember {
  headUrl: string
  name: string
  memberTitle: string
}

export interface StudioMembers {
  showTeamInfo: boolean
  studioMemberList: StudioMember[]
}
