/*
 * Checks which clicks still reach the document once `stopHastyTaps` is at work. The tests change
 * what lies under a finger between two taps, move a fake clock, and count the clicks that arrive
 * at `tapped`. Layout is simulated: `under`, `beneath` and `beside` decide what the document
 * reports at a point, so a test has to set them again whenever its change moves or replaces
 * elements.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { stopHastyTaps } from './hastyTaps'

/** what lies under the finger, which taps one place in each test */
let under: Element
let beneath: Element[] = []
/** what lies to the right of it */
let beside: Element | undefined
let clientX = 0
const tapped = vi.fn()
// Points to the right of the finger find `beside` once a test has set it; all others find `under`.
document.elementFromPoint = x => (x > clientX && beside) || under
document.elementsFromPoint = () => [under, ...beneath]
stopHastyTaps()

function draws(html: string) {
  document.body.innerHTML = `<section class="page">${html}</section>`
  lies('button')
}
const lies = (selector: string) => (under = document.querySelector(selector)!)

function tap() {
  // `detail: 1` marks the click of a pointer; a click from the keyboard, or from `click()`, has 0.
  const options = { bubbles: true, cancelable: true, detail: 1, clientX }
  under.dispatchEvent(new PointerEvent('pointerdown', options))
  under.dispatchEvent(new MouseEvent('mousedown', options))
  under.dispatchEvent(new MouseEvent('click', options))
}

document.addEventListener('click', tapped)
beforeEach(() => {
  vi.useFakeTimers()
  tapped.mockClear()
  // Another place for each test, so that its first tap isn't a second one where the test before
  // has tapped.
  clientX += 100
})

const stepper = (count: number) => `<li>份数 ${count}<button aria-label="增加"></button></li>`
const question = (title: string) => `<section><h2>${title}</h2><button>没有</button></section>`

// In the second case the button is a new element and the count beside it has changed, yet the
// button itself has the same label.
it.each([
  ['a stepper', stepper(1), () => {}],
  [
    'a stepper that is drawn anew',
    stepper(1),
    () => (document.querySelector('.page')!.innerHTML = stepper(2)),
  ],
])('lets quick taps on %s count', (_, html, change) => {
  draws(html)
  tap()
  change()
  lies('button')
  tap()
  expect(tapped).toHaveBeenCalledTimes(2)
})

it.each([
  ['a new page', () => draws('<button>下一步</button>')],
  ['another text on the same button', () => (under.textContent = '支付')],
  ['another choice for the same button', () => under.setAttribute('data-about', 'coupon2')],
  ['what the first has ticked', () => under.setAttribute('aria-checked', 'true')],
  ['the next question', () => (under.closest('.page')!.innerHTML = question('过敏史'))],
  ['the row that moves up', () => (under.closest('section section')!.remove(), lies('button'))],
])('keeps hasty taps from %s, however late it comes, until it can have been read', (_, change) => {
  // Two equal questions, because the last case removes the first: the button that moves up looks
  // just like the tapped one.
  draws(question('既往病史') + question('既往病史'))
  tap()
  vi.advanceTimersByTime(900)
  change()
  lies('button')
  // Taps come 0, 300 and 500 ms after the change, and none of them counts.
  for (const pause of [0, 300, 200]) {
    vi.advanceTimersByTime(pause)
    tap()
  }
  // Only the tap before the change has arrived. The `click()` below makes two, and the tap at 650
  // ms makes three.
  expect(tapped).toHaveBeenCalledTimes(1)
  // A key needs no finger.
  ;(under as HTMLElement).click()
  vi.advanceTimersByTime(150)
  tap()
  expect(tapped).toHaveBeenCalledTimes(3)
})

it('lets a tap count on what was only covered for a while', () => {
  draws('<button>下一步</button><div class="mask"></div>')
  tap()
  lies('.mask')
  vi.advanceTimersByTime(900)
  lies('button')
  tap()
  expect(tapped).toHaveBeenCalledTimes(2)
})

// The slide comes at 1000 ms and uncovers the lower button at 1300. A tap at 1500 is too early in
// both cases. At 1800 the button has been in sight for 500 ms: enough if it lay beneath the first
// tap, too short if it is new.
it.each([
  ['lay under the page that goes', ['button', '.below'], 2],
  ['is new', ['button'], 1],
])('tells by when a tap counts on what %s', (_, known, count) => {
  draws('<button>返回</button><div class="slide"></div><button class="below">返回</button>')
  beneath = known.map(selector => document.querySelector(selector)!)
  tap()
  vi.advanceTimersByTime(1000)
  lies('.slide')
  vi.advanceTimersByTime(300)
  lies('.below')
  vi.advanceTimersByTime(200)
  tap()
  expect(tapped).toHaveBeenCalledTimes(1)
  vi.advanceTimersByTime(300)
  tap()
  expect(tapped).toHaveBeenCalledTimes(count)
})

it.each([
  ['has lain beside it all the while', 0, 2],
  ['has grown to it', 20, 1],
])('tells whether a tap counts on what %s', (_, growth, count) => {
  draws('<button>附近</button><button class="filter">筛选</button>')
  // The filter begins 20 pixels right of the first tap. With a growth of 20 its left edge reaches
  // that very point, and then the second tap, made at the old edge, doesn't count.
  const left = clientX + 20
  beside = document.querySelector('.filter')!
  beside.getBoundingClientRect = () => new DOMRect(left, 0, 40, 0)
  tap()
  beside.getBoundingClientRect = () => new DOMRect(left - growth, 0, 40 + growth, 0)
  lies('.filter')
  clientX = left
  tap()
  expect(tapped).toHaveBeenCalledTimes(count)
})

it('keeps hasty taps from what a slow line has held up', () => {
  draws('<button>下一步</button>')
  tap()
  // The long wait earns the new button nothing: it has only just been drawn when the tap comes.
  vi.advanceTimersByTime(20_000)
  draws('<button>支付</button>')
  tap()
  expect(tapped).toHaveBeenCalledTimes(1)
})

it('lets a tap count on what the patient has scrolled there', () => {
  draws('<button>针灸</button><button>推拿</button>')
  tap()
  // A browser sends `pointercancel` when it takes a touch over for scrolling, so this pair is a
  // scroll and no tap.
  window.dispatchEvent(new PointerEvent('pointerdown', { clientX }))
  window.dispatchEvent(new PointerEvent('pointercancel'))
  lies('button + button')
  tap()
  expect(tapped).toHaveBeenCalledTimes(2)
})
