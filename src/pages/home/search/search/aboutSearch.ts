import { globalData } from '@/app/globalData'
import { storage } from '@/runtime/storage'

declare module '@/runtime/storage' {
  interface StorageKeys {
    /** a sales channel that the clinic wants to hear of with every search */
    channel: string
  }
}

/** What the clinic hears of every search, whatever else limits it. */
export const aboutSearch = (text: string) => ({
  query: text,
  bigDataPageName: text && 'search',
  local: JSON.stringify(globalData.local),
  channel: storage.get('channel'),
})

export const fromChannel = () => ({ header: { channel: String(globalData.platformChannel) } })
