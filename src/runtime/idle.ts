/** Resolves as soon as the app has nothing better to do, after two seconds at the latest. */
export function whenIdle(): Promise<void> {
  return new Promise(resolve => {
    // Out of sight there is nothing to draw, and perhaps not much time.
    if (document.hidden) resolve()
    // Not every phone's browser tells when it is idle.
    else if (window.requestIdleCallback) window.requestIdleCallback(() => resolve(), { timeout: 2000 })
    else setTimeout(resolve, 300)
  })
}

/** in milliseconds */
const REST = 300

let lastMove = -Infinity
const move = () => (lastMove = performance.now())
for (const event of ['scroll', 'touchmove', 'pointerdown'])
  document.addEventListener(event, move, { capture: true, passive: true })

/** For work that takes longer than a frame: resolves when nothing moves under the patient's finger. */
export async function whenStill(): Promise<void> {
  do {
    const pause = lastMove + REST - performance.now()
    if (pause > 0) await new Promise(resolve => setTimeout(resolve, pause))
    await whenIdle()
  } while (performance.now() < lastMove + REST)
}

/** replies that somebody waits for */
const awaited = new Set<Promise<unknown>>()
let rest: Promise<void> | undefined

export function awaitReply(reply: Promise<unknown>): void {
  awaited.add(reply)
  const forget = () => void awaited.delete(reply)
  reply.then(forget, forget)
}

/**
 * For what nobody waits for, such as counts: resolves when the replies that somebody does wait for have come and are
 * drawn, after some two seconds at the latest.
 */
export const whenAtRest = (): Promise<void> => (rest ??= comeToRest().finally(() => (rest = undefined)))

async function comeToRest(): Promise<void> {
  const latest = Date.now() + 2000
  do {
    const pause = new Promise(resolve => setTimeout(resolve, latest - Date.now()))
    await Promise.race([Promise.allSettled(awaited), pause])
    await whenIdle()
  } while (awaited.size && !document.hidden && Date.now() < latest)
}

/** Resolves when the screen shows what has just changed. */
export function afterPaint(): Promise<void> {
  return new Promise(resolve => {
    if (document.hidden) resolve()
    else requestAnimationFrame(() => setTimeout(resolve))
  })
}

let settled: Promise<void> | undefined

/** The first screen has asked for its data and drawn it: what comes later may be fetched now. */
export function afterFirstScreen(): Promise<void> {
  settled ??= new Promise<void>(resolve => setTimeout(resolve, 2000)).then(whenIdle)
  return settled
}
