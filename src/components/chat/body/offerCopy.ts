import { clipboardData } from '@/app/customerService'
import { showActionSheet } from '@/runtime/feedback'

/** What a long press on a text offers. */
export async function offerCopy(text = ''): Promise<void> {
  const choice = await showActionSheet({ items: ['复制内容'] }).catch(() => -1)
  if (choice === 0) await clipboardData(text)
}
