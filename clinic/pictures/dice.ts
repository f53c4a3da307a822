/** Throws that fall the same way for the same seed. */
export interface Dice {
  /** from 0 to below 1 */
  next(): number
  between(least: number, most: number): number
  pick<T>(choices: readonly T[]): T
  chance(probability: number): boolean
}

/**
 * Hashes the seed into a 32-bit state that each throw moves on, so a result depends on the seed
 * and on how many throws came before it.
 */
export function dice(seed: string): Dice {
  let state = 2166136261
  for (const letter of seed) state = Math.imul(state ^ letter.charCodeAt(0), 16777619)
  const next = () => {
    state = (state + 0x6d2b79f5) | 0
    let value = Math.imul(state ^ (state >>> 15), 1 | state)
    value = (value + Math.imul(value ^ (value >>> 7), 61 | value)) ^ value
    // The shift by 0 makes the signed value unsigned; divided by 2 ** 32 it stays below 1.
    return ((value ^ (value >>> 14)) >>> 0) / 4294967296
  }
  return {
    next,
    between: (least, most) => least + next() * (most - least),
    pick: choices => choices[Math.floor(next() * choices.length)],
    chance: probability => next() < probability,
  }
}
