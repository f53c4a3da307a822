/*
 * Checks the estimated widths, the breaking of lines and the placing of labels, all at 16 px.
 */
import { expect, test } from 'vitest'
import { breakText, customMeasureText, linesOf } from './pictureLines'

// The second case adds up to 40.96 at 10 px, times 1.6. The comma has no width of its own and
// counts as 6.
test.each([
  ['周明远', 48],
  ['(男 38岁)', 65.536],
  ['2026-12-24', 80.8],
  ['，', 9.6],
])('%s is about %f px wide', (text, width) => expect(customMeasureText(text)).toBeCloseTo(width))

test('only a text that is wider than its place is broken, and nothing of it is lost', () => {
  // Six characters fill 96 px exactly and stay whole. Once a text is broken, each line must be
  // narrower than that, so five fit.
  expect(breakText('北京市海淀区', 16, 96)).toEqual(['北京市海淀区'])
  expect(breakText('北京市海淀区学院路', 16, 96)).toEqual(['北京市海淀', '区学院路'])
  expect(breakText('周四上午 09:30', 16, 96)).toEqual(['周四上午 ', '09:30'])
  expect(breakText('20261224000137', 16, 96)).toEqual(['2026122400', '0137'])
})

test('a label stands beside the first line, and what is unknown takes none', () => {
  const facts = linesOf(
    [
      ['就诊科室', ''],
      ['门诊类型', undefined],
      ['就诊地址', '学院路门诊楼'],
      ['预约单号', 'g1'],
    ],
    64,
  )
  expect(facts).toEqual([
    { label: '就诊地址', text: '学院路' },
    { label: '', text: '门诊楼' },
    { label: '预约单号', text: 'g1' },
  ])
})
