import { simplePvClick } from '@/analytics/clicks'
import { sensorElClickTrack } from '@/analytics/sensor'
import { sendToFriend } from '@/app/sendToFriend'
import { pageAddress } from '@/runtime/address'
import type { ShareCard } from '@/runtime/pages'
import type { DoctorInfo } from '@/server/types/doctorProfile'
import { useLaunchStore } from '@/store/launch'
import type { Profile } from './useProfile'

const profilePage = 'pages/doctorDetail/newDoctorDetail'

function countShare(): void {
  sensorElClickTrack('医生详情页-分享')
  simplePvClick('doctorDetailPageShareClick')
}

/** Sends the doctor to somebody at WeChat. Whoever changes their mind hears nothing more of it. */
export async function shareDoctor(info: DoctorInfo): Promise<void> {
  countShare()
  const { doctorId, doctorName, visitingCardUrl, doctorHeadUrl } = info
  await sendToFriend({
    title: `青禾医馆-${doctorName}医生`,
    imageUrl: visitingCardUrl || doctorHeadUrl,
    path: pageAddress(profilePage, { doctorId }),
  })
}

/** The card by which the phone's own menu shares the page. */
export function shareCard({ doctorId, info }: Profile, bigDataIndex = ''): ShareCard {
  countShare()
  const { doctorName = '', doctorHeadUrl = '' } = info ?? {}
  const [small, ...rest] = doctorHeadUrl.split('-96-96')
  return {
    title: `找${doctorName}医生在线问诊，送药到家`,
    desc: `分享了${doctorName}医生给您，点此查看`,
    path: pageAddress(profilePage, {
      entryType: 3,
      bigDataLastPath: 'doctorList',
      doctorId,
      bigDataIndex,
      sct: useLaunchStore().sct,
    }),
    imageUrl: rest.length ? `${small}-500-500-10` : doctorHeadUrl,
  }
}
