import type { Region, RegionData } from '@/app/regions/regions'

/** Where a text names a region, and the province, city and district as far as it does. */
export interface NamedRegion {
  start: number
  end: number
  regions: Region[]
}

type Reader = (region: Region, start: number) => NamedRegion | undefined

/** What may follow a short name: 广东省, 苏州市, 凉山州. */
const endings = /(特别行政区|(壮族|回族|维吾尔)?自治区|省|市|地区|州|盟)?[\s,，]*/y
/** What people leave out: 凉山彝族自治州 is 凉山 to them. */
const peoples =
  /((朝鲜|土家|苗|藏|羌|彝|布依|侗|哈尼|壮|傣|白|景颇|傈僳|回|蒙古|哈萨克|柯尔克孜|黎)族?)+自治[州县]$/
const isStreet = /^[东西南北中大]?[路街道巷]/

const namesOf = ({ text, matchValues = [] }: Region) => [text, text.replace(peoples, ''), ...matchValues]

/** Reads the longest of these names that begins here, and what is named of it below. */
function read(
  text: string,
  start: number,
  among: readonly Region[],
  readBelow: Reader,
): NamedRegion | undefined {
  let length = 0
  let region: Region | undefined
  for (const each of among) {
    for (const name of namesOf(each)) {
      if (name.length > length && text.startsWith(name, start)) [length, region] = [name.length, each]
    }
  }
  if (!region) return

  endings.lastIndex = start + length
  const end = start + length + (endings.exec(text)?.[0].length ?? 0)
  // In 青岛市南区 the 市 belongs to the district.
  const below = readBelow(region, start + length) ?? readBelow(region, end)
  return { start, end: below?.end ?? end, regions: [region, ...(below?.regions ?? [])] }
}

/** The region that a text names best. One of which only the province is named doesn't count: people are called 海南. */
export function findRegion(
  { provs_data, citys_data, dists_data }: RegionData,
  text: string,
): NamedRegion | undefined {
  const districtOf: Reader = (city, start) => {
    const districts = dists_data[city.value] ?? []
    const whole = districts.find(({ text: name }) => text.startsWith(name, start))
    if (whole) return { start, end: start + whole.text.length, regions: [whole] }

    // 昆山 for 昆山市 may as well be a part of the street's name, and stays in the text.
    const short = districts.find(
      ({ text: name }) =>
        name.length > 2 &&
        text.startsWith(name.slice(0, -1), start) &&
        !isStreet.test(text.slice(start + name.length - 1)),
    )
    return short && { start, end: start, regions: [short] }
  }

  /** People leave out the city where its district is known well enough: 江苏昆山, 北京朝阳区. */
  const cityOf: Reader = (province, start) => {
    const cities = citys_data[province.value]
    const named = read(text, start, cities, districtOf)
    if (named) return named
    for (const city of cities) {
      const district = districtOf(city, start)
      if (district) return { ...district, regions: [city, ...district.regions] }
    }
  }

  function readAt(start: number): NamedRegion | undefined {
    const named = read(text, start, provs_data, cityOf)
    if (named && named.regions.length > 1) return named
    for (const province of provs_data) {
      const city = read(text, start, citys_data[province.value], districtOf)
      const isWhole = city && (city.regions.length > 1 || !dists_data[city.regions[0].value])
      if (isWhole) return { ...city, regions: [province, ...city.regions] }
    }
  }

  let best: NamedRegion | undefined
  for (let start = 0; start < text.length; start++) {
    const found = readAt(start)
    if (found && found.regions.length > (best?.regions.length ?? 0)) best = found
  }
  return best
}
