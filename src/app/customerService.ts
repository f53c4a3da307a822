import { addContact, copy, dial } from '@/runtime/device'
import { showActionSheet, showToast } from '@/runtime/feedback'
import { encodeFields } from '@/runtime/network'
import { topPage } from '@/runtime/pages'
import { settings } from './settings'

const tell = (title: string) => showToast({ title, duration: 2000 })

/** Puts a text on the clipboard and says so. */
export function clipboardData(text: string, toast = '复制成功'): Promise<void> {
  return copy(text).then(
    () => tell(toast),
    () => undefined,
  )
}

/** Offers what a patient can do with a telephone number, by default the clinic's hotline. */
export async function contactCustomerService(phone = settings.hotline): Promise<void> {
  const items = ['呼叫', '复制', '添加到手机通讯录']
  const choice = await showActionSheet(topPage(), items).catch(() => undefined)
  if (choice === 0) await dial(phone)
  if (choice === 1) await clipboardData(phone)
  if (choice === 2) {
    const contact = { firstName: '青禾中医', mobilePhoneNumber: phone }
    await addContact(contact).then(
      () => tell('添加成功'),
      () => undefined,
    )
  }
}

/** The customer service's web chat. `about` shows its staff the order or the prescription that the patient means. */
export function sobotUrl(partnerid = '', about: Record<string, string | number | undefined> = {}): string {
  const query = { sysnum: settings.customerChatTenant, channelid: 5, partnerid, ...about }
  return `${settings.customerChat}/chat/h5/v2/index.html?${encodeFields(query)}`
}

/** Where the clinic's staff find an order: goes along with what the chat is about. */
export function getQingheKeServiceUrl(path: string): string {
  return `${settings.serviceDesk}/vireroriz/${path}`
}
