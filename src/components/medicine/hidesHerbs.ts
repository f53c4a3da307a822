/**
 * Whether the herbs stay secret until they are bought. The clinic says it by 1 and 0, as a number or a text; without
 * either nobody knows.
 */
export const hidesHerbs = (hidePresc?: number | string): boolean | undefined =>
  ({ 0: false, 1: true })[String(hidePresc)]
