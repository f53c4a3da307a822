/*
 * Feeds launch queries from one table to `readLaunch` and compares each result with the fields its
 * row names. No setup is needed, since the reader only maps a query to an object.
 */
import { expect, it } from 'vitest'
import { readLaunch } from './launch'

// In 'any department', departmentId '-1' is still a non-empty text: it discards diseaseId '7' and
// shows doctors at once, although the selected id becomes ''.
it.each([
  ['the home page’s search bar', { focus: 'true', from: 'index' }, { showsDoctors: false }],
  [
    'a department’s tab',
    { departmentId: '12', popupType: 'region', sensorType: 'SELECTED_DOCTOR' },
    { selection: { departmentId: '12' }, openFilter: 'region', showsDoctors: true },
  ],
  [
    'any department',
    { departmentId: '-1', diseaseId: '7' },
    { selection: { departmentId: '', diseaseId: '' }, openFilter: undefined, showsDoctors: true },
  ],
  ['a disease', { diseaseId: '7' }, { selection: { diseaseId: '7' }, showsDoctors: true }],
  [
    'a title of honour',
    { keyword: '国医大师', part: '1' },
    { text: '国医大师', part: 1, showsDoctors: true },
  ],
  ['a stray part', { part: '1' }, { part: 0, showsDoctors: false }],
  [
    'a hospital',
    {
      keyword: '东直门医院 针灸科',
      onlyOrgan: '1',
      organId: 'h1',
      tag: 'true',
      fastFilterLabel: '22',
      showDeptPopup: 'false',
    },
    {
      hospital: { organId: 'h1', onlyOrgan: '1' },
      labels: ['22'],
      offersDepartments: false,
      showsDoctors: true,
    },
  ],
  ['a label', { tag: 'true', fastFilterLabel: '22' }, { labels: ['22'], offersDepartments: true }],
  ['the annual card', { departmentId: '-1', annualCard: '1' }, { annualCard: true }],
])('opens for %s', (_, query, launch) => {
  // Fields that a row leaves out aren't compared.
  expect(readLaunch(query)).toMatchObject(launch)
})
