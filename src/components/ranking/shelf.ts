export interface ShelfChoice {
  id: string
  label: string
}

/** So many stand on the shelf, the others in the sheet behind "更多". */
const ROOM = 9

/** The first choices; one of the others takes the last place once it is chosen. */
export function shelfOf<Choice extends ShelfChoice>(
  choices: readonly Choice[],
  chosen: string,
): readonly Choice[] {
  const first = choices.slice(0, ROOM)
  const other = choices.slice(ROOM).find(({ id }) => id === chosen)
  return other ? [...first.slice(0, -1), other] : first
}
