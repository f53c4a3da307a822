import { onMounted, onUpdated, type Ref } from 'vue'
import { showInRow } from '../layout'

const CHOSEN = '[aria-selected=true], [aria-checked=true], [aria-pressed=true]'

/** Keeps the chosen one of a row in its middle, also when it has got other neighbours. */
export function useChosenInSight(row: Readonly<Ref<HTMLElement | null>>): void {
  let former: Element | undefined
  let formerPlace = -1

  function show(): void {
    const places = [...(row.value?.children ?? [])]
    const place = places.findIndex(element => element.matches(CHOSEN))
    const chosen = places[place]
    if (chosen && (chosen !== former || place !== formerPlace)) showInRow(chosen)
    former = chosen
    formerPlace = place
  }

  onMounted(show)
  onUpdated(show)
}
