import { readonly, ref, toValue, watch, type MaybeRefOrGetter } from 'vue'
import { setNavigationBar } from '@/runtime/bars'
import { onPageScroll, onReady, usePage } from '@/runtime/hooks'

const clear = 'rgba(0,0,0,0)'
const letters = (isDark: boolean): '#000000' | '#ffffff' => (isDark ? '#000000' : '#ffffff')

/** Lets the picture at the page's head show behind the bar. */
export function setNavBarTransparentStyleApp(front: '#000000' | '#ffffff' = '#000000'): void {
  setNavigationBar({ front, background: clear })
}

/** The bar is clear above the picture at the page's head, and takes title and colour once that has scrolled away. */
export function useScrollNavBar(
  {
    title = ' ',
    backgroundColor = '#ffffff',
    isDark = false,
  }: { title?: MaybeRefOrGetter<string>; backgroundColor?: string; isDark?: boolean },
  {
    titleBefore = ' ',
    isDarkBefore = false,
  }: { titleBefore?: MaybeRefOrGetter<string>; isDarkBefore?: boolean } = {},
) {
  const page = usePage()
  const isSticky = ref(false)

  function draw(): void {
    const look = isSticky.value
      ? { title: toValue(title), front: letters(isDark), background: backgroundColor }
      : { title: toValue(titleBefore), front: letters(isDarkBefore), background: clear }
    setNavigationBar(look, page)
  }

  onReady(draw)
  watch([() => toValue(title), () => toValue(titleBefore)], draw)
  onPageScroll(({ scrollTop }) => {
    isSticky.value = scrollTop > 100
    draw()
  })
  return { isSticky: readonly(isSticky) }
}

/** The same with a title that always shows, in black. */
export function useShowNavBar(title: MaybeRefOrGetter<string>) {
  return useScrollNavBar({ title, isDark: true }, { titleBefore: title, isDarkBefore: true })
}
