/** What fields keep of the text that is typed into them. Chinese keyboards also write "１３８" and "Ｘ". */
export const halfWidth = (text: string): string => text.normalize('NFKC').trim()

export const digits =
  (most: number) =>
  (text: string): string =>
    halfWidth(text).replace(/\D/g, '').slice(0, most)

export const certificateNumber = (text: string): string =>
  halfWidth(text)
    .replace(/[^A-Za-z\d]/g, '')
    .slice(0, 18)

/** A number that was pasted, or filled in by the phone, may begin with that of the country. */
export const mobileNumber = (text: string): string => digits(11)(halfWidth(text).replace(/^(\+|00)86/, ''))

export const passportNumber = (text: string): string =>
  halfWidth(text)
    .replace(/[\s\u4e00-\u9fa5]/g, '')
    .slice(0, 9)
