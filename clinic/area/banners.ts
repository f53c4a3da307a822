/*
 * Seeds the carousel banners into the shared state, grouped by the type of the page that shows
 * them, and hands out the group that a request asks for.
 */
import { bannersApi } from '@/server/endpoints/banners'
import type { BannerItem } from '@/server/types/banner'
import { area } from '../clinic.ts'
import { pictureOf } from '../pictures/addresses.ts'

declare module '../clinic.ts' {
  interface State {
    /** by the page's `pageBannerType` */
    banners: Record<string, BannerItem[]>
  }
}

/**
 * The name is also what the picture's address is made from, so renaming a banner changes its
 * picture too.
 */
const banner = (bannerName: string, jumpUrl: string): BannerItem => ({
  bannerName,
  jumpUrl,
  bannerUrl: pictureOf('banner', bannerName),
})

/** Invitations that pages show in a carousel. */
export default area(clinic => {
  clinic.seed('banners', () => ({
    0: [
      banner('名医工作室', '/pages/active/studioList'),
      banner('秋冬养生膏方', '/pages/active/gaofangjie2024'),
      banner('经典名方', '/pages/active/cipherPrescription2?from=homeBanner'),
      banner('失眠专病门诊', '/pages/home/search/search?keyword=失眠'),
    ],
    1: [
      banner('金橘井评审规则', '/pages/goldenJuJingRank/rankRule'),
      banner('金橘井榜单介绍', '/pages/goldenJuJingRank/videoDescription'),
    ],
  }))

  // A type without banners, or a request that names none, gets an empty list and not a refusal.
  clinic.get(bannersApi.list, ({ query, state }) => state.banners[query.pageBannerType ?? ''] ?? [])
})
