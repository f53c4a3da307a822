import { shorten } from '@/utils/text'

/** A long name leaves room for what stands beside it. */
export const shortName = (name = ''): string => shorten(name, 5, 4)
