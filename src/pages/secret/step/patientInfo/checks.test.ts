/*
 * Checks what stands between a patient's answers and the next step, and who is asked for a special
 * phase. Each row changes a complete set of answers, the situation around them, or both, and names
 * the expected outcome.
 */
import { expect, it } from 'vitest'
import { blankRealName } from '@/components/patient/realName'
import { findObstacle, mayBeSpecial, type Situation, type Told } from './checks'

const told: Told = {
  person: {
    ...blankRealName(),
    nickName: '李秀英',
    idCard: '110105198002140028',
    sex: 1,
    birthday: '1980.02.14',
  },
  phoneNumber: '13700137000',
  verifyCode: '1234',
  height: '160',
  weight: '50',
  province: '北京',
  disease: '入睡困难三个多月',
  specialPhase: '非以上时期',
  allergy: '无',
  sickHistory: '无',
}
const situation: Situation = {
  layout: 'realName',
  isStudio: false,
  hasPhone: false,
  mayBeSpecial: true,
  needsHistory: true,
  agreed: true,
  lacksDays: false,
}
/**
 * Born on 1 January two years before the current year, the child is two on whatever day the test
 * runs.
 */
const toddler = {
  ...told.person,
  idCard: '110***********0028',
  birthday: `${new Date().getFullYear() - 2}.01.01`,
}

// Rows with two gaps pin the order: the province comes before the disease, the weight before the
// history. With the same disease as last time the outcome is 'unchanged' even without a height,
// but a missing agreement is told first. A history of one space counts as missing.
it.each<[Partial<Told>, Partial<Situation>, string | undefined]>([
  [{}, {}, undefined],
  [{ person: { ...told.person, nickName: '' } }, {}, '请输入姓名'],
  [{ person: { ...told.person, idCard: '1101' } }, {}, '请输入正确的身份证号'],
  [{ person: { ...told.person, idCard: '' } }, { layout: 'new' }, undefined],
  [{ person: toddler }, {}, '请填写监护人信息'],
  [{ verifyCode: '' }, { layout: 'known' }, '请输入验证码'],
  [{ verifyCode: '', phoneNumber: '' }, { hasPhone: true }, undefined],
  [{ province: '', disease: '' }, {}, '请选择省份'],
  [{ specialPhase: '' }, {}, '请选择是否特殊时期'],
  [{ specialPhase: '', allergy: '' }, { isStudio: true }, undefined],
  [{}, { agreed: false, lastDisease: told.disease }, '请先阅读并同意相关协议'],
  [{ height: '' }, { lastDisease: told.disease }, 'unchanged'],
  [{ height: '' }, { lacksDays: true }, '请选择膏方服用天数'],
  [{ weight: '', sickHistory: '' }, {}, '请输入患者体重'],
  [{ sickHistory: ' ' }, {}, '请输入既往病史'],
])('with %o, %o the patient reads %s', (change, other, words) => {
  // An obstacle with words is an object and is reduced to its title; 'unchanged' and undefined are
  // compared as they are.
  const obstacle = findObstacle({ ...told, ...change }, { ...situation, ...other })
  expect(typeof obstacle === 'object' ? obstacle.title : obstacle).toBe(words)
})

it('asks women from fourteen to sixty for a special phase', () => {
  // 14 × 12 = 168 is the first month that counts, and 61 × 12 = 732 the first that no longer does,
  // so the whole year after the sixtieth birthday is included.
  expect([167, 168, 731, 732].map(months => mayBeSpecial('1', months))).toEqual([false, true, true, false])
  expect(mayBeSpecial(0, 300)).toBe(false)
})
