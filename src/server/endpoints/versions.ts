import { get } from '../endpoint'
import type { PackageInfo, VersionInfo } from '../types/application'

/** The newest version of the app, and the hot package that leads to it. */
export const versionsApi = {
  checkNewVersion: get<void, VersionInfo>('/patientApi/userCenter/checkNewVersion'),
  patchVersion: get<void, PackageInfo>('/patientApi/userCenter/checkNewVersionV2'),
}
