/*
 * Turns an article message into the address of the page that shows it: a web view on the article's
 * own link, or the clinic's article page by id.
 */
import { pageAddress, type PageAddress } from '@/runtime/address'
import type { ChatMessage } from '@/server/types/chat'
import { metaOf } from '../chatConstants'

/** An article lies on the web, or in the clinic's own collection. */
export function openArticle(
  { clientMeta, from: doctorId }: ChatMessage,
  isHref = '',
): PageAddress | undefined {
  const { url, articleId } = metaOf<{ url: string; articleId: string }>(clientMeta)
  const isWebPage = ['1', 'yulan'].includes(String(isHref))
  // A web article without a link gives undefined, not the clinic's page.
  if (isWebPage)
    return url ? pageAddress('pages/common/webView', { webView: url, type: 'article' }) : undefined
  return pageAddress('pages/doctorDetail/patientEduDetail', { entryType: 26, doctorId, id: articleId })
}
