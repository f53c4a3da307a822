import { countHitAbout, countHit } from '@/analytics/clicks'
import { SEARCH_TYPE } from '@/analytics/labels'
import { sensorTrack } from '@/analytics/sensor'

/** How a patient came to the words that they search for. */
export type WordSource = 'typed' | 'history' | 'hot' | 'suggestion'

const sources = {
  typed: { type: SEARCH_TYPE.ORIGIN, click: 'searchPageSearchClick', isAccess: true },
  history: { type: SEARCH_TYPE.HISTORY, click: '', isAccess: true },
  hot: { type: SEARCH_TYPE.HOT, click: 'searchPageHotSearchClick', isAccess: false },
  suggestion: { type: SEARCH_TYPE.ORIGIN, click: 'searchPageSuggestionClick', isAccess: false },
}

/** Counts a search under the event of its page. The result is how later events call the words' source. */
export function countWords(event: string, keyword: string, from: WordSource): string {
  const { type, click, isAccess } = sources[from]
  sensorTrack(event, { keyword, keyword_type: type })
  if (click) countHit(click)
  if (isAccess) countHitAbout('doctorListPageAccess', 'searchPage')
  return type
}
