import { onMounted, readonly, ref, type Ref } from 'vue'
import { afterPaint } from '../idle'

/**
 * Says when the component's first frame stands on the screen. What nobody looks at first comes after it, so that a tap
 * is answered at once:
 *
 *     const isDrawn = useDrawn()
 *     <MoreToRead v-if="isDrawn" />
 */
export function useDrawn(): Readonly<Ref<boolean>> {
  const isDrawn = ref(false)
  onMounted(async () => {
    await afterPaint()
    isDrawn.value = true
  })
  return readonly(isDrawn)
}
