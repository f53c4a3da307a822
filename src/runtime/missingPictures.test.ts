/*
 * Takes one image through a failed load and a later good one, using events made by hand.
 */
import { expect, it } from 'vitest'
import { standInForPictures } from './missingPictures'

it('lets a picture that fails say its words, until another one comes', () => {
  standInForPictures()
  // Unescaped, the ampersand and the angle brackets would break the SVG; `drawWords` serializes
  // them as text first, and parsing returns them.
  document.body.innerHTML = '<img src="/a.png" alt="温补 & <调理>">'
  const picture = document.querySelector('img')!
  picture.dispatchEvent(new Event('error'))
  const [, drawing] =
    /^url\("data:image\/svg\+xml,(.*)"\)$/.exec(picture.style.getPropertyValue('--words')) ?? []
  const drawn = new DOMParser().parseFromString(decodeURIComponent(drawing), 'image/svg+xml')
  expect(drawn.documentElement.textContent).toBe('温补 & <调理>')
  expect(picture.matches('[data-missing]')).toBe(true)

  picture.dispatchEvent(new Event('load'))
  expect(picture.matches('[data-missing]')).toBe(false)
})
