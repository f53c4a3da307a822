import { ref, watch, type Ref } from 'vue'
import { onPageScroll, usePage } from '@/runtime/hooks'
import { frameWidth, observe } from '@/runtime/layout'

/** Pixels. The doctor's video is as wide as the page, 16 to 9. */
export const videoHeight = (): number => (frameWidth() * 9) / 16

/** What the profile does as the patient scrolls. `services` is the element of the doctor's services. */
export function useProfileScroll(services: Ref<HTMLElement | undefined>, barHeight: number) {
  const page = usePage()
  const isScrolled = ref(false)
  /** far enough to want a way back */
  const isFar = ref(false)
  /** the services have gone out of sight: the page offers them below */
  const servicesLeft = ref(true)

  onPageScroll(({ scrollTop }) => {
    isScrolled.value = scrollTop > 50
    isFar.value = scrollTop > 0.67 * window.innerHeight
  })

  function isBeyondEnd(): boolean {
    const { scrollTop = 0, clientHeight = 0, scrollHeight = 0 } = page.scroller ?? {}
    return scrollTop + clientHeight > scrollHeight + 1
  }

  watch(services, (element, _, onCleanup) => {
    if (!element) return
    const stop = observe(element, { top: -barHeight - 30 }, visible => {
      // A page that bounces at its end comes back by itself.
      if (!isBeyondEnd()) servicesLeft.value = !visible
    })
    onCleanup(stop)
  })

  return { isScrolled, isFar, servicesLeft }
}
