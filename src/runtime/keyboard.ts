import { phone } from './phone/phone'

export function hideKeyboard(): void {
  if (document.activeElement instanceof HTMLElement) document.activeElement.blur()
}

/** Enter that ends a word of pinyin only writes the word. Some phones call the word over by then: the code still tells. */
export const endsWord = (event: KeyboardEvent): boolean => event.keyCode === 229

const isWritten = (element: Element | null) =>
  element instanceof HTMLElement && element.matches('input, textarea, [contenteditable]')

/** Tells how many pixels the keyboard covers each time that changes; 0 when it has gone. The result ends it. */
export function onKeyboardHeight(listener: (event: { height: number }) => void): () => void {
  const viewport = window.visualViewport
  const life = new AbortController()
  const { signal } = life
  let known = 0
  const measure = () => {
    const covered = Math.round(window.innerHeight - (viewport?.height ?? window.innerHeight))
    const simulated = isWritten(document.activeElement) ? phone().keyboardHeight : 0
    const height = Math.max(0, covered, simulated)
    if (height !== known) listener({ height: (known = height) })
  }
  viewport?.addEventListener('resize', measure, { signal })
  document.addEventListener('focusin', measure, { signal })
  // The focus has left before the next one has it: a way from field to field keeps the keyboard.
  document.addEventListener('focusout', () => setTimeout(measure), { signal })
  return () => life.abort()
}
