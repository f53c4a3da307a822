export function hideKeyboard(): void {
  if (document.activeElement instanceof HTMLElement) document.activeElement.blur()
}

/** Tells how many pixels the keyboard covers each time that changes; 0 when it has gone. The result ends it. */
export function onKeyboardHeight(listener: (event: { height: number }) => void): () => void {
  const viewport = window.visualViewport
  let known = 0
  const measure = () => {
    const height = Math.max(0, Math.round(window.innerHeight - (viewport?.height ?? window.innerHeight)))
    if (height !== known) listener({ height: (known = height) })
  }
  viewport?.addEventListener('resize', measure)
  return () => viewport?.removeEventListener('resize', measure)
}
