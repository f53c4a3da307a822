/*
 * Checks that pieces keep the order and the remainder, and how deep a copy goes.
 */
import { expect, it } from 'vitest'
import { chunk, cloneDeep } from './list'

it('cuts a list into pieces', () => {
  expect(chunk([1, 2, 3], 2)).toEqual([[1, 2], [3]])
  expect(chunk([], 2)).toEqual([])
})

it('copies lists and records, and shares the rest', () => {
  const source = { rows: [{ name: '张三' }], born: new Date(), none: null }
  const copy = cloneDeep(source)
  copy.rows[0].name = '李四'
  // The renamed row lies two levels down, so a shallow copy would fail here.
  expect(source.rows[0].name).toBe('张三')
  expect(copy.born).toBe(source.born)
  expect(copy.none).toBeNull()
})
