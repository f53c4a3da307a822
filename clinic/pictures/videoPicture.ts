/*
 * Draws a moving picture of a doctor at 390 by 844, the size for which the room is drawn too. The
 * style moves parts by their class names, so the eyes and mouth move just if the bust marks them
 * with "eyes" and "mouth".
 */
import { bust, type Person } from './portrait.ts'
import { svg } from './svg.ts'

/** A consulting room behind a camera's picture: a window, books and a plant. */
export const consultingRoom = `<linearGradient id="w" x2="0" y2="1"><stop stop-color="#dfe9e1"/><stop offset="1" stop-color="#b9cdc0"/></linearGradient><linearGradient id="l" x2="1" y2="1"><stop stop-color="#fdf8ea"/><stop offset="1" stop-color="#cfe2ea"/></linearGradient><path fill="url(#w)" d="M0 0h390v844H0z"/><rect x="24" y="92" width="128" height="236" rx="6" fill="url(#l)" stroke="#f7f5ee" stroke-width="10"/><path stroke="#f7f5ee" stroke-width="6" d="M88 96v228M28 200h120"/><path fill="#a98561" d="M214 168h176v12H214zm0 104h176v12H214z"/><g fill="#c9755c"><path d="M226 104h18v64h-18zm66 10h16v54h-16z"/><path fill="#5f8f79" d="M246 112h20v56h-20zm64-6h22v62h-22z"/><path fill="#d9b777" d="M268 98h22v70h-22zm78 16h18v54h-18z"/></g><g fill="#8aa9b8"><path d="M232 222q0-10 12-10h14q12 0 12 10v50h-38z"/><path fill="#f2ece0" d="M286 232h44v40h-44z"/><path fill="#c9755c" d="M344 214h18v58h-18z"/></g><g fill="none" stroke="#4f8a68" stroke-width="9" stroke-linecap="round"><path d="M44 470c0-50-4-80-22-112M46 470c2-60 14-88 40-108M45 474c-2-34-16-54-36-64M47 470c6-34 20-50 42-56"/></g><path fill="#f2ece0" d="M14 468h64l-8 74H22z"/>`

/** A doctor before a camera, who breathes and blinks, and moves the lips while speaking. */
export function videoPicture(person: Person, speaks: boolean): string {
  // The fill-box makes eyes and mouth shrink around their own centre and not the picture's corner.
  // Without speech the mouth gets no animation.
  const style = [
    '.eyes,.mouth{transform-box:fill-box;transform-origin:center}',
    '.eyes{animation:blink 4.3s infinite}',
    '.person{transform-origin:195px 844px;animation:breathe 3.4s ease-in-out infinite alternate}',
    speaks ? '.mouth{animation:speak .34s ease-in-out infinite alternate}' : '',
    '@keyframes blink{0%,94%,100%{transform:none}97%{transform:scaleY(.1)}}',
    '@keyframes breathe{to{transform:translateY(-5px) rotate(.7deg)}}',
    '@keyframes speak{from{transform:scaleY(.7)}60%{transform:scale(.92,2)}to{transform:scale(1,1.3)}}',
  ].join('')
  // At a scale of 2.9, moved by -95, the bust's x of 100 lands on 195, the middle, around which
  // the body also sways. The white beneath reaches past the edges, so that breathing uncovers no
  // gap.
  const doctor = `<g class="person"><path fill="#fff" d="M-20 690h430v190H-20z"/><g transform="translate(-95 120) scale(2.9)">${bust(person)}</g></g>`
  return svg(390, 844, `<style>${style}</style>${consultingRoom}${doctor}`)
}
