import { bus } from '@/runtime/bus'
import { showToast } from '@/runtime/feedback'
import { doctorProfilesApi } from '@/server/endpoints/doctorProfiles'
import { http } from '@/server/http'

declare module '@/runtime/bus' {
  interface BusEvents {
    /** The patient follows a doctor from now on (1), or no longer (0). */
    UPDATE_FAVORITE: (change: { doctorId: string; status: number }) => void
  }
}

/** Follows a doctor or ends it, and tells the patient and all pages that show the doctor. Yields how it stands now. */
export async function toggleFollow(
  doctorId: string,
  collected: boolean,
  entryType = '',
  words = { followed: '已添加到我的医生', ended: '已取消关注' },
): Promise<boolean> {
  const target = collected ? 0 : 1
  const status = await http.post(doctorProfilesApi.collectDoctor, { doctorId, target, entryType })
  const follows = status === 1
  showToast({ title: follows ? words.followed : words.ended, duration: 2000 })
  bus.emit('UPDATE_FAVORITE', { doctorId, status })
  return follows
}
