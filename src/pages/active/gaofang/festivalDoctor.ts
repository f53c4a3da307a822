import type { AreaDoctor } from '@/server/types/doctorArea'
import type { FestivalDoctor } from '@/server/types/pasteFestival2023'

/** How many letters of a name fit a card; a longer one ends in "...". */
const LONGEST = 4

/** A doctor of the festival, for the cards that all activities share. */
export function festivalDoctor(doctor: FestivalDoctor): AreaDoctor {
  const { doctorId, doctorName = '', label, salePrice, originPrice } = doctor
  const letters = [...doctorName]
  return {
    doctorId,
    doctorName: letters.length > LONGEST ? `${letters.slice(0, LONGEST - 1).join('')}...` : doctorName,
    doctorTitle: doctor.doctorTitle ?? '',
    doctorHeadUrl: doctor.doctorHeadUrl ?? '',
    departmentName: '',
    organName: doctor.organName ?? '',
    doctorLabels: label ? [{ labelName: label }] : [],
    price: salePrice,
    originPrice,
  }
}
