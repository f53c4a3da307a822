import { globalData } from '@/app/globalData'
import { getLocationFn } from '@/app/location'

/** Where the patient is, as rankings want to be told: they show what is near, and how far it is. */
export async function placeText(): Promise<string> {
  await getLocationFn()
  return JSON.stringify(globalData.local)
}
