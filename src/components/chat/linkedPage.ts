import { routes } from '@/app/routes'
import { parseAddress, pageAddress, type PageAddress, type Query } from '@/runtime/address'
import type { Route } from '@/runtime/route'
import { showToast } from '@/runtime/feedback'

const isRoute = (text: string): text is Route => routes.some(({ path }) => path === text)

/** An address that came with a message. Only this app's own pages open; a newer one asks the patient to update. */
export function linkedPage(address = '', more: Query = {}): PageAddress | undefined {
  const { route, query } = parseAddress(address)
  if (isRoute(route)) return pageAddress(route, { ...query, ...more })
  showToast({ title: '当前版本过低，请升级查看', duration: 2000 })
}
