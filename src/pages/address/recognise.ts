import type { RegionData } from '@/app/regions/regions'
import { findRegion } from './findRegion'

/** Who receives a delivery and where, as far as a pasted text says so. */
export interface Receiver {
  userName: string
  userPhone: string
  /** street and house */
  detail: string
  /** of province, city and district, as far as they are named */
  codes: string[]
}

const namesPerson = /(?:收货人|收件人|联系人|姓名)\s*[:：]\s*([^\s,，;；]+)/
const labels =
  /(收货人|收件人|联系人|姓名|手机号码?|电话号码|联系电话|手机|电话|所在地区|地区|(详细|收货|收件)?地址|门牌号|邮政编码|邮编)\s*[:：]?/g
const phone =
  /(^|\D)(?:(?:\+|00)?(?:86|852|853|886)[\s-]?)?(1[3-9]\d[\s-]?\d{4}[\s-]?\d{4}|09\d{8}|[4-9]\d{3}[\s-]?\d{4}|6[68]\d{5})(?!\d)/
/** Blanks part a text, but not the words of a foreign name. */
const piece = /(?:[a-z]\s(?=[a-z])|[^\s,，;；:：。])+/gi

/** They stand where the phone number and the region were. */
const PHONE = '\0'
const REGION = '\x01'

const person = /^(\p{Script=Han}{2,4}|\p{Script=Han}+·\p{Script=Han}+|[a-z]+( [a-z]+)*)$/iu
const endsAsPlace = /[路街道巷弄号室楼栋幢座层村镇乡县市园区苑城厦院店]$/
/** A name right behind the house: 文三路138号王小明 */
const behindHouse = /[号室楼栋幢座层](\p{Script=Han}{2,3})$/u

const isPerson = (text = '') => person.test(text) && !endsAsPlace.test(text)

/** Takes the name out of the pieces of a text. It mostly stands beside the phone number. */
function takeName(pieces: string[]): string {
  const at = pieces.indexOf(PHONE)
  const likely = [at - 1, at + 1, 0, pieces.length - 1].find(place => isPerson(pieces[place]))
  if (likely !== undefined) return pieces.splice(likely, 1)[0].replace(/收$/, '')

  const before = pieces[at - 1] ?? ''
  const name = behindHouse.exec(before)?.[1] ?? ''
  if (name) pieces[at - 1] = before.slice(0, -name.length)
  return name
}

/** What stands behind the region, or else whatever sounds like a street or a house. */
function detailOf(pieces: string[]): string {
  const at = pieces.indexOf(REGION)
  const words = pieces.filter(piece => piece !== PHONE && !/^\d{6}$/.test(piece))
  const behind = at < 0 ? [] : words.slice(words.indexOf(REGION) + 1)
  const streets = words.filter(piece => piece !== REGION && /[路街道巷弄号楼村镇区]/.test(piece))
  return (behind.length ? behind : streets).join(' ')
}

/** Reads what people copy from a chat or another shop: name, phone number and address in any order. */
export function recognise(copied: string, data: RegionData): Receiver {
  const pasted = copied.replace(/[０-９]+/g, digits => digits.normalize('NFKC'))
  const labelled = namesPerson.exec(pasted)?.[1]
  const userPhone = phone.exec(pasted)?.[2].replace(/\D/g, '') ?? ''
  const text = pasted.replace(namesPerson, '\n').replace(phone, `$1\n${PHONE}\n`).replace(labels, '\n')

  const region = findRegion(data, text)
  const rest = region ? `${text.slice(0, region.start)}\n${REGION}\n${text.slice(region.end)}` : text
  const pieces = rest.match(piece) ?? []
  const userName = labelled ?? takeName(pieces)
  const detail = detailOf(pieces)
  return {
    // Words that nothing else explains are no name.
    userName: labelled || userPhone || region || detail ? userName : '',
    userPhone,
    detail,
    codes: region?.regions.map(({ value }) => value) ?? [],
  }
}
