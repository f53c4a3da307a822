/*
 * Reads the platform's picture settings and picks three for a card, each on its own: the product's
 * entry first, then the page's, else an empty text.
 */
import { getPlatformConfig } from '@/server/placement'

interface ProductPictures {
  productId?: string
  path?: string
  head_img?: string
  select_doctor_img?: string
  buy_doctor_img?: string
}

/** Pictures that the clinic has set for a card's product, or for all cards of the page. */
export async function getPictures(productId: string, route: string) {
  const { item_id_mapping_path: all = [] } = await getPlatformConfig<{
    item_id_mapping_path: ProductPictures[]
  }>({ '8b3b2aa426a54bcd9f21a6a1abfef832': 'item_id_mapping_path' })
  const its = all.find(entry => entry.productId && String(entry.productId) === productId)
  // Only entries without a product serve the whole page; their path may begin with a slash,
  // `route` must not.
  const usual = all.find(entry => !entry.productId && entry.path?.replace(/^\//, '') === route)
  const picture = (name: 'head_img' | 'select_doctor_img' | 'buy_doctor_img') =>
    its?.[name] || usual?.[name] || ''
  return {
    head: picture('head_img'),
    notice: picture('select_doctor_img'),
    sheet: picture('buy_doctor_img'),
  }
}
