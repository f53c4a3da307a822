import { parseAddress } from '@/runtime/address'
import { configurationApi } from './endpoints/configuration'
import { http } from './http'

/** The query that a scanned code (`scene` of a page's query) stands for. It takes the place of the page's own. */
export async function getMeetPageParams(qrcodeId: string): Promise<Partial<Record<string, string>>> {
  return parseAddress(`?${await http.get(configurationApi.getMeetPageUrl, { qrcodeId })}`).query
}

/** What a page was opened with: its own query, or that of the scanned code. */
export async function scannedQuery<Query extends { scene?: string }>(query: Query): Promise<Partial<Query>>
export async function scannedQuery(query: { scene?: string }): Promise<object> {
  return query.scene ? getMeetPageParams(query.scene) : query
}
