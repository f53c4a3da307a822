/** A long name leaves room for what stands beside it. */
export const shortName = (name = ''): string => (name.length > 5 ? `${name.slice(0, 4)}...` : name)
