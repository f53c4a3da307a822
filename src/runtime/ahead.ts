import { isPage, type Page } from './pages'
import { quiet } from './result'
import type { Route, Routes } from './route'

const questions = new Map<Route, (page: Page) => unknown>()

/**
 * What a page asks first leaves while its code is still on its way:
 *
 *     export const askOrder = ahead('pages/order/detail', ({ orderId }) => http.get(orderApi.detail, { orderId }))
 *
 * It stands in the page's folder in `ahead.ts`, which comes with the app's own code. The page calls `askOrder(page)`: the
 * first time it gets that answer, later it asks anew.
 */
export function ahead<Its extends Route, Reply>(
  route: Its,
  ask: (query: Routes[Its]) => Promise<Reply>,
): (page: Page<Routes[Its]>) => Promise<Reply> {
  const answers = new WeakMap<Page, Promise<Reply>>()
  questions.set(route, page => isPage(page, route) && answers.set(page, quiet(ask(page.query))))
  return page => {
    const answer = answers.get(page) ?? ask(page.query)
    answers.delete(page)
    return answer
  }
}

export const questionOf = (route: Route) => questions.get(route)
