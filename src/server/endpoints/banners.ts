import { get } from '../endpoint'
import type { BannerItem } from '../types/banner'

/** Invitations that pages show in a carousel. */
export const bannersApi = {
  list: get<{ pageBannerType: number; local: object | '' }, BannerItem[] | null>(
    '/patientApi/common/banner/list',
  ),
}
