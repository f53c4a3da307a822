/*
 * Checks when findItemFault objects to an item: a report that is too short, or a yes without an
 * explanation.
 */
import { expect, it } from 'vitest'
import { findItemFault, type IllnessItem } from './illnessItems'

// The first report has 13 characters but 9 once trimmed, one short of the 10 needed.
it.each<[IllnessItem, string | undefined]>([
  [{ type: 'conditionReport', data: '  入睡困难三个多月了  ' }, '病情描述请至少填写10个字'],
  [{ type: 'conditionReport', data: '入睡困难，夜里醒三四次' }, undefined],
  [{ type: 'historySick', data: { isTrue: 1, value: ' ' } }, '请补充重大既往病史'],
  [{ type: 'historyAllergy', data: { isTrue: 1, value: '' } }, '请补充服过敏史'],
  [{ type: 'historyAllergy', data: { isTrue: 1, value: '青霉素' } }, undefined],
  [{ type: 'historySick', data: { isTrue: 0, value: '' } }, undefined],
  [{ type: 'specialPhase', data: '' }, undefined],
])('%o: %s', (item, fault) => {
  expect(findItemFault(item)).toBe(fault)
})
