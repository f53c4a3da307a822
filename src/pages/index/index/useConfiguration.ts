import { ref } from 'vue'
import { globalData } from '@/app/globalData'
import { network } from '@/app/startUp'
import { MALL_TAB, setThemGreyTabbar } from '@/app/tabs'
import { fetchUserConfig, keepGuidance, thisDevice } from '@/server/userConfig'

/** What the clinic set for this patient's app, asked for once in the page's life. */
export function useConfiguration() {
  /** days of mourning: the page's head loses its colours */
  const isGrey = ref(false)

  /** Gives the newest version of the user agreement. */
  async function loadConfiguration(): Promise<number | undefined> {
    if (!globalData.isConnected) await network.reached
    const settings = await fetchUserConfig(thisDevice()).catch(() => undefined)
    if (!settings) return
    isGrey.value = settings.themeColourGrey ?? false
    if (isGrey.value) setThemGreyTabbar({ hideIndex: MALL_TAB, selectedColor: '#999999' })
    keepGuidance(settings.triage)
    return settings.userAgreementVersion
  }

  return { isGrey, loadConfiguration }
}
