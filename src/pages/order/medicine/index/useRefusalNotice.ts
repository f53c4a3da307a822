import { ref } from 'vue'
import { useTimer } from '@/runtime/use/useTimer'
import type { DrugType } from '@/server/types/buyHerb'

/** Says for two seconds that a drug form can't be bought. */
export function useRefusalNotice() {
  const timer = useTimer()
  const noticeText = ref('')

  function refuse({ drugTypeName }: DrugType): void {
    noticeText.value = `暂无法购买${drugTypeName}，如需要请联系医生`
    timer.clear()
    timer.after(2000, () => (noticeText.value = ''))
  }

  return { noticeText, refuse }
}
