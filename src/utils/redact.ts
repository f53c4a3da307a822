const hidden = '***'

const credentials =
  'ticket signSecret sign signKey signature authorization identityToken idToken userSig password encryptedData iv access'
const messageCodes = 'captcha smsCode verifyCode'
const certificates = 'idCard idCardNumber identity insuranceNumber'
const person = 'phone phoneNumber mobile telephone encryptedIdCard'
const medicalTexts =
  'conditionReport disease illness symptom chiefComplaint diagnosis sickDiagnose anamnesis allergyHistory ' +
  'allergicHistory patientAllergy patientSickHistory historySick historyAllergy'
const chatTexts = 'msgDesc msgText msgPayload clientMeta clientMetaNew questionDesc'

const plain = (name: string) => name.toLowerCase().replace(/[-_]/g, '')
const names = [credentials, messageCodes, certificates, person, medicalTexts, chatTexts].join(' ').split(' ')
const secrets = new Set(names.map(plain))
const typedSecrets = new Set(`${messageCodes} ${certificates}`.split(' ').map(plain))

/** Whether a field of a form holds the number of a certificate or a code that was sent to the phone. */
export const isTypedSecret = (name: string): boolean => typedSecrets.has(plain(name))

function isSecret(name: string, value: unknown): boolean {
  // A reply's code is a number; a text is a code that lets somebody in.
  if (name === 'code') return typeof value === 'string'
  return secrets.has(plain(name)) || name.startsWith('cloud-ticket-')
}

/** "ticket=…" in an address, also in one that was encoded into another, and that into a third */
const secretPair = new RegExp(
  `((?:^|[?&#;\\s]|%(?:25)*(?:3F|26))(?:code|${names.join('|')})(?:=|%(?:25)*3D))(?:(?!%(?:25)*2[36])[^&#\\s])+`,
  'gi',
)
/** A mobile number, or an identity number, which holds a birth date. Longer numbers are left alone. */
const personalNumber =
  /(^|\W|%(?:25)*[\dA-F]{2})(?:1[3-9]\d{9}|[1-9]\d{5}(?:19|20)\d\d(?:0[1-9]|1[0-2])(?:0[1-9]|[12]\d|3[01])\d{3}[\dX])(?!\w)/gi

function redactText(text: string): string {
  if (/^\s*[[{]/.test(text)) {
    try {
      return JSON.stringify(redact(JSON.parse(text)))
    } catch {
      // It only looks like JSON.
    }
  }
  // Most texts of a long reply hold neither.
  if (!/=|3D|\d{11}/i.test(text)) return text
  return text.replace(secretPair, `$1${hidden}`).replace(personalNumber, `$1${hidden}`)
}

/**
 * A copy for logs and tracking: without tickets, signatures, codes, identity and phone numbers and medical texts, at any
 * depth, also in JSON text and addresses.
 */
export function redact(text: string): string
export function redact(record: Record<string, unknown>): Record<string, unknown>
export function redact(data: unknown): unknown
export function redact(data: unknown): unknown {
  if (typeof data === 'string') return redactText(data)
  if (typeof data === 'number') return redactText(String(data)) === String(data) ? data : hidden
  if (Array.isArray(data)) return data.map(item => redact(item))
  if (data instanceof Error) return redactText(String(data))
  if (typeof data !== 'object' || data === null) return data
  return Object.fromEntries(
    Object.entries(data)
      .filter(([name, value]) => !isSecret(name, value))
      .map(([name, value]) => [name, redact(value)]),
  )
}
