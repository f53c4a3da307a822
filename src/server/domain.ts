import { settings } from '@/app/settings'

/** An article names the clinic's real server, also where a test server shows it. */
export function replaceTextStaticDomain(text = ''): string {
  return text.replaceAll(settings.productionServer, settings.server)
}
