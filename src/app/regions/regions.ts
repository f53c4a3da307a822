import { fetchCode } from '@/runtime/lateComponent'

export interface Region {
  readonly text: string
  readonly value: string
  /** other codes or names of the same place, as addresses from elsewhere have them */
  readonly matchValues?: readonly string[]
  /** Addresses in this province name the city as their county, and the district as their street. */
  readonly special?: true
}

export interface RegionData {
  readonly provs_data: readonly Region[]
  /** by the province's code */
  readonly citys_data: Readonly<Record<string, readonly Region[]>>
  /** by the city's code; some cities have none */
  readonly dists_data: Readonly<Record<string, readonly Region[]>>
  readonly version: string
}

const extras: Record<string, Partial<Region>> = {
  450000: { matchValues: ['广西壮族自治区'] },
  460000: { special: true },
  469028: { matchValues: ['陵水黎族自治县'] },
  340176: { matchValues: ['340171'] },
  370614: { matchValues: ['370684'] },
  500100: { matchValues: ['500100', '500200'] },
  510118: { matchValues: ['510132'] },
}

function codeOf(digits: string, city: string): string {
  if (digits.length === 2) return city.slice(0, 4) + digits
  return digits.length === 3 ? `${city}${digits}000` : digits
}

function read(word: string, city = ''): Region {
  const text = word.replace(/^\d+/, '')
  const value = codeOf(word.slice(0, -text.length), city)
  return { text, value, ...extras[value] }
}

function parse(table: string): RegionData {
  const provinces: Region[] = []
  const cities: Record<string, Region[]> = {}
  const districts: Record<string, Region[]> = {}
  for (const line of table.trimEnd().split('\n')) {
    const [first, ...others] = line.trimStart().split(' ')
    const region = read(first)
    if (line.startsWith(' ')) {
      cities[provinces[provinces.length - 1].value].push(region)
      if (others.length) districts[region.value] = others.map(word => read(word, region.value))
    } else {
      provinces.push(region)
      cities[region.value] = []
    }
  }
  return { provs_data: provinces, citys_data: cities, dists_data: districts, version: '25-4-23' }
}

let regionData: Promise<RegionData> | undefined

/** The one record that all share, fetched when it is first asked for. Copy a list before you change it. */
export function getAreaData(): Promise<RegionData> {
  regionData ??= fetchCode(() => import('./table')).then(({ table }) => parse(table))
  return regionData
}

/** The last two are 钓鱼岛 and 海外. */
export async function getProvinceList(): Promise<readonly Region[]> {
  return (await getAreaData()).provs_data
}
