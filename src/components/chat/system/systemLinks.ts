import type { ChatMessage } from '@/server/types/chat'
import type { MessageLink } from '../body/linkedTexts'
import { metaOf } from '../chatConstants'

/** A piece of a notice, with the words in it that can be tapped. */
export interface LinkedPiece {
  before: string
  link: string
  after: string
  /** what a tap does: see `useSystemLink` */
  type: string
  url: string
}

/** A notice marks its links by a key, once before and once after them. Nothing for one without links. */
export function linkedPieces({ clientMeta }: ChatMessage): LinkedPiece[] {
  const { urlList } = metaOf<{ urlList: MessageLink[] }>(clientMeta)
  return (urlList ?? []).map(({ key, type = '', url = '', content = '', highlightContent: link = '' }) => {
    const [before, , after = ''] = key ? content.split(key) : [content]
    return { before, link, after, type, url }
  })
}
