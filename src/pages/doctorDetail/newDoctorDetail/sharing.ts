import { countHit } from '@/analytics/clicks'
import { trackElementTap } from '@/analytics/sensor'
import { sendToFriend } from '@/app/sendToFriend'
import { doctorCard } from '@/components/doctor-sections/doctorCard'
import { pageAddress } from '@/runtime/address'
import type { ShareCard } from '@/runtime/pages'
import type { DoctorInfo } from '@/server/types/doctorProfile'
import type { Profile } from './useProfile'

const profilePage = 'pages/doctorDetail/newDoctorDetail'

function countShare(): void {
  trackElementTap('医生详情页-分享')
  countHit('doctorDetailPageShareClick')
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
  return doctorCard({ ...info, doctorId }, { entryType: 3, bigDataIndex })
}
