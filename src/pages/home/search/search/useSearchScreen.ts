import { reactive, ref, shallowRef } from 'vue'
import { openLink } from '@/app/openPage'
import { usePage } from '@/runtime/hooks'
import { hideKeyboard } from '@/runtime/keyboard'
import { searchApi } from '@/server/endpoints/search'
import { http } from '@/server/http'
import type { SuggestionReply } from '@/server/types/search'

/** Doctors who are looked for by a patient's words. */
export interface WordSearch {
  /** as the patient typed it */
  text: string
  search(words: string): void
}

/** What stands below the search bar: words to search for, what the patient may be typing, or the doctors found. */
export type SearchScreen = 'history' | 'suggestions' | 'doctors'

const isHelpful = ({ suggestions, matchedOrgan, rankInfo }: SuggestionReply): boolean =>
  Boolean(suggestions?.length || matchedOrgan || rankInfo?.rankId)

/** Follows the patient from screen to screen. */
export function useSearchScreen(doctors: WordSearch, first: SearchScreen, { isVideo = false } = {}) {
  const current = ref(first)
  const suggestions = shallowRef<SuggestionReply>({})
  const page = usePage()

  function edit(): void {
    if (current.value === 'doctors') current.value = 'history'
  }

  async function type(words: string): Promise<void> {
    doctors.text = words
    edit()
    if (!words) {
      current.value = 'history'
      return
    }
    const asked = { query: words, videoPage: isVideo ? 1 : 0 }
    const reply = await http.get(searchApi.suggestion, asked, { silent: true }).catch(() => undefined)
    // The patient has typed on, or searches already.
    if (!reply || doctors.text !== words || current.value === 'doctors') return
    suggestions.value = reply
    current.value = isHelpful(reply) ? 'suggestions' : 'history'
  }

  function search(words: string): void {
    hideKeyboard()
    current.value = 'doctors'
    doctors.search(words)
  }

  /** To the page that the words mean, unless the patient has gone on. Whoever comes back begins a new search. */
  function leaveFor(address: string): void {
    if (!page.shown || current.value !== 'doctors') return
    doctors.text = ''
    edit()
    void openLink(address)
  }

  return reactive({ isVideo, current, suggestions, edit, type, search, leaveFor })
}

export type SearchScreens = ReturnType<typeof useSearchScreen>
