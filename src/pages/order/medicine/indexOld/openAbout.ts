import { SERVER_URL } from '@/app/constants'
import { openWebPage } from '@/app/webPages'

/** A text about a drug form, a pharmacy, a courier or a price: a whole address, or a path of the clinic's web pages. */
export const openAbout = (address = '') =>
  openWebPage(address.startsWith('https') ? address : SERVER_URL + address)
