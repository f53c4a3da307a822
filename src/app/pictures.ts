import { svgAddress } from '@/utils/picture'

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
