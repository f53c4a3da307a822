import { ref } from 'vue'
import { countHit } from '@/analytics/clicks'
import { trackElementTap } from '@/analytics/sensor'
import { useLogin } from '@/components/login/useLogin'
import { bus } from '@/runtime/bus'
import { copy } from '@/runtime/device'
import { showToast } from '@/runtime/feedback'
import { usePage } from '@/runtime/hooks'
import { scrollPage } from '@/runtime/layout'
import type { ProfileSource } from './useProfile'
import { videoHeight } from './useProfileScroll'

/** What may lie over the profile, one at a time. */
export type ProfileDialog =
  | 'services'
  | 'qualification'
  | 'introduction'
  | 'address'
  | 'studio'
  | 'recommendation'
  | 'satisfaction'
  | 'letters'
  | 'link'

export function useProfileDialogs({ profile, refresh }: ProfileSource) {
  const requireLogin = useLogin(() => {
    void refresh()
    bus.emit('back_event', { updatePatientList: true })
  })
  const page = usePage()
  const dialog = ref<ProfileDialog>()
  /** the place of the letter that was tapped */
  const letter = ref(0)
  /** the address of an article that the app doesn't show */
  const link = ref('')

  /** A phone may draw a video above everything: the page leaves it behind first. */
  async function show(name: ProfileDialog): Promise<void> {
    const top = videoHeight()
    if (profile.info?.hasVideo && (page.scroller?.scrollTop ?? 0) < top) {
      await scrollPage({ top, duration: 0 }).catch(() => undefined)
    }
    dialog.value = name
  }

  /** Closes what lies over the page; with a name, only that. */
  function close(name = dialog.value): void {
    if (dialog.value === name) dialog.value = undefined
  }

  /** Who isn't logged in is asked to, and taps again afterwards. */
  function isLoggedIn(): boolean {
    const isKnown = requireLogin()
    if (!isKnown) close()
    return isKnown
  }

  /** The clinic counts each opening and closing. */
  function showQualification(visible = true): void {
    countHit('doctorDetailPageLicenceClick')
    if (visible) void show('qualification')
    else close()
  }

  /** Lets the patient choose among the services that have gone out of sight. */
  function askDoctor(): void {
    trackElementTap('医生详情页-服务弹窗')
    dialog.value = 'services'
  }

  function openLetter(index: number): void {
    countHit('doctorDetailPageLetterClick')
    letter.value = index
    dialog.value = 'letters'
  }

  function offerLink(address: string): void {
    link.value = address
    void show('link')
  }

  async function copyLink(): Promise<void> {
    close()
    await copy(link.value).then(
      () => showToast({ title: '复制成功', duration: 2000 }),
      () => undefined,
    )
  }

  return {
    dialog,
    letter,
    link,
    show,
    close,
    isLoggedIn,
    showQualification,
    askDoctor,
    openLetter,
    offerLink,
    copyLink,
  }
}

export type ProfileDialogs = ReturnType<typeof useProfileDialogs>
