import type { ChatMessage } from '@/server/types/chat'
import { metaOf } from '../chatConstants'

/** What words of a message lead to. */
export interface MessageLink {
  /** stands in the content where the link does */
  key?: string
  type?: string
  url?: string
  content?: string
  highlightContent?: string
}

const pageTypes = ['PASTE_RESERVE_PAY_PAGE', 'DOCTOR_DETAIL_PAGE']

/** The pieces of a message that carries links: a text each, and below it the link where it leads into the app. */
export function linkedTexts({ clientMeta }: ChatMessage): { text: string; link?: string; url?: string }[] {
  const { urlList = [] } = metaOf<{ urlList: MessageLink[] }>(clientMeta)
  return urlList.map(({ key, type = '', url, content = '', highlightContent }) => {
    const text = key ? content.split(key)[0] : content
    return pageTypes.includes(type) ? { text, link: highlightContent, url } : { text }
  })
}
