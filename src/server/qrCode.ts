import { parseAddress } from '@/runtime/address'
import { endpoint } from './endpoint'
import { http } from './http'

const getMeetPageUrl = endpoint<{ qrcodeId: string }, string>('/patientApi/meet/getMeetPageUrl')

/** The query that a scanned code (`scene` of a page's query) stands for. It takes the place of the page's own. */
export async function getMeetPageParams(qrcodeId: string): Promise<Record<string, string>> {
  return parseAddress(`?${await http.get(getMeetPageUrl, { qrcodeId })}`).query
}
