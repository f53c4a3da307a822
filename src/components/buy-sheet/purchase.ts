import type { Occasion } from './events'
import type { Offer } from './offer'

/** Whom the order is for: a patient whom the clinic knows (`preBind`), or a person of whom it has no record yet. */
export interface Buyer {
  patientId: string
  preBind: boolean
}

/** What the patient has in sight, and would buy with the next tap. */
export interface Purchase {
  occasion: Occasion
  offer: Offer
  buyer: Buyer
  /** null while no cashier has shown the channels */
  payChannel: string | null
}
