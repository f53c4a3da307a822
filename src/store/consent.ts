import { storage } from '@/runtime/storage'
import { useLaunchStore } from '@/store/launch'

declare module '@/runtime/storage' {
  interface StorageKeys {
    acceptAgreement: boolean
    userAgreementVersion: number
  }
}

/** Whether the patient agreed to the terms, in whichever version. A logout wipes the storage, but nobody is asked twice. */
export function hasAgreed(): boolean {
  const launch = useLaunchStore()
  launch.acceptAgreement ||= Boolean(storage.get('acceptAgreement'))
  return launch.acceptAgreement
}

/** The version that the patient agreed to; 0 is none. */
export function acceptedVersion(): number {
  const launch = useLaunchStore()
  launch.userAgreementVersion = storage.get('userAgreementVersion') || launch.userAgreementVersion
  return launch.userAgreementVersion
}

export function keepAgreement(version: number): void {
  storage.set('acceptAgreement', true)
  storage.set('userAgreementVersion', version)
  useLaunchStore().$patch({ acceptAgreement: true, userAgreementVersion: version })
}
