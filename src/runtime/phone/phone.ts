/*
 * One simulated phone, built on import, serves all calls of the accessor.
 */
import type { Phone } from './contract'
import { SimulatedPhone } from './SimulatedPhone'

const present = new SimulatedPhone()
if (import.meta.env.MODE !== 'production') window.phone = present

export const phone = (): Phone => present
