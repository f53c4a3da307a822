import { shallowReactive } from 'vue'
import type { Page } from './pages'
import { fail, quiet } from './result'

/** What a patient reads when there is no better word for a failure. */
export const APOLOGY = '请求失败,请稍后再试'

export interface Toast {
  title: string
  /** default: none */
  icon?: 'none' | 'success' | 'error'
  /** in milliseconds */
  duration?: number
  /** keeps taps from the page while the toast is in sight */
  mask?: boolean
}

export interface Loading {
  title?: string
  mask?: boolean
}

export interface Modal {
  title?: string
  content?: string
  confirmText?: string
  cancelText?: string
  showCancel?: boolean
}

/** For a question of the app's own, such as that of a doctor who has called: it stays, whatever page is open. */
export const ANY_PAGE = undefined

/** Neither is true when the patient has left the question: that is no answer to it. */
export interface ModalAnswer {
  confirm: boolean
  cancel: boolean
}

/** A question to the patient that waits for its answer. */
interface Asked<Question, Answer> {
  id: number
  page: Page | undefined
  question: Question
  answer: (answer: Answer) => void
}

/** What stands above all pages, whichever of them asked for it. `FeedbackHost` draws it. */
export const feedback = shallowReactive({
  /** the page in sight */
  page: undefined as Page | undefined,
  toast: undefined as Toast | undefined,
  loading: undefined as Loading | undefined,
  /** One is in sight, the others wait for their turn, or for their page. */
  modals: [] as readonly Asked<Modal, ModalAnswer>[],
  /** answered with -1 when the patient wants none of the items */
  actionSheet: undefined as Asked<string[], number> | undefined,
})

let nextId = 1
let toastTimer: ReturnType<typeof setTimeout> | undefined
let laterTimer: ReturnType<typeof setTimeout> | undefined

export function showToast(toast: Toast): void {
  clearTimeout(toastTimer)
  feedback.toast = toast
  toastTimer = setTimeout(hideToast, toast.duration ?? 1500)
}

/** For whoever is back by then on the page below. */
export function showToastLater(toast: Toast, wait: number): void {
  clearTimeout(laterTimer)
  laterTimer = setTimeout(showToast, wait, toast)
}

export function hideToast(): void {
  clearTimeout(toastTimer)
  feedback.toast = undefined
}

export function showLoading(loading: Loading = {}): void {
  feedback.loading = loading
}

export function hideLoading(): void {
  feedback.loading = undefined
}

/** The same for whoever has shown it: another part of the app may have shown its own since. */
export function hideOwnLoading(own: Loading | undefined): void {
  if (feedback.loading === own) hideLoading()
}

const isClosed = (page?: Page) => page?.phase === 'gone'

/**
 * Asks the patient, on the page that the question is about: it waits while that is covered, and ends with it. A second
 * question waits until the first is answered.
 */
export function showModal(page: Page | undefined, question: Modal): Promise<ModalAnswer> {
  return new Promise(resolve => {
    if (isClosed(page)) return
    const asked: Asked<Modal, ModalAnswer> = {
      id: nextId++,
      page,
      question,
      answer(answer) {
        feedback.modals = feedback.modals.filter(modal => modal !== asked)
        resolve(answer)
      },
    }
    feedback.modals = [...feedback.modals, asked]
  })
}

/**
 * The same with a choice: gives the index of the tapped item. Rejects when the patient wants none, or when another sheet
 * takes its place.
 */
export function showActionSheet(page: Page | undefined, items: string[]): Promise<number> {
  const choice = new Promise<number>((resolve, reject) => {
    if (isClosed(page)) return
    feedback.actionSheet?.answer(-1)
    feedback.actionSheet = {
      id: nextId++,
      page,
      question: items,
      answer(index) {
        feedback.actionSheet = undefined
        if (index < 0) reject(fail('showActionSheet', 'cancel'))
        else resolve(index)
      },
    }
  })
  return quiet(choice)
}

/** What was to be said gives way to a call. */
export function hushToasts(): void {
  clearTimeout(laterTimer)
  hideToast()
}

/** The patient has been called away from a page: there they choose nothing, and wait for nothing. */
export function callAway(): void {
  hushToasts()
  hideLoading()
  feedback.actionSheet?.answer(-1)
}

const isInSight = ({ page }: { page?: Page }) => !page || page === feedback.page

/** The question that waits for the patient's answer now. A call's comes before those of a page. */
export const askedModal = () => feedback.modals.find(({ page }) => !page) ?? feedback.modals.find(isInSight)
export function askedSheet() {
  const { actionSheet } = feedback
  return actionSheet && isInSight(actionSheet) ? actionSheet : undefined
}
export const isAsking = (): boolean => Boolean(askedModal() ?? askedSheet())

/** Nobody answers any more what a page has asked that is closed. */
export function dropQuestions(page: Page): void {
  feedback.modals = feedback.modals.filter(asked => asked.page !== page)
  if (feedback.actionSheet?.page === page) feedback.actionSheet = undefined
}

/**
 * The patient turns away from what the app asks. Says whether there was a question: one that offers no "cancel" stays.
 */
export function dismissQuestion(): boolean {
  const modal = askedModal()
  const sheet = askedSheet()
  if (!modal) sheet?.answer(-1)
  else if (modal.question.showCancel !== false) modal.answer({ confirm: false, cancel: false })
  return Boolean(modal ?? sheet)
}
