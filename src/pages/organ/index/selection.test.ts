/*
 * Walks the selection through taps, chosen kinds and provinces, feeding results back in, to show
 * which parts give way to each other.
 */
import { expect, it } from 'vitest'
import { allHospitals, anyKind, chooseArea, chooseKinds, holds, tapLabel } from './selection'

it('keeps the label of the highest grade and the choice of it as one', () => {
  const tapped = tapLabel({ ...allHospitals, area: '440000', areaName: '广东' }, '10')
  expect(tapped).toMatchObject({ label: '10', organLevel: 10, area: '440000' })
  expect(tapLabel(tapped, '10')).toMatchObject({ label: '', organLevel: -1 })
  // The level 10 came with the label 10, so it goes when another label takes over.
  expect(tapLabel(tapped, '22')).toMatchObject({ label: '22', organLevel: -1 })

  const chosen = chooseKinds(allHospitals, { ...anyKind, organLevel: 10, organNature: 1 })
  expect(chosen).toMatchObject({ label: '10', organLevel: 10, organNature: 1 })
  expect(chooseKinds(chosen, { ...anyKind, organLevel: 20 })).toMatchObject({ label: '', organLevel: 20 })
  // Level 20 has no quick label of its own, so a tap on another label leaves it alone.
  expect(tapLabel({ ...allHospitals, organLevel: 20 }, '22')).toMatchObject({ organLevel: 20 })
})

it('looks either around the patient or in a province', () => {
  const near = tapLabel({ ...allHospitals, area: '440000', areaName: '广东' }, '12')
  expect(near).toMatchObject({ label: '12', area: '', areaName: '' })
  const best = chooseKinds(near, { ...anyKind, organLevel: 10 })
  expect(best).toMatchObject({ label: '12', organLevel: 10 })
  expect(holds(best, '10')).toBe(true)
  // The grade holds beside the label 12 here, so a tap on it clears only the level.
  expect(tapLabel(best, '10')).toMatchObject({ label: '12', organLevel: -1 })
  expect(chooseArea(near, '110000', '北京')).toMatchObject({ label: '', area: '110000' })
  expect(chooseArea(near, '', '不限')).toMatchObject({ label: '12', areaName: '' })
})
