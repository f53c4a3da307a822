/** A mobile number of the mainland, with or without a leading 0. */
export const isTellphone = (text: string): boolean => /^0?[18][3-9]\d{9}$/.test(text)

export function isEmail(text: string): boolean {
  return /^[\w.-]+@[a-z\d.-]+\.[a-z]{2,}$/i.test(text) && !/^[._]|[._]$|@\.|\.@/.test(text)
}

type Rule = 'empty' | 'isMobile' | 'sex' | `minLength:${number}`

function fails(value: string | number, rule: Rule): boolean {
  const text = String(value).trim()
  if (rule === 'empty') return !text
  if (rule === 'isMobile') return !isTellphone(String(value))
  if (rule === 'sex') return text !== '0' && text !== '1'
  return text.length < Number(rule.split(':')[1])
}

/**
 * Finds the first thing that is wrong with a form:
 *
 *     new Validator().add(name, 'empty', '请输入姓名').add(phone, 'isMobile', '请输入正确的手机号').start()
 */
export class Validator {
  private message: string | undefined

  add(value: string | number, rule: Rule, message: string): this {
    if (this.message === undefined && fails(value, rule)) this.message = message
    return this
  }

  /** Nothing when all is well. */
  start(): string | undefined {
    return this.message
  }
}
