import { phone } from './phone/phone'

export function hideKeyboard(): void {
  if (document.activeElement instanceof HTMLElement) document.activeElement.blur()
}

/** Enter that ends a word of pinyin only writes the word. Some phones call the word over by then: the code still tells. */
export const endsWord = (event: KeyboardEvent): boolean => event.keyCode === 229

/** Chinese is typed in Latin letters first: the keyboard still holds them. Older iPhones tell it only by the type of the input. */
export const holdsWord = (event: Event): boolean =>
  event instanceof InputEvent && (event.isComposing || event.inputType === 'insertCompositionText')

const isWritten = (element: Element | null) =>
  element instanceof HTMLElement && element.matches('input, textarea, [contenteditable]')

/**
 * Tells how many pixels of the app the patient doesn't see while the keyboard is open, each time that changes. It covers the
 * lower edge, but an iPhone also pushes the app up, out of sight. The result ends it.
 */
export function onKeyboard(listener: (hidden: { top: number; bottom: number }) => void): () => void {
  const viewport = window.visualViewport
  const life = new AbortController()
  const { signal } = life
  let known = { top: 0, bottom: 0 }
  const measure = () => {
    // An iPhone takes what it pushes out of sight from the window's height.
    const whole = document.documentElement.clientHeight
    const { height, scale, pageTop } = viewport ?? { height: whole, scale: 1, pageTop: 0 }
    const covered = Math.max(0, Math.round(whole - height * scale))
    const simulated = isWritten(document.activeElement) ? phone().keyboardHeight : 0
    const top = Math.min(covered, Math.max(0, Math.round(pageTop)))
    const bottom = Math.max(covered - top, simulated)
    if (top !== known.top || bottom !== known.bottom) listener((known = { top, bottom }))
  }
  viewport?.addEventListener('resize', measure, { signal })
  viewport?.addEventListener('scroll', measure, { signal })
  document.addEventListener('focusin', measure, { signal })
  // The focus has left before the next one has it: a way from field to field keeps the keyboard.
  document.addEventListener('focusout', () => setTimeout(measure), { signal })
  return () => life.abort()
}
