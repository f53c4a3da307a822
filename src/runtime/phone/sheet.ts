import { present } from '../ui/present'

/** What the phone, or another app on it, shows to the person who holds it. */
export interface Sheet<Answer extends string> {
  /** who asks: "微信", "设置" … */
  app: string
  title: string
  text?: string
  picture?: string
  /** by label */
  details?: Record<string, string>
  switches?: { label: string; on: boolean; turn: (on: boolean) => void }[]
  /** nothing of the app is left in sight */
  covers?: boolean
  /** button texts; the first is the one that stands out */
  answers: { [answer in Answer]?: string }
}

let last: Promise<unknown> = Promise.resolve()
let covers = 0

/** Neither a tap nor the keyboard reaches the app below. The result ends it. */
export function coverApp(): () => void {
  const app = document.getElementById('app')
  app?.toggleAttribute('inert', ++covers > 0)
  return () => app?.toggleAttribute('inert', --covers > 0)
}

/** Shows a sheet until the person taps an answer. A second one waits for its turn. */
export function ask<Answer extends string>(sheet: Sheet<Answer>): Promise<Answer> {
  const answer = last.then(() => show(sheet))
  last = answer.catch(() => undefined)
  return answer
}

async function show<Answer extends string>(sheet: Sheet<Answer>): Promise<Answer> {
  const { default: PhoneSheet } = await import('./PhoneSheet.vue')
  const uncover = coverApp()
  try {
    return await present<Answer>(PhoneSheet, sheet, document.body)
  } finally {
    uncover()
  }
}
