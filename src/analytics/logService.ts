import SlsTracker from '@aliyun-sls/web-track-browser'
import { settings } from '@/app/settings'

const production = {
  project: 'prod-qinghe-tracking',
  logstore: 'prod-frontend-tracking-logstore-mini-program',
}
const test = {
  project: 'beta-qinghe-frontend-tracking',
  logstore: 'beta-frontend-tracking-logstore-mini-program',
}

/** Records travel ten at a time, or whatever ten seconds bring. */
export function openLogService(isDev: boolean): SlsTracker {
  return new SlsTracker({ host: settings.logService, ...(isDev ? test : production), time: 10, count: 10 })
}
