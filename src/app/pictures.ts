/*
 * Draws the small pictures that the app needs in code, each as SVG markup that svgAddress turns
 * into an address when the module loads. The two agreement icons share one helper, and the others
 * are written out whole.
 */
import { svgAddress } from '@/utils/picture'

/**
 * Both states get the same circle, so the icon keeps its size when it changes. Radius 22 plus half
 * of the stroke of 3 reaches 23.5 of the 27 units from centre to edge, so nothing is cut off.
 * `tick` comes after the circle because SVG paints later elements on top. Both arguments go into
 * the markup as they are and must be valid SVG.
 */
const disc = (look: string, tick = '') =>
  svgAddress(
    `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 54 54"><circle cx="27" cy="27" r="22" ${look}/>${tick}</svg>`,
  )

/** The tick in front of a text that the patient agrees to. */
export const AGREEMENT_ICON = {
  unSelect: disc('fill="#fff" stroke="#c9c2bf" stroke-width="3"'),
  selected: disc(
    'fill="#c83c22" stroke="#c83c22" stroke-width="3"',
    '<path d="m17 27.5 7 7L37.5 20.5" fill="none" stroke="#fff" stroke-width="4.5" stroke-linecap="round" stroke-linejoin="round"/>',
  ),
}

/** A doctor who has no portrait yet. */
export const DOCTOR_HEAD = svgAddress(
  '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 96 96"><path fill="#fbe9e3" d="M0 0h96v96H0z"/><circle cx="48" cy="38" r="17" fill="#f3b9a8"/><path d="M14 96c2-22 15-33 34-33s32 11 34 33z" fill="#fff"/><path d="m38 64 10 13 10-13" fill="none" stroke="#f3b9a8" stroke-width="4"/></svg>',
)

/** A patient who has none either. */
export const PATIENT_HEAD = svgAddress(
  '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 96 96"><path fill="#f3efec" d="M0 0h96v96H0z"/><circle cx="48" cy="38" r="16" fill="#d8cfca"/><path d="M16 96c2-22 14-32 32-32s30 10 32 32z" fill="#d8cfca"/></svg>',
)

/** An empty place for coupons, 112 by 80. */
export const NO_COUPONS = svgAddress(
  '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 112 80"><ellipse cx="56" cy="73" rx="40" ry="4" fill="#f0ebe8"/><path d="M14 16h84a4 4 0 0 1 4 4v12a8 8 0 0 0 0 16v12a4 4 0 0 1-4 4H14a4 4 0 0 1-4-4V48a8 8 0 0 0 0-16V20a4 4 0 0 1 4-4z" fill="#fdeee9" stroke="#f3c6b8" stroke-width="2"/><path d="M40 20v40" stroke="#f3c6b8" stroke-width="2" stroke-dasharray="4 4"/><path d="m19 32 6 8 6-8m-6 8v12m-6-10h12m-12 5h12" fill="none" stroke="#ee9c85" stroke-width="2.5" stroke-linecap="round"/><path d="M52 34h36M52 46h22" stroke="#f3c6b8" stroke-width="4" stroke-linecap="round"/></svg>',
)
