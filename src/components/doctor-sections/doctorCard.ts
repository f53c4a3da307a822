import { pageAddress, type Query } from '@/runtime/address'
import type { ShareCard } from '@/runtime/pages'
import { useLaunchStore } from '@/store/launch'

interface SharedDoctor {
  doctorId: string
  doctorName?: string
  doctorHeadUrl?: string
}

/** The card by which the phone's own menu shares a page about a doctor: it leads to the profile. */
export function doctorCard(
  { doctorId, doctorName = '', doctorHeadUrl = '' }: SharedDoctor,
  query: Query = {},
): ShareCard {
  const [small, ...rest] = doctorHeadUrl.split('-96-96')
  return {
    title: `找${doctorName}医生在线问诊，送药到家`,
    desc: `分享了${doctorName}医生给您，点此查看`,
    path: pageAddress('pages/doctorDetail/newDoctorDetail', {
      bigDataLastPath: 'doctorList',
      doctorId,
      ...query,
      sct: useLaunchStore().sct,
    }),
    imageUrl: rest.length ? `${small}-500-500-10` : doctorHeadUrl,
  }
}
