import { replacePage } from '@/app/openPage'
import { getCurrentPages, navigateBack } from '@/runtime/pages'

const CHAT = 'pages/inquiry/chat'

interface Talk {
  doctorId?: string
  patientId?: string
  /** 0: a quick consultation */
  quickType?: number
}

/** From a medicine page to the doctor who has prescribed. */
export function openDoctorChat({ quickType, ...talk }: Talk): void {
  if (quickType === 0) void replacePage('pages/inquiry/quickOrder/quickOrderChat', talk)
  else if (getCurrentPages().some(({ route }) => route === CHAT)) void navigateBack(1)
  else void replacePage(CHAT, talk)
}
