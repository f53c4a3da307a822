import { shorten } from '@/utils/text'

/** Beside a title there is room for three characters. */
export const shortDoctorName = (name = ''): string => shorten(name, 3)
