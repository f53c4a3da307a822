/** in milliseconds: as far apart as a hand's two taps are that mean one */
const HASTY = 600
/** in pixels: as far as such a hand strays */
const NEAR = 48

const controls = 'button, a, label, input, textarea, select, [role=button]'
/** what a control belongs to, and is about */
const subjects = 'li, article, section:not(.page), [role=group], [role=radiogroup], [aria-modal]'
const grounds = '.page, [aria-modal]'

interface Tap {
  x: number
  y: number
  at: number
  /** what lay under the finger */
  control: Element
  words: string
  /** the page or layer that it lay on */
  ground: Element | null
  /** whatever else could be tapped */
  others: NodeListOf<Element>
}

function controlAt(x: number, y: number): Element | undefined {
  const element = document.elementFromPoint(x, y)
  return element?.closest(controls) ?? element ?? undefined
}

/**
 * What a control says, and what it is about: "没有" answers any question, and every row has its "删除". Numbers don't
 * count: they change beside a stepper, and by themselves on a clock.
 */
function wordsOf(control: Element): string {
  const words = [control.getAttribute('aria-label') ?? control.textContent]
  for (let about = control.closest(subjects); about; about = about.parentElement?.closest(subjects) ?? null) {
    const title = about.matches('li, article') ? about : about.querySelector('h2, h3')
    words.push(about.getAttribute('aria-label') ?? title?.textContent ?? '')
  }
  return words.join('\n').replace(/[\d.,:]+/g, '')
}

/** Whether the same lies there still. Drawn anew in the same place, a control is no other one. */
function isUnchanged({ x, y, control, words, ground, others }: Tap): boolean {
  const present = controlAt(x, y)
  if (!present) return false
  if (present !== control && (control.isConnected || [...others].includes(present))) return false
  return present.closest(grounds) === ground && wordsOf(present) === words
}

/** Whether two taps were one to the hand, and something else has come between them. */
const hitsNew = (tap: Tap, former: Tap) =>
  tap.at - former.at < HASTY && Math.hypot(tap.x - former.x, tap.y - former.y) < NEAR && !isUnchanged(former)

/**
 * Keeps the second tap of a hasty hand from what the first has opened: near a tap, nothing that has come under the
 * finger since can be tapped for a moment, nor what has come while the finger was down. Keyboards and screen readers need
 * no finger, and always count.
 */
export function stopHastyTaps(): void {
  let pressed: Tap | undefined
  let former: Tap | undefined
  let isHasty = false

  function press({ clientX: x, clientY: y, timeStamp: at }: PointerEvent) {
    isHasty = false
    const control = controlAt(x, y)
    pressed = control && {
      ...{ x, y, at, control },
      words: wordsOf(control),
      ground: control.closest(grounds),
      others: document.querySelectorAll(controls),
    }
  }

  /** The press was a tap: a finger that scrolls or rests comes no further. */
  function judge(event: MouseEvent) {
    if (!pressed) return
    isHasty = !isUnchanged(pressed) || (former !== undefined && hitsNew(pressed, former))
    // No field takes the focus either.
    if (isHasty) event.preventDefault()
    former = { ...pressed, at: event.timeStamp }
    pressed = undefined
  }

  function click(event: MouseEvent) {
    if (!isHasty || !event.detail) return
    event.preventDefault()
    event.stopImmediatePropagation()
  }

  window.addEventListener('pointerdown', press, { capture: true, passive: true })
  window.addEventListener('mousedown', judge, { capture: true })
  window.addEventListener('click', click, { capture: true })
}
