import { versionsApi } from '@/server/endpoints/versions'
import type { PackageInfo, VersionInfo } from '@/server/types/application'
import { version } from '../../package.json'
import { area } from '../clinic.ts'
import { signPackage } from '../server/packageKey.ts'

declare module '../clinic.ts' {
  interface State {
    versions: {
      /** what the home page asks for; its package has a fixed address */
      home: VersionInfo
      /** what the update dialog asks for; without an address it gets that of the clinic's own package */
      dialog: Omit<PackageInfo, 'fileUrl'> & { fileUrl?: string }
    }
  }
}

const packagePath = '/vidozeravuro/static/com_qinghe_patient.wgt'

/** The newest version of the app, and the hot package that leads to it. */
export default area(clinic => {
  clinic.seed('versions', () => ({
    home: { version, patchVersion: version, forceUpdate: false, changeLog: '' },
    dialog: { needUpdate: false, version, updateType: 0, changeLog: [] },
  }))

  clinic.get(versionsApi.checkNewVersion, ({ state }) => state.versions.home)
  clinic.get(versionsApi.patchVersion, ({ state, header }) => {
    const { dialog } = state.versions
    return { fileUrl: `http://${header('host')}${packagePath}?version=${dialog.version}`, ...dialog }
  })

  const offered = (query: { version?: string }) => query.version ?? clinic.state.versions.home.patchVersion
  /** The simulated phone looks for nothing else in it. */
  const packageOf = (version: string) => JSON.stringify({ version })
  clinic.unsigned('GET', packagePath, ({ query }) => new Response(packageOf(offered(query))))
  clinic.unsigned('GET', `${packagePath}.sig`, ({ query }) => {
    const version = offered(query)
    return new Response(signPackage(version, packageOf(version)))
  })
})
