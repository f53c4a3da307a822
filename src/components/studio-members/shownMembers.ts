import type { StudioMember, StudioMembers } from '@/server/types/studio'

/** A studio shows its doctors only if it wants to. */
export const shownMembers = (studio?: StudioMembers): StudioMember[] =>
  (studio?.showTeamInfo && studio.studioMemberList) || []
