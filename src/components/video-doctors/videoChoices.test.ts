/*
 * Checks the pure functions that turn taps into choices, and choices into the marks shown on the
 * offer. The first tests compare whole choice objects, so an unexpected change to another field
 * fails as well. The last one runs the way from conditions to marks and back.
 */
import { describe, expect, it } from 'vitest'
import type { DropDownGroup } from '@/server/types/videoDoctor'
import {
  allVideoDoctors,
  chooseConditions,
  marked,
  noVideoConditions,
  quickConditions,
  selectedConditions,
  tapCondition,
  tapLabel,
  type VideoChoices,
} from './videoChoices'

/**
 * Starts from no restriction at all, so a test names only what differs.
 */
const choices = (change: Partial<VideoChoices>): VideoChoices => ({ ...allVideoDoctors, ...change })
/**
 * '19' is the label that excludes conditions and gives way to other labels.
 */
const mine = choices({ fastFilterLabel: ['19'] })
const label = (id: string, ifSelect = false) => ({ id, label: id, ifSelect })
const goodHospital = { type: 'other', id: '10', label: '三甲' } as const

describe('one tap', () => {
  // Each row holds a name, the result of one tap and the whole choices expected after it. The
  // functions return new objects, so rows can share `mine`.
  it.each([
    [
      'on the own doctors ends conditions and department, not the disease',
      tapLabel(choices({ departmentId: '12', diseaseId: '7', server: ['1'], other: ['9'] }), label('19')),
      choices({ diseaseId: '7', fastFilterLabel: ['19'] }),
    ],
    [
      'on another label ends the own doctors',
      tapLabel(mine, label('5')),
      choices({ fastFilterLabel: ['5'] }),
    ],
    [
      'on a chosen label ends it, also as a condition',
      tapLabel(choices({ fastFilterLabel: ['5', '6'], server: ['5'] }), label('5', true)),
      choices({ fastFilterLabel: ['6'] }),
    ],
    [
      'on a condition ends the own doctors',
      tapCondition(mine, { ...goodHospital, isChosen: false }),
      choices({ other: ['10'] }),
    ],
    [
      'on a chosen condition ends only it',
      tapCondition(choices({ other: ['9', '10'] }), { ...goodHospital, isChosen: true }),
      choices({ other: ['9'] }),
    ],
  ])('%s', (_, result, expected) => expect(result).toEqual(expected))
})

it('keeps the own doctors when no condition is confirmed', () => {
  // Confirming nothing leaves hasVideoConditions false, so '19' stays; a single title is enough to
  // remove it.
  expect(chooseConditions(mine, noVideoConditions)).toEqual(mine)
  expect(chooseConditions(mine, { ...noVideoConditions, titles: ['3'] })).toEqual(choices({ titles: ['3'] }))
})

it('offers with one tap what the clinic puts first last, and shows what holds', () => {
  // Type serves as id and label alike; selected starts at 0, so every 1 found later was set by
  // marked.
  const item = (type: string, fastFilterShowAble = 0) => ({
    type,
    label: type,
    selected: 0,
    fastFilterShowAble,
  })
  // Both '1' and '2' are flagged for one tap, and findLast takes '2'. The price group has no
  // component, which must count as an empty group.
  const groups: DropDownGroup[] = [
    { type: 'server', label: '服务', component: [item('1', 1), item('2', 1), item('3')] },
    { type: 'priceType', label: '价格' },
    { type: 'other', label: '其他', component: [item('9'), item('10')] },
  ]
  const conditions = { ...noVideoConditions, server: ['2'], other: ['10'] }
  // Marks '2' and '10' as selected; '9' stays at 0, so 知名中医 is shown as not chosen.
  const offer = marked({ labels: [], groups }, choices(conditions))
  expect(quickConditions(offer).map(({ label, isChosen }) => [label, isChosen])).toEqual([
    ['2', true],
    ['三甲', true],
    ['50～100元', false],
    ['知名中医', false],
  ])
  expect(selectedConditions(offer)).toEqual(conditions)
  // Without a server group only the three fixed conditions remain.
  expect(quickConditions({ labels: [], groups: [] })).toHaveLength(3)
})
