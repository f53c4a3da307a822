import { svgAddress } from '@/utils/picture'
import { settings } from './settings'

const disc = (look: string, tick = '') =>
  svgAddress(
    `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 54 54"><circle cx="27" cy="27" r="22" ${look}/>${tick}</svg>`,
  )

/** The tick in front of a text that the patient agrees to. */
export const AGREEMENT_ICON = {
  unSelect: disc('fill="#fff" stroke="#c9c2bf" stroke-width="3"'),
  selected: disc(
    'fill="#f86d51" stroke="#f86d51" stroke-width="3"',
    '<path d="m17 27.5 7 7L37.5 20.5" fill="none" stroke="#fff" stroke-width="4.5" stroke-linecap="round" stroke-linejoin="round"/>',
  ),
}

/** Pictures that were stored under the clinic's server come from the host of static files. */
export function replaceImgUrl(address: string): string {
  return address.replace(settings.productionServer, settings.staticHost)
}
