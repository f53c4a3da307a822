import type { ExpressTrack } from '@/server/types/herbOrder'

/** Within the mainland, and not carried by hand within a city, freight has its conditions. */
export const hasFreightRules = ({ areaId = '', postCompanyId }: ExpressTrack): boolean =>
  areaId !== '' && !/^(710|810|820)/.test(areaId) && areaId.length !== 8 && postCompanyId !== 'shansong'
