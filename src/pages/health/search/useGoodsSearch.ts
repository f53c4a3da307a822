import { reactive, ref, watch } from 'vue'
import { MALL_SEARCH_TYPE } from '@/analytics/labels'
import { sensorTrack } from '@/analytics/sensor'
import { openLink } from '@/app/openPage'
import { searchConfirmTrack } from '@/components/mall/shop'
import { showToast } from '@/runtime/feedback'
import { usePage } from '@/runtime/hooks'
import { hideKeyboard } from '@/runtime/keyboard'
import { useRecord } from '@/runtime/use/useRecord'
import { mallApi } from '@/server/endpoints/mall'
import { http } from '@/server/http'

/** A word that the mall proposes, and the page that it may have. */
export interface ProposedWord {
  word: string
  page: string
}

/** How the patient came to a word. */
type WordType = Parameters<typeof searchConfirmTrack>[1]

const OPENS_PAGE = 1

/** Finds goods by a patient's words. Some words mean a page, not goods. */
export function useGoodsSearch({ word: proposed, page: pageOfWord }: ProposedWord) {
  /** as the patient typed it */
  const text = ref('')
  /** below the bar stand words to search for, or the goods found */
  const screen = ref<'words' | 'goods'>('words')
  const asked = reactive<{ word: string; type: WordType }>({
    word: '',
    type: MALL_SEARCH_TYPE.RECOMMENDED,
  })
  const page = usePage()
  const found = useRecord(() => http.post(mallApi.searchCommodity, { searchWord: asked.word }), {
    when: 'call',
  })

  function search(word: string, type: WordType): void {
    hideKeyboard()
    Object.assign(asked, { word, type })
    text.value = word
    screen.value = 'goods'
    found.data = undefined
    void found.load()
  }

  watch(
    () => found.data,
    reply => {
      // Whoever has turned back to the words no longer waits for it.
      if (!reply || screen.value !== 'goods') return
      const { resultType, resultPageUrl, commodityList } = reply
      const answer = resultType === OPENS_PAGE ? resultPageUrl : undefined
      searchConfirmTrack(asked.word, asked.type, !answer && Boolean(commodityList?.length))
      if (!answer) return
      screen.value = 'words'
      if (page.shown) void openLink(answer)
    },
    { flush: 'sync' },
  )

  /** Searches for what is in the box, or else for what it proposes. */
  function confirm(): void {
    const word = text.value.trim()
    if (word) search(word, word === proposed ? MALL_SEARCH_TYPE.RECOMMENDED : MALL_SEARCH_TYPE.ORIGIN)
    else if (!proposed) void showToast({ title: '请输入商品名称' })
    else if (!pageOfWord) search(proposed, MALL_SEARCH_TYPE.RECOMMENDED)
    else {
      searchConfirmTrack(proposed, MALL_SEARCH_TYPE.RECOMMENDED, false)
      void openLink(pageOfWord)
    }
  }

  /** Back to the words, with the last one in the box. */
  function edit(): void {
    if (screen.value === 'words') return
    sensorTrack('click_search_mall', { click_search_mall_page: '搜索商品页' })
    screen.value = 'words'
  }

  return reactive({ text, screen, asked, found, search, confirm, edit })
}
