// @vitest-environment happy-dom
import { expect, it } from 'vitest'
import {
  limitNameLength,
  markWords,
  parseJson,
  plainText,
  replaceHtmlTagForText,
  sentence,
  simplifyProvinceName,
} from './text'

// 宁夏回族自治区 loses all of 回族自治区, though the bare 自治区 stands earlier in the pattern: the match that
// begins first in the name wins.
it.each([
  ['广西壮族自治区', '广西'],
  ['宁夏回族自治区', '宁夏'],
  ['新疆维吾尔自治区', '新疆'],
  ['内蒙古自治区', '内蒙古'],
  ['香港特别行政区', '香港'],
  ['北京市', '北京'],
  ['', ''],
])('%s is %s for short', (name, short) => {
  expect(simplifyProvinceName(name)).toBe(short)
})

it('reads texts as people see them', () => {
  expect(replaceHtmlTagForText('<b\nclass="x">新人</b> 立减 <i>10</i>元\n')).toBe('新人立减10元')
  // An emoji takes two UTF-16 units, so a cut by `length` would leave ten of the 21.
  expect(limitNameLength(`  ${'😀'.repeat(21)} `)).toBe('😀'.repeat(20))
})

it('reads markup as the patient does', () => {
  expect(plainText('<p>体温<b>38℃</b>以上&nbsp;请就医 &lt;急&gt;</p>')).toBe('体温38℃以上\u00a0请就医 <急>')
})

// Once 头痛好转 is marked, 头痛 finds no unmarked place left, and "em" can't hit the tags, which are
// added last.
it.each([
  ['痛经，痛经好转', ['痛经'], '<em>痛经</em>，痛经好转'],
  ['睡得好，吃得香', ['吃得香', '睡得好', '没有'], '<em>睡得好</em>，<em>吃得香</em>'],
  ['头痛好转', ['头痛好转', '头痛', 'em', ''], '<em>头痛好转</em>'],
])('marks in %j the words %j', (text, words, marked) => {
  expect(markWords(text, words)).toBe(marked)
})

// {"c":null} loses its only member, and a row that is empty then is dropped; 123 is valid JSON but
// no record.
it.each([
  ['{"a":1}', { a: 1 }],
  ['[]', []],
  ['{"a":null,"b":[null,{"c":null},{"d":1,"e":null}]}', { b: [{ d: 1 }] }],
  ['null', undefined],
  ['123', undefined],
  ['{', undefined],
  ['', undefined],
])('%j holds the record %j', (text, record) => {
  expect(parseJson(text)).toEqual(record)
})

it('says nothing where a value is missing', () => {
  const said = (name?: string, times?: number) => sentence`${name}医生请您服用${times}次`
  expect([said('孙', 0), said('孙'), said('', 2)]).toEqual(['孙医生请您服用0次', '', ''])
})
