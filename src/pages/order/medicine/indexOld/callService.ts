/*
 * Shows the hotline from the settings in a modal over the top page, and calls only after the
 * patient confirms.
 */
import { makePhoneCall } from '@/app/phoneCall'
import { settings } from '@/app/settings'
import { showModal } from '@/runtime/feedback'
import { topPage } from '@/runtime/pages'

/** Offers to call the customer service. */
export async function callService(): Promise<void> {
  const { confirm } = await showModal(topPage(), { title: '客服电话', content: settings.hotline })
  if (confirm) await makePhoneCall()
}
