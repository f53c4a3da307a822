import { ref, type Ref } from 'vue'
import { onPageScroll, usePage } from '@/runtime/hooks'
import { scrollPage } from '@/runtime/layout'
import { useTimer } from '@/runtime/use/useTimer'

/** A row of tabs is sticky below the title bar: it says which section of a long page is in sight, and leads to each. */
export function useSectionTabs(
  row: Readonly<Ref<HTMLElement | null>>,
  sections: Readonly<Ref<HTMLElement[] | null>>,
) {
  const page = usePage()
  const timer = useTimer()
  const current = ref(0)
  /** The page is on its way to a tapped section, past others. */
  let isLed = false

  /** from the lower edge of the tabs, where they stay, in pixels */
  function distance(section: HTMLElement): number {
    const start = row.value ? parseFloat(getComputedStyle(row.value).top) + row.value.offsetHeight : 0
    return section.getBoundingClientRect().top - start
  }

  onPageScroll(() => {
    if (isLed) return
    const { scrollTop = 0, scrollHeight = 0, clientHeight = 0 } = page.scroller ?? {}
    // The last sections never reach the tabs: towards the end of the page they count from further below.
    const further = Math.max(0, clientHeight - (scrollHeight - clientHeight - scrollTop))
    const begun = sections.value?.findLastIndex(section => distance(section) <= 8 + further) ?? 0
    current.value = Math.max(0, begun)
  })

  async function open(index: number): Promise<void> {
    const section = sections.value?.[index]
    if (!section) return
    isLed = true
    current.value = index
    timer.clear()
    // Another tab may be tapped on the way.
    const isWanted = () => current.value === index
    // Pictures that come on the way move what lies below them.
    for (let tries = 0; tries < 3 && isWanted() && Math.abs(distance(section)) > 1; tries++) {
      const { scrollTop = 0 } = page.scroller ?? {}
      await scrollPage({ top: scrollTop + distance(section), duration: 200 })
    }
    if (isWanted()) timer.after(100, () => (isLed = false))
  }

  return { current, open }
}
