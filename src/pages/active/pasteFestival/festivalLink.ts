import { SOURCE_NAME_MAP } from '@/analytics/festivalSources'
import { sensorUtilFactory } from '@/analytics/sensorUtilFactory'
import { IMAGE_BASE_URL } from '@/app/constants'
import { globalData } from '@/app/globalData'
import type { Routes } from '@/runtime/route'

/** What a link to the festival says. */
export interface FestivalLink {
  /** names the activity */
  act: string
  doctorId: string
  /** how a share reached the patient */
  fromShare: string | number
  /** a free consultation belongs to the package */
  sendFreeConsult: boolean
  /** what has brought the patient */
  channel: string
  /** the page's name with an order of a consultation, where it isn't that of its route */
  sensorPageTitle: string
}

/** all that a package holds */
export const packagePicture = `${IMAGE_BASE_URL}/20240901/paste-package_image!686!350`

export const ACT = 'PasteReserve202409'
const MESSAGE_CARD = '4'

type Query = Routes['pages/active/gaofangjie2024']

/** `free`: how links to this page promise a free consultation. */
export function readLink(query: Query, free: '1' | 'true', channel = ''): FestivalLink {
  const { act = ACT, doctorId = '', fromShare = 0, freeConsultation, sourceType = '' } = query
  const link = {
    act,
    doctorId,
    fromShare,
    sendFreeConsult: freeConsultation === free,
    channel: SOURCE_NAME_MAP[sourceType] ?? channel,
    sensorPageTitle: sourceType === MESSAGE_CARD ? '消息卡片' : '',
  }
  globalData.biz_source_terminal = link.channel
  return link
}

/** Tells the pages that follow where the patient was. */
export const nameArea = ({ sourceType }: Query, area: string) =>
  sensorUtilFactory.setPre(sourceType === MESSAGE_CARD ? '消息卡片' : area)
