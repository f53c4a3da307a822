import { configurationApi } from '@/server/endpoints/configuration'
import type { UserConfiguration } from '@/server/types/application'
import { area } from '../clinic.ts'

declare module '../clinic.ts' {
  interface State {
    userConfiguration: UserConfiguration
    /** What opens by itself on the home page: "Golden_JJ_2025" invites to the ranking of doctors. */
    popUps: { popupType: string }[]
    /** What pages show at a place, by the place's id. */
    placements: Record<string, unknown[]>
    /** Where a code that a patient scanned leads: the page's query by the code's id. */
    qrCodes: Record<string, string>
  }
}

/** Settings that the clinic hands to the app. */
export default area(clinic => {
  clinic.seed('userConfiguration', () => ({
    themeColourGrey: false,
    triage: { showTriageEntrance: true, unreadNum: 0 },
  }))
  clinic.seed('popUps', () => [])
  clinic.seed('placements', () => ({}))
  clinic.seed('qrCodes', () => ({}))

  clinic.get(configurationApi.getUserConfiguration, ({ state }) => state.userConfiguration)

  clinic.get(configurationApi.popUpTheScreen, ({ state }) => ({ popUpList: state.popUps }))

  clinic.post(configurationApi.getPlacementConfig, ({ body, state }) => {
    const configList = body.locationParams
      .filter(({ locationId }) => locationId in state.placements)
      .map(({ locationId }) => ({ locationId, configValue: JSON.stringify(state.placements[locationId]) }))
    return { configList }
  })

  clinic.post(configurationApi.getDoctorPersonalSetting, () => ({ hidePublicEntry: false }))

  clinic.get(configurationApi.getMeetPageUrl, ({ query, state }) => state.qrCodes[query.qrcodeId ?? ''] ?? '')

  clinic.get(configurationApi.getUserTabJumpTo, () => ({
    path: '/pages/index/index',
    hideHomeBtn: 0,
    hideTabBar: 0,
  }))
})
