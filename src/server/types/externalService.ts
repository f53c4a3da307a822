import type { Amount } from './consult'

/** A treatment such as acupuncture, for which the patient comes to the doctor. */
export interface ExternalServiceItem {
  serviceId: string
  doctorId: string
  serviceName: string
  price: Amount
  /** how long it takes, as a text */
  duration: string
  roomName: string
  /** how its time is chosen; named in events */
  mode?: number | string
}

export interface ExternalServices {
  /** how many the doctor offers */
  totalCount: number
  /** those that were asked for */
  serviceList?: ExternalServiceItem[]
}
