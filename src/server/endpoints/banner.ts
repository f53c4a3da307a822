import { get } from '../endpoint'
import type { BannerItem } from '../types/banner'

export const bannerApi = {
  list: get<{ pageBannerType: number; local: object | '' }, BannerItem[] | null>(
    '/patientApi/common/banner/list',
  ),
}
