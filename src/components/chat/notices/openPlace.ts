import { requestLocation } from '@/app/location'
import { openLocation } from '@/runtime/device'
import type { NoticeMeta } from '@/server/types/chatCards'

/** Shows a place on the phone's map, by its address where the map knows one. */
export async function openPlace({ title, content, ...meta }: Partial<NoticeMeta>): Promise<void> {
  const [longitude, latitude] = [Number(meta.longitude), Number(meta.latitude)]
  const found = await requestLocation(longitude, latitude)
  if (!found) return openLocation({ longitude, latitude, name: title, address: content })
  const { nation, province, city, district } = found.area
  const name = [nation, province, city, district].join(',')
  return openLocation({ longitude, latitude, name, address: found.address })
}
