import { regionOf, type AddressRegion } from '@/app/regions/addressRegion'
import { getAreaData, type Region } from '@/app/regions/regions'
import type { MapPlace } from '@/server/types/address'
import { dice } from '../pictures/dice.ts'

/** What is in every town. */
const names =
  '阳光花园 幸福小区 翠湖家园 万和城 金桂苑 书香名邸 滨江公寓 凤凰城 紫金华府 世纪新城 和平里社区 建设新村 人民公园 人民医院 中医院 第一小学 实验中学 文化宫 图书馆 体育馆 客运站 火车站 新华书店 万达广场 百货大楼 科技园 创业大厦 国际中心 邮政局 税务局'.split(
    ' ',
  )
export const streets = '人民路 中山路 解放路 建设路 和平路 文化路 新华街 长江道 学院路 滨河路'.split(' ')

const isIt = (code: string, { value, matchValues }: Region) => value === code || matchValues?.includes(code)

/** The region with this code, be it one that the place has no longer. */
export async function regionWith(code: string): Promise<AddressRegion | undefined> {
  const data = await getAreaData()
  for (const { value: province } of data.provs_data) {
    for (const city of data.citys_data[province]) {
      const district = data.dists_data[city.value]?.find(each => isIt(code, each))
      if (district || isIt(code, city)) {
        return regionOf(data, [province, city.value, district?.value ?? ''])
      }
    }
  }
}

/** What the map knows of a region under these words. It knows every street by name. */
export function placesIn(adCode: string, words: string): MapPlace[] {
  const street = /^\p{Script=Han}{2,}?(路|街|大道|巷|胡同|弄)/u.exec(words)?.[0]
  const known = names.map((name, at) => {
    const luck = dice(`${adCode} ${name}`)
    return { name, address: `${luck.pick(streets)}${at + 1}号` }
  })
  const all = street ? [{ name: street, address: words.slice(street.length) }, ...known] : known
  return all
    .filter(({ name, address }) => `${name}${address}`.includes(words))
    .map(place => ({ ...place, adCode, location: locationOf(adCode, place.name) }))
}

/** Somewhere in China, the same each time, and near to what else is in the region. */
function locationOf(adCode: string, name: string): string {
  const region = dice(adCode)
  const place = dice(adCode + name)
  const longitude = region.between(104, 118) + place.next() / 20
  const latitude = region.between(24, 40) + place.next() / 20
  return `${longitude.toFixed(6)},${latitude.toFixed(6)}`
}
