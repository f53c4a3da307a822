/**
 * What a tapped card showed of a thing, so that it stands on the thing's own page in the first frame: the card `keep`s
 * it by the thing's id, the page asks what is known `of` it.
 *
 *     export const orderGlimpses = createGlimpses<Pick<Order, 'title' | 'price'>>()
 */
export function createGlimpses<Glimpse extends object>() {
  const kept = new Map<string, Glimpse>()
  return {
    keep: (id: string | number, glimpse: Glimpse): void => void kept.set(String(id), glimpse),
    of: (id: string | number): Glimpse | undefined => kept.get(String(id)),
  }
}
