/**
 * Requests configured values by location id; the reply names each value's location.
 */
export interface PlacementRequest {
  locationParams: { locationId: string }[]
}

export interface PlacementReply {
  configList?: {
    locationId: string
    /** JSON text */
    configValue: string
  }[]
}
