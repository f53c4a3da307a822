/*
 * Runs `invoiceFault` over a table whose rows hold a description, the application, what the form
 * demands and the expected message, or undefined where nothing is wrong.
 */
import { expect, test } from 'vitest'
import { invoiceFault } from './invoiceFault'

/**
 * The tax number has exactly 18 characters, the one length that passes, and the empty email is
 * accepted as long as the form doesn't need it.
 */
const company = { titleType: 0, title: '青禾公司', email: '', companyTaxNumber: '91110105MA01234567' }
const person = { titleType: 1, title: '陈静怡', email: '' }

test.each([
  ['a whole company', company, {}, undefined],
  ['no title', { ...company, title: '' }, {}, '请填写发票抬头'],
  ['no tax number', { ...company, companyTaxNumber: '' }, {}, '请填写税号'],
  ['a tax number of 17 letters', { ...company, companyTaxNumber: '9'.repeat(17) }, {}, '税号有误，请检查'],
  ['a person', person, {}, undefined],
  ['no identity number', person, { needIdCardNumber: true }, '请填写身份证号'],
  [
    'a wrong identity number',
    { ...person, idCardNumber: '110' },
    { needIdCardNumber: true },
    '身份证号有误，请检查',
  ],
  ['no address for the mail', person, { needEmail: true }, '请填写邮箱'],
  ['a wrong address, though none is needed', { ...person, email: 'a@' }, {}, '邮箱有误，请检查'],
])('an application with %s', (_, application, form, fault) => {
  expect(invoiceFault(application, form)).toBe(fault)
})
