import type { MallGoods } from '@/server/types/mall'

/** Stand under a skeleton until the first goods come. */
export const sampleGoods: readonly MallGoods[] = ['01', '02', '03', '04'].map(id => ({
  id,
  title: '一款养生好物的名称，常常要占两行才写得完',
  image: '',
  price: '99',
  sales: '1,000',
  commodityLabels: [{ text: '标签', color: '' }],
}))
