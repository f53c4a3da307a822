import { endpoint } from '../endpoint'
import type { BannerItem } from '../types/banner'

export const bannerApi = {
  list: endpoint<{ pageBannerType: number; local: object | '' }, BannerItem[] | null>(
    '/patientApi/common/banner/list',
  ),
}
