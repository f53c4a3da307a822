import { svgAddress } from '@/utils/picture'

/** What a picture says, no larger than the words around it. */
function drawWords(words: string): string {
  const text = new XMLSerializer().serializeToString(new Text(words))
  return svgAddress(
    `<svg xmlns="http://www.w3.org/2000/svg" width="${words.length * 14}" height="20"><text x="50%" y="15" fill="#706764" font-family="sans-serif" font-size="14" text-anchor="middle">${text}</text></svg>`,
  )
}

function hear({ type, target: picture }: Event): void {
  if (!(picture instanceof HTMLImageElement)) return
  const isMissing = type === 'error'
  picture.toggleAttribute('data-missing', isMissing)
  picture.toggleAttribute('data-here', !isMissing)
  if (isMissing && picture.alt) picture.style.setProperty('--words', `url("${drawWords(picture.alt)}")`)
}

/**
 * No picture shows the browser's broken sign: one that doesn't come shows what its `alt` says, or else an even ground, until
 * it has an address that works. `theme.css` draws it. Those that have come are `data-here`.
 */
export function standInForPictures(): void {
  // They don't bubble, but can be caught on their way down; a window hears of no `load`.
  document.addEventListener('error', hear, { capture: true })
  document.addEventListener('load', hear, { capture: true })
}
