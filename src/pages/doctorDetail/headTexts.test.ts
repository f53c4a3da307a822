/*
 * Checks how a hospital's and a doctor's name are shortened for the head of a profile, and when
 * the hospital's label leads further.
 */
import { expect, it } from 'vitest'
import type { DoctorInfo } from '@/server/types/doctorProfile'
import { clippedName, hospitalLabel } from './headTexts'

const name = '北京市海淀区上地青禾中医医院分院' // 16 characters

it.each<[string, Partial<DoctorInfo>, { text: string; leads: boolean }]>([
  ['as long as fits', { organName: name.slice(0, 14) }, { text: name.slice(0, 14), leads: false }],
  ['too long', { organName: name }, { text: `${name.slice(0, 14)}...`, leads: true }],
  ['with a page', { organName: '青禾', showOrganInfoPage: true }, { text: '青禾', leads: true }],
  [
    'without a short name',
    { organName: '', organAllName: '青禾国医馆' },
    { text: '青禾国医馆', leads: false },
  ],
  [
    "the clinic's own",
    { organName: name, selfDoctor: true, showOrganInfoPage: true },
    { text: '澄明中医互联网医院', leads: false },
  ],
])('names a hospital %s', (_, info, label) => {
  expect(hospitalLabel({ showOrganInfoPage: false, ...info } as DoctorInfo, 14)).toEqual(label)
})

// At 375 the limit is (375 - 268) / 23, about 4.65: four characters stay whole, five are cut to 4
// - 1 = 3 and dots. A width of 320 is raised to 375 first, so it gives the same limit.
it.each([
  ['欧阳静怡', 375, '欧阳静怡'],
  ['买买提江吐', 375, '买买提...'],
  ['欧阳静怡', 320, '欧阳静怡'],
])('shows %s on a page of %i pixels as %s', (name, width, shown) => {
  expect(clippedName(name, width)).toBe(shown)
})
