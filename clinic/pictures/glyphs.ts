/*
 * Draws small pictograms as strings of SVG markup, coloured by a tone. The table holds each
 * drawing with a mark on its soft areas; glyph swaps the mark for the pale fill of the tone and
 * wraps the result in a group with the firm line colour. emblem takes that finished markup, turns
 * the pale areas white and sets it on a pale disc. Both return bare markup on a square of 100
 * units without an svg root, so a caller must embed it in one.
 */
import { colours, type Tone } from './svg.ts'

/** Small drawings on 100 by 100: soft areas (class s) under firm lines. */
const shapes = {
  chat: '<path class="s" d="M18 24h64v42H46L30 80V66H18z"/><path d="M34 40h32M34 52h20"/>',
  phone:
    '<path class="s" d="M34 18l10 18-8 8c4 9 11 16 20 20l8-8 18 10c-2 12-9 17-18 16C38 78 22 62 18 36c0-9 6-16 16-18z"/>',
  video:
    '<rect class="s" x="14" y="28" width="50" height="44" rx="9"/><path class="s" d="M64 46l22-12v32L64 54z"/>',
  camera: '<path class="s" d="M16 32h18l6-9h20l6 9h18v46H16z"/><circle cx="50" cy="54" r="13"/>',
  photo:
    '<rect class="s" x="16" y="22" width="68" height="56" rx="8"/><path d="M18 70l20-22 14 15 10-10 20 19"/><circle cx="64" cy="38" r="5"/>',
  calendar:
    '<rect class="s" x="18" y="24" width="64" height="58" rx="8"/><path d="M18 42h64M34 16v14M66 16v14M38 60l8 8 16-15"/>',
  clock: '<circle class="s" cx="50" cy="50" r="34"/><path d="M50 30v21l14 9"/>',
  check: '<path d="M22 52l20 20 38-42"/>',
  close: '<path d="M26 26l48 48M74 26L26 74"/>',
  person:
    '<circle class="s" cx="50" cy="34" r="16"/><path class="s" d="M20 82c2-20 14-28 30-28s28 8 30 28z"/>',
  newPerson:
    '<circle class="s" cx="44" cy="34" r="15"/><path class="s" d="M16 80c2-19 13-26 28-26 6 0 11 1 15 4"/><path d="M72 58v24M60 70h24"/>',
  family:
    '<circle class="s" cx="36" cy="32" r="13"/><circle class="s" cx="68" cy="40" r="10"/><path class="s" d="M12 80c1-20 11-28 24-28s22 8 23 28z"/><path d="M66 58c12 0 20 7 21 22H70"/>',
  child:
    '<circle class="s" cx="50" cy="50" r="31"/><path d="M50 19c-8 4-4 12 2 10M38 60q12 10 24 0M40 45v3M60 45v3"/>',
  woman: '<circle class="s" cx="50" cy="36" r="22"/><path d="M50 58v28M37 73h26"/>',
  heart:
    '<path class="s" d="M50 82C10 54 16 22 36 22q9 0 14 10 5-10 14-10c20 0 26 32-14 60z"/><path d="M26 52h14l6-11 8 20 5-9h14"/>',
  stomach:
    '<path class="s" d="M40 14c0 20-4 24 6 24 12 0 16-10 26-8 16 3 16 50-18 52-18 1-20-12-30-12"/><path d="M48 54c10 4 18-2 20-10"/>',
  lungs:
    '<path class="s" d="M44 38C24 34 16 60 18 76c12 6 26 2 26-8zM56 38c20-4 28 22 26 38-12 6-26 2-26-8z"/><path d="M50 16v28M50 36l-6 8M50 36l6 8"/>',
  bone: '<path class="s" d="M30 44C14 38 16 20 30 22c2-12 20-10 18 6l24 24c16-2 18 16 6 18 2 14-16 16-22 0z"/>',
  spine:
    '<g class="s"><rect x="36" y="14" width="28" height="13" rx="6"/><rect x="32" y="33" width="36" height="13" rx="6"/><rect x="32" y="52" width="36" height="13" rx="6"/><rect x="36" y="71" width="28" height="13" rx="6"/></g>',
  skin: '<path class="s" d="M50 14c16 20 26 32 26 46a26 26 0 0 1-52 0c0-14 10-26 26-46z"/><path d="M40 62a11 11 0 0 0 11 11"/>',
  head: '<path class="s" d="M36 84V70c-14-6-18-18-16-30 3-16 16-24 30-24 18 0 30 12 30 28l6 12h-8v10q-1 8-14 7v11z"/><path d="M40 42q4-8 10 0t10 0"/>',
  eye: '<path class="s" d="M12 50q38-44 76 0-38 44-76 0z"/><circle cx="50" cy="50" r="12"/>',
  ear: '<path class="s" d="M28 44c0-40 48-36 48-4 0 24-18 22-20 36-3 14-22 12-22-2"/><path d="M40 44c0-18 22-17 22-2 0 8-8 8-10 16"/>',
  kidney:
    '<path class="s" d="M44 22C20 16 12 42 18 60c6 16 24 16 26 4 1-8-8-8-6-16s16-18 6-26zM56 22c24-6 32 20 26 38-6 16-24 16-26 4-1-8 8-8 6-16s-16-18-6-26z"/>',
  moon: '<path class="s" d="M62 18A34 34 0 1 0 82 66 30 30 0 0 1 62 18z"/><path d="M66 36h14L66 52h14"/>',
  tongue:
    '<path class="s" d="M30 34h40c2 26-2 48-20 48S28 60 30 34z"/><path d="M18 34q32-16 64 0M50 44v22"/>',
  face: '<path class="s" d="M24 40c0-30 52-30 52 0 0 24-10 44-26 44S24 64 24 40z"/><path d="M38 44v3M62 44v3M42 64q8 6 16 0"/>',
  needle:
    '<path d="M22 78L66 34M60 28l12 12M66 34l14-14M34 54l12 12"/><circle class="s" cx="80" cy="20" r="6"/>',
  pill: '<rect class="s" x="12" y="36" width="76" height="30" rx="15" transform="rotate(-38 50 51)"/><path d="M41 42l19 23"/>',
  bowl: '<path class="s" d="M14 46h72c0 22-14 36-36 36S14 68 14 46z"/><path d="M38 34q-6-7 0-14M52 34q-6-7 0-14M66 34q-6-7 0-14"/>',
  mortar:
    '<path class="s" d="M18 44h64l-8 26q-4 12-16 12H42q-12 0-16-12z"/><path d="M46 44L70 14M12 44h76"/>',
  gourd:
    '<path class="s" d="M50 20c12 0 16 16 6 24 20 4 24 40-6 40s-26-36-6-40c-10-8-6-24 6-24z"/><path d="M50 20q0-8 8-8M40 46h20"/>',
  sprout:
    '<path class="s" d="M50 52C48 30 32 24 16 26c0 20 14 30 34 26zM50 44c2-18 16-26 34-24 0 20-14 28-34 24z"/><path d="M50 84V44"/>',
  leaf: '<path class="s" d="M20 80C10 40 36 18 82 18c2 44-20 72-62 62z"/><path d="M20 80L60 40M40 60V42M46 54h18"/>',
  flame:
    '<path class="s" d="M52 12c4 16 26 24 26 46a28 28 0 0 1-56 0c0-12 8-18 12-28 6 4 8 10 8 14 8-8 12-18 10-32z"/><path d="M50 78q-10-4-8-14 8-2 8-10 12 10 8 22"/>',
  medal:
    '<path class="s" d="M32 12h36l-8 30H40z"/><circle class="s" cx="50" cy="62" r="23"/><path d="M50 50l4 8 9 1-7 6 2 9-8-5-8 5 2-9-7-6 9-1z"/>',
  sheet: '<path class="s" d="M24 14h38l16 16v56H24z"/><path d="M62 14v16h16M36 46h28M36 58h28M36 70h16"/>',
  search: '<circle class="s" cx="44" cy="44" r="27"/><path d="M64 64l20 20"/>',
  bell: '<path class="s" d="M22 68c8-8 6-18 8-28 3-14 10-20 20-20s17 6 20 20c2 10 0 20 8 28z"/><path d="M42 78q8 8 16 0M50 20v-6"/>',
  wallet: '<path class="s" d="M16 30h62v50H16z"/><path d="M16 30l48-12v12M78 46H60v18h18"/>',
  gift: '<path class="s" d="M18 36h64v14H18zM24 50h52v34H24z"/><path d="M50 36v48M50 36c-20 0-20-20-8-18q8 2 8 18c0-16 4-16 8-18 12-2 12 18-8 18"/>',
  box: '<path class="s" d="M50 14l34 16v40L50 86 16 70V30z"/><path d="M16 30l34 16 34-16M50 46v40M32 22l34 16"/>',
  truck:
    '<path class="s" d="M10 28h48v40H10zM58 42h18l14 14v12H58z"/><circle cx="28" cy="72" r="8"/><circle cx="72" cy="72" r="8"/>',
  play: '<circle class="s" cx="50" cy="50" r="36"/><path d="M42 34l24 16-24 16z"/>',
  book: '<path class="s" d="M50 26c-10-8-24-8-36-6v54c12-2 26-2 36 6 10-8 24-8 36-6V20c-12-2-26-2-36 6z"/><path d="M50 26v54"/>',
  star: '<path class="s" d="M50 14l11 24 26 3-19 18 5 26-23-13-23 13 5-26-19-18 26-3z"/>',
  hospital:
    '<path class="s" d="M20 30h60v54H20z"/><path d="M50 40v20M40 50h20M42 84V70h16v14M34 30V16h32v14"/>',
  doctor:
    '<circle class="s" cx="50" cy="30" r="16"/><path class="s" d="M18 84c2-22 14-30 32-30s30 8 32 30z"/><path d="M40 55v12q0 7 7 7M60 55v13"/><circle cx="60" cy="73" r="4"/>',
  up: '<circle class="s" cx="50" cy="50" r="36"/><path d="M50 68V34M35 48l15-15 15 15"/>',
  more: '<g class="s"><rect x="18" y="18" width="27" height="27" rx="8"/><rect x="55" y="18" width="27" height="27" rx="8"/><rect x="18" y="55" width="27" height="27" rx="8"/></g><path d="M68 57v24M56 69h24"/>',
} as const

