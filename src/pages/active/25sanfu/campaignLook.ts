import { IMAGE_BASE_URL } from '@/app/constants'
import { getPlatformConfig } from '@/server/placement'

interface Placements {
  sanfutiePersonNum: { person?: string }[]
  buyButton: { buy_btn?: string }[]
  imgConfigList: { img: string }[]
  headImg: HeadPicture[]
}

interface HeadPicture {
  head_img?: string
  /** for those who buy in this group alone */
  groupBuyId?: string | number
}

const locations = {
  '297eb795e07b45a0aa0c2cc1c7fc2fba': 'sanfutiePersonNum',
  '355d84fb85f84824951497533c08b154': 'buyButton',
  '9c6e480b12de49e4ba1a20a6ddc09aae': 'imgConfigList',
  '810ee3f53d6041c0bb2c5b91ff28d283': 'headImg',
} as const

/** How the clinic wants the campaign to look. What it hasn't set looks as always. */
export function campaignLook(
  { sanfutiePersonNum, buyButton, imgConfigList, headImg }: Partial<Placements> = {},
  groupBuyId = '',
) {
  const isTheirs = (picture: HeadPicture) =>
    groupBuyId ? String(picture.groupBuyId) === groupBuyId : !('groupBuyId' in picture)
  const head = headImg?.find(picture => picture.head_img && isTheirs(picture))
  return {
    head: head?.head_img ?? `${IMAGE_BASE_URL}/sanfuPlaster_image!750!640`,
    reviewNote: sanfutiePersonNum?.[0]?.person || '已有8000+人使用',
    /** a picture in place of the usual button */
    buyButton: buyButton?.[0]?.buy_btn ?? '',
    details: (imgConfigList ?? []).map(({ img }) => img),
  }
}

/** Nothing of it is worth a failed page. */
export const loadCampaignLook = async (groupBuyId?: string) =>
  campaignLook(await getPlatformConfig<Placements>(locations).catch(() => undefined), groupBuyId)
