/** in milliseconds: nobody has read by then what has come under the finger */
export const UNREAD = 600
/** in milliseconds: a tap that hasn't been answered for so long, even on a slow line, is forgotten */
const PATIENCE = 30_000
/** in milliseconds, between two looks at what lies there */
const PACE = 100
/** in milliseconds: as long as a page or sheet takes to go */
const SLIDE = 280
/** in pixels: as far as a hasty hand strays */
const NEAR = 48

const controls = 'button, a, label, input, textarea, select, [role=button]'
/** what a control belongs to, and is about */
const subjects = 'li, article, section:not(.page), [role=group], [role=radiogroup], [aria-modal]'
const grounds = '.page, [aria-modal]'
/** what tells controls apart that say the same */
const marks = ['data-about', 'aria-checked', 'aria-pressed', 'aria-expanded']

/** What lay under the finger. */
interface Sight {
  x: number
  y: number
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
 * count: they change beside a stepper, and by themselves on a clock. Where no word tells what a button does, its
 * `data-about` may. What has just been ticked or opened is another thing: many patients always tap twice.
 */
function wordsOf(control: Element): string {
  const words = [control.getAttribute('aria-label') ?? control.textContent]
  for (let about = control.closest(subjects); about; about = about.parentElement?.closest(subjects) ?? null) {
    const title = about.matches('li, article') ? about : about.querySelector('h2, h3')
    words.push(about.getAttribute('aria-label') ?? title?.textContent ?? '')
  }
  return words.join('\n').replace(/[\d.,:]+/g, '') + marks.map(name => control.getAttribute(name)).join()
}

function see(x: number, y: number): Sight | undefined {
  const control = controlAt(x, y)
  if (!control) return
  const ground = control.closest(grounds)
  return { x, y, control, words: wordsOf(control), ground, others: document.querySelectorAll(controls) }
}

/** Whether the same lies there still. Drawn anew in the same place, a control is no other one. */
function isUnchanged({ x, y, control, words, ground, others }: Sight): boolean {
  const present = controlAt(x, y)
  if (!present) return false
  if (present !== control && (control.isConnected || [...others].includes(present))) return false
  return present.closest(grounds) === ground && wordsOf(present) === words
}

/** Where a control lies, and what it says. */
function traceOf(control: Element): string {
  const { x, y, width, height } = control.getBoundingClientRect()
  return [x, y, width, height, wordsOf(control)].join(' ')
}

/** What can be tapped near there, each with its trace. A long page has too many controls to measure them all. */
function seeBeside({ x, y }: Sight): Map<Element, string> {
  const steps = [-NEAR, -NEAR / 2, 0, NEAR / 2, NEAR]
  const near = steps.flatMap(right => steps.map(down => controlAt(x + right, y + down)))
  const beside = new Set(near.filter(control => control?.matches(controls)))
  return new Map([...beside].map(control => [control!, traceOf(control!)]))
}

interface Tap extends Sight {
  at: number
  /** what else could be tapped near it */
  beside: Map<Element, string>
  /** what lay there under it */
  beneath: Element[]
}

/** The place that was tapped last. */
interface Place {
  /** what the patient wanted there */
  meant: Tap
  /** what lies there by now */
  present: Sight
  since: number
}

const isNear = ({ meant }: Place, { x, y }: Sight) => Math.hypot(x - meant.x, y - meant.y) < NEAR

/**
 * Keeps the second tap of a hasty hand from what the first has opened, however late it came: near a tap, nothing that
 * has come under the finger since can be tapped for a moment, nor what has come while the finger was down. Keyboards and
 * screen readers need no finger, and always count.
 */
export function stopHastyTaps(): void {
  let pressed: Tap | undefined
  let place: Place | undefined
  let isHasty = false
  let watching: ReturnType<typeof setInterval> | undefined
  let forgetting: ReturnType<typeof setTimeout> | undefined

  function look() {
    if (!place || isUnchanged(place.present)) return
    const { x, y, at, beneath } = place.meant
    const present = see(x, y) ?? place.present
    const now = performance.now()
    // What was only covered can be read as soon as its cover begins to go.
    const since = beneath.includes(present.control) ? Math.max(at, now - SLIDE) : now
    place = { ...place, present, since }
  }

  function forget() {
    clearInterval(watching)
    clearTimeout(forgetting)
    pressed = place = undefined
  }

  function watch() {
    clearInterval(watching)
    clearTimeout(forgetting)
    watching = setInterval(look, PACE)
    forgetting = setTimeout(forget, PATIENCE)
  }

  /** Looks around while the finger is down: after it a tap on a weak phone would wait for that. */
  function press({ clientX: x, clientY: y, timeStamp: at }: PointerEvent) {
    isHasty = false
    pressed = undefined
    const sight = see(x, y)
    if (!sight) return
    const beneath = document.elementsFromPoint(x, y).filter(element => !element.contains(sight.control))
    pressed = { ...sight, at, beside: seeBeside(sight), beneath }
  }

  /** The press was a tap: a finger that rests comes no further. */
  function judge(event: MouseEvent) {
    if (!pressed) return
    look()
    const { at, control } = pressed
    const former = place && isNear(place, pressed) ? place : undefined
    const isUnread =
      former &&
      at < former.since + UNREAD &&
      !isUnchanged(former.meant) &&
      former.meant.beside.get(control) !== traceOf(control)
    isHasty = isUnread || !isUnchanged(pressed)
    // No field takes the focus either.
    if (isHasty) event.preventDefault()
    if (!isHasty || !former) place = { meant: pressed, present: pressed, since: -Infinity }
    pressed = undefined
    look()
    watch()
  }

  function click(event: MouseEvent) {
    if (!isHasty || !event.detail) return
    event.preventDefault()
    event.stopImmediatePropagation()
  }

  window.addEventListener('pointerdown', press, { capture: true, passive: true })
  // Whoever scrolls has seen what they bring under their finger.
  window.addEventListener('pointercancel', forget, { capture: true, passive: true })
  window.addEventListener('mousedown', judge, { capture: true })
  window.addEventListener('click', click, { capture: true })
}
