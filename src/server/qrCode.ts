import { parseAddress } from '@/runtime/address'
import { configurationApi } from './endpoints/configuration'
import { http } from './http'

/** The query that a scanned code (`scene` of a page's query) stands for. It takes the place of the page's own. */
export async function getMeetPageParams(qrcodeId: string): Promise<Partial<Record<string, string>>> {
  return parseAddress(`?${await http.get(configurationApi.getMeetPageUrl, { qrcodeId })}`).query
}
