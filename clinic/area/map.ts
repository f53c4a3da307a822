/*
 * Answers three questions about places: which address lies at a coordinate, which places in a
 * region match a keyword, and which region a code stands for. The first is answered from the fixed
 * list of cities, the other two through the shared lookups of regions and places. Nothing is kept
 * between requests.
 */
import { mapApi } from '@/server/endpoints/map'
import { area, refuse } from '../clinic.ts'
import { placesIn, regionWith } from '../people/places.ts'

interface City {
  longitude: number
  latitude: number
  province: string
  /** none in a municipality */
  city?: string
  district: string
  street: string
  number: string
}

const cities: City[] = [
  {
    longitude: 116.41,
    latitude: 39.9,
    province: '北京市',
    district: '东城区',
    street: '东长安街',
    number: '1号',
  },
  {
    longitude: 121.47,
    latitude: 31.23,
    province: '上海市',
    district: '黄浦区',
    street: '人民大道',
    number: '200号',
  },
  {
    longitude: 106.55,
    latitude: 29.56,
    province: '重庆市',
    district: '渝中区',
    street: '人民路',
    number: '232号',
  },
  {
    longitude: 113.26,
    latitude: 23.13,
    province: '广东省',
    city: '广州市',
    district: '越秀区',
    street: '府前路',
    number: '1号',
  },
  {
    longitude: 120.15,
    latitude: 30.27,
    province: '浙江省',
    city: '杭州市',
    district: '上城区',
    street: '解放东路',
    number: '18号',
  },
  {
    longitude: 104.06,
    latitude: 30.57,
    province: '四川省',
    city: '成都市',
    district: '武侯区',
    street: '锦城大道',
    number: '366号',
  },
  {
    longitude: 108.94,
    latitude: 34.34,
    province: '陕西省',
    city: '西安市',
    district: '未央区',
    street: '凤城八路',
    number: '109号',
  },
]

/** A stand-in for the map service: every place lies in the nearest of a few cities. */
export default area(clinic => {
  clinic.unsigned('GET', '/v3/geocode/regeo', ({ query }) => {
    const [longitude = 0, latitude = 0] = (query.location ?? '').split(',').map(Number)
    // Measured in plain degrees, which isn't a true length but is enough to choose among cities
    // this far apart.
    const distance = (city: City) => Math.hypot(city.longitude - longitude, city.latitude - latitude)
    // A tie keeps the city that comes earlier in the list.
    const nearest = cities.reduce((best, city) => (distance(city) < distance(best) ? city : best))
    // A municipality has no city and gets an empty array, which flat() removes from the joined
    // address, while addressComponent still carries it as [].
    const { province, city = [], district, street, number } = nearest
    return Response.json({
      status: '1',
      info: 'OK',
      regeocode: {
        formatted_address: [province, city, district, street, number].flat().join(''),
        addressComponent: { country: '中国', province, city, district, streetNumber: { street, number } },
      },
    })
  })
  clinic.post(mapApi.searchPlace, async ({ body: { keyword, region } }) => {
    const found = await regionWith(region)
    // The map ends at the border.
    const places = found && region.length !== 8 ? placesIn(found.areaId, keyword) : []
    // The id holds the region and the position in this answer, so another keyword can give the
    // same id to a different place.
    return { poiList: places.map((place, at) => ({ ...place, id: `${region}-${at}` })) }
  })

  clinic.get(
    mapApi.transform,
    async ({ query }) => (await regionWith(query.adcode ?? '')) ?? refuse(40020, '暂不支持该地区'),
  )
})
