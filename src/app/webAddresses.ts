import { urlOf } from '@/utils/text'
import { settings } from './settings'

const { server, staticHost, secondStaticHost, customerChat } = settings
const own = [server, staticHost, secondStaticHost, customerChat].map(address => new URL(address))
const hosts = new Set([...own.map(({ host }) => host), ...settings.webPageHosts])

/** A web page's address that was opened unencoded fell apart at each "&": what else the page was opened with belongs to it. */
export function joinWebAddress({ webView = '', ...others }: Partial<Record<string, string>>): string {
  return Object.entries(others).reduce(
    (address, [name, value = '']) =>
      `${address}${address.includes('?') ? '&' : '?'}${encodeURIComponent(name)}=${encodeURIComponent(value)}`,
    webView,
  )
}

/**
 * The address as the browser will read it, or nothing when it leads away from the clinic and its partners. Only this
 * result may be shown: a text can mean another host to the browser than to whoever reads it.
 */
export function allowedWebAddress(text: string): string | undefined {
  const address = urlOf(text)
  if (!address) return
  const trusted = address.protocol === 'https:' && hosts.has(address.host.replace(/^www\./, ''))
  // A clinic on one's own machine has no certificate.
  return trusted || own.some(({ origin }) => origin === address.origin) ? address.href : undefined
}

/** An article names the clinic's real server, also where a test server shows it. */
export function replaceTextStaticDomain(text = ''): string {
  return text.replaceAll(settings.productionServer, settings.server)
}

/** Pictures that were stored under the clinic's server come from the host of static files. */
export function replaceImgUrl(address: string): string {
  return address.replace(settings.productionServer, settings.staticHost)
}
