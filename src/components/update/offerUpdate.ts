import { checkPatchAndUpdate } from '@/app/updates'
import { bus } from '@/runtime/bus'
import { storage } from '@/runtime/storage'
import { versionsApi } from '@/server/endpoints/versions'
import { http } from '@/server/http'
import type { PackageInfo } from '@/server/types/application'

declare module '@/runtime/bus' {
  interface BusEvents {
    /** A newer version can be had: the dialog of the page on top offers it. */
    open_Update_dialog: (offer: PackageInfo) => void
  }
}

/** How a version reaches the phone. */
const HOT = 0
export const APP_STORE = 1

const shownKey = (version: string) => `qh_${version}_status`

/** Each version is offered once. */
export const markShown = (version: string): void => storage.set(shownKey(version), 'show')

/** Asks the clinic for a newer version and has it offered: one in the store at once, a hot one when it is installed. */
export async function offerUpdate(): Promise<void> {
  // The patient didn't ask: a failure is no news, the next page tries again.
  const offer = await http.get(versionsApi.patchVersion, undefined, { silent: true }).catch(() => undefined)
  if (!offer?.needUpdate || storage.get(shownKey(offer.version)) === 'show') return
  const { updateType, version, fileUrl } = offer
  const ready =
    updateType === APP_STORE || (updateType === HOT && (await checkPatchAndUpdate(version, fileUrl)))
  if (ready) bus.emit('open_Update_dialog', offer)
}