/**
 * The names are the keys of the table, so a new drawing can be asked for as soon as it is added,
 * and a renamed one stops compiling where its old name is still written out.
 */
export type Glyph = keyof typeof shapes

/**
 * The weight is in units of the square of 100, not in pixels: shown 40 pixels wide, a glyph has
 * its default line of 5 drawn 2 pixels thick.
 */
export function glyph(name: Glyph, tone: Tone = 'brand', weight = 5): string {
  // The class is only a mark to be replaced, so it must be spelled in the table exactly as here,
  // or the area stays unfilled. A drawing may carry several marks: family has three. In spine and
  // more the mark sits on a group, whose rects inherit the fill, while check and close have none
  // and stay pure lines.
  const drawing = shapes[name].replaceAll('class="s"', `fill="${colours[`${tone}Soft`]}"`)
  // Fill none on the group keeps unmarked paths open, since SVG would otherwise fill them black. A
  // marked area overrides it with its own fill but still inherits the stroke, and so gets the same
  // firm outline.
  return `<g fill="none" stroke="${colours[tone]}" stroke-width="${weight}" stroke-linecap="round" stroke-linejoin="round">${drawing}</g>`
}

/** A glyph on a soft round ground, as list rows and entrances show it. */
export function emblem(name: Glyph, tone: Tone = 'brand'): string {
  // The disc has the same pale colour as the soft areas, which would vanish on it, so they become
  // white. The search text repeats the attribute glyph writes, letter for letter: if the format
  // changes there, nothing is replaced here and no error shows. The weight of 7 shrinks to 4.2
  // under the scale below, near the 5 of a plain glyph.
  const drawing = glyph(name, tone, 7).replaceAll(`fill="${colours[`${tone}Soft`]}"`, 'fill="#fff"')
  // Scaled by .6, the square of 100 becomes 60, and the shift of 20 centres it from 20 to 80. Its
  // corners lie about 42 units from the centre, inside the radius of 50.
  return `<circle cx="50" cy="50" r="50" fill="${colours[`${tone}Soft`]}"/><g transform="translate(20 20) scale(.6)">${drawing}</g>`
}
