/** Pieces of `size` elements, the last one with what remains. */
export function chunk<Element>(list: readonly Element[], size: number): Element[][] {
  const count = Math.ceil(list.length / size)
  return Array.from({ length: count }, (_, index) => list.slice(index * size, (index + 1) * size))
}

/** A copy of lists and plain records at every depth; dates, files and functions stay shared. */
export function cloneDeep<Value>(value: Value): Value
export function cloneDeep(value: unknown): unknown {
  if (Array.isArray(value)) return value.map(cloneDeep)
  if (Object.prototype.toString.call(value) !== '[object Object]') return value
  return Object.fromEntries(Object.entries(Object(value)).map(([key, member]) => [key, cloneDeep(member)]))
}
