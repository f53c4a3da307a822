import { installation } from '@/app/installation'
import { systemInfo } from '@/runtime/device'
import { whenAtRest } from '@/runtime/idle'
import { type PageStatus, reportsApi } from '@/server/endpoints/reports'
import { http } from '@/server/http'

interface Options {
  /** the page's name */
  url?: string
  /** both together: report the time between these two milestones */
  startProjectId?: string
  endProjectId?: string
}

const passed = new Map<string, number>()

/** Reports a milestone of this start of the app, once, however often it is passed. */
export function trackOnce(projectId: string, options: Options = {}): void {
  if (passed.has(projectId)) return
  passed.set(projectId, Date.now())
  const { url, startProjectId, endProjectId } = options
  const report: PageStatus = {
    userType: installation.isFirstStart ? 0 : 1,
    cellphoneType: systemInfo().platform === 'ios' ? 1 : 0,
    appType: 5,
    projectId,
    uuid: installation.uuid,
    url,
    ...(startProjectId && endProjectId && { period: timeBetween(startProjectId, endProjectId) }),
  }
  void whenAtRest().then(() => void http.post(reportsApi.pageStatusClick, report))
}

function timeBetween(start: string, end: string): number | null {
  const from = passed.get(start)
  const until = passed.get(end)
  return from && until ? until - from : null
}
