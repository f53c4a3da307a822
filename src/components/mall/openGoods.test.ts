/*
 * Checks where a tap on goods leads and what is told of it. The two ways out are mocked, openLink
 * for a page of the app and toGoods for the shop, and the tests read their calls. These are
 * cleared before each test, since whole lists of calls are compared.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { sensorTrack } from '@/analytics/sensor'
import { toGoods } from '@/app/miniProgram'
import { openLink } from '@/app/openPage'
import { openGoods } from './openGoods'

vi.mock('@/analytics/sensor')
vi.mock('@/app/miniProgram')
vi.mock('@/app/openPage')
beforeEach(() => void vi.clearAllMocks())

/**
 * Price and sales are texts here; the events have to carry the numbers 39.9 and 12345.
 */
const goods = { id: 'g1', title: '膏方', image: '', price: '39.9', sales: '12,345' }
const zone = '/pages/health/zone?sectionId=s1'

// The source is joined with & where the address already has a query, otherwise with ?, and an
// empty one adds nothing.
it.each([
  [{ jumpUrl: zone, jumpType: 1 }, 'module1', `${zone}&source=module1`],
  [{ jumpUrl: '/pages/health/search', jumpType: 1 }, 'module1', '/pages/health/search?source=module1'],
  [{ jumpUrl: zone, jumpType: 1 }, '', zone],
  [{ jumpUrl: zone, jumpType: 2 }, 'module1', undefined],
  [{ jumpUrl: '', jumpType: 1 }, 'module1', undefined],
])('goods with %o from "%s" open %s, or else the shop', (way, source, page) => {
  openGoods({ ...goods, ...way }, { clickArea: '热选排行', source })
  expect(vi.mocked(openLink).mock.calls).toEqual(page ? [[page]] : [])
  expect(vi.mocked(toGoods).mock.calls).toEqual(page ? [] : [['g1']])
})

it('tells of a tap what the patient saw', () => {
  openGoods(goods, { clickArea: '热选排行' }, { sort: 2, rank: 2 })
  const click = { mall_click_area: '热选排行', product_price: 39.9, product_sales: 12345, top_number: 2 }
  // The whole list is compared: without a productClickArea, mall_click is the one event told.
  expect(vi.mocked(sensorTrack).mock.calls).toEqual([['mall_click', expect.objectContaining(click)]])

  openGoods(goods, { clickArea: '所有商品', productClickArea: '所有商品', sortName: '茶饮' }, { sort: 5 })
  expect(sensorTrack).toHaveBeenCalledWith(
    'product_click',
    expect.objectContaining({
      product_click_area: '所有商品',
      all_product_sort_name: '茶饮',
      navigation_product_sort: 5,
      new_product_id: 'g1',
      product_sales: 12345,
    }),
  )
})
