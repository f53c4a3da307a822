/**
 * Builds the strings of SVG from which the pictures are put together: svg wraps a drawing, place
 * moves and scales a part of it, text writes and gradient defines a fill. Except for the words
 * given to text, arguments go into the markup as they stand, so words from outside belong there.
 */
export const colours = {
  brand: '#f86d51',
  brandSoft: '#ffe3db',
  green: '#4f9d78',
  greenSoft: '#dcefe3',
  gold: '#c8964b',
  goldSoft: '#f8ebd3',
  blue: '#5b8fc0',
  blueSoft: '#dfebf6',
  plum: '#9a76a6',
  plumSoft: '#efe4f2',
  grey: '#a39b98',
  greySoft: '#efecea',
  text: '#2b2523',
  textSecond: '#736a68',
}

export type Tone = 'brand' | 'green' | 'gold' | 'blue' | 'plum' | 'grey'

/**
 * Leaves out grey, so a random pick doesn't give it.
 */
export const tones: readonly Tone[] = ['brand', 'green', 'gold', 'blue', 'plum']

export function svg(width: number, height: number, content: string): string {
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}">${content}</svg>`
}

/** Places a drawing of 100 by 100 with its corner at x, y. */
export function place(drawing: string, x: number, y: number, size: number): string {
  // Scaling happens before moving, so x and y count in the units of the surrounding picture.
  return `<g transform="translate(${x} ${y}) scale(${size / 100})">${drawing}</g>`
}

const font = `font-family="PingFang SC,HarmonyOS Sans SC,Noto Sans CJK SC,Microsoft YaHei,sans-serif"`

interface Lettering {
  size: number
  colour?: string
  weight?: number
  anchor?: 'start' | 'middle' | 'end'
}

export function text(words: string, x: number, y: number, look: Lettering): string {
  const { size, colour = colours.text, weight = 400, anchor = 'start' } = look
  // One pass over the words, so the "&" of a new entity isn't escaped again: "<" becomes "&#60;".
  const safe = words.replace(/[&<>"]/g, letter => `&#${letter.charCodeAt(0)};`)
  return `<text x="${x}" y="${y}" font-size="${size}" fill="${colour}" font-weight="${weight}" text-anchor="${anchor}" ${font}>${safe}</text>`
}

/** A gradient as the fill of what follows; its id is unique within one picture. */
export function gradient(id: string, from: string, to: string, direction = 'x2="0" y2="1"'): string {
  return `<linearGradient id="${id}" ${direction}><stop stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient>`
}
