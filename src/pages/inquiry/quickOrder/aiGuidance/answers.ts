/*
 * Says for each step with a written answer what the field keeps and why an answer is turned down.
 * Steps map to rules in one table, where several steps share the name or symptom rule, and
 * `answerRule` looks them up. `fault` expects text that has been through `clean`, so it tests
 * little beyond emptiness, size and the identity number.
 */
import { certificateNumber, digits, halfWidth } from '@/components/form/typed'
import { STEPFROM } from '@/server/types/aiGuidance'
import { isIDCard } from '@/utils/idCard'

/** How the patient writes an answer. */
export interface AnswerRule {
  placeholder: string
  /** what the field keeps of the text */
  clean: (text: string) => string
  /** why the clinic doesn't get it */
  fault: (text: string) => string | undefined
  isNumber?: boolean
}

/**
 * The keycap alternative comes first so that its digit goes too: '1️⃣' vanishes whole, while the
 * digits of '38.5' stay.
 */
const pictographs =
  /[\d*#]\uFE0F?\u20E3|\p{Extended_Pictographic}|\p{Emoji_Modifier}|\p{Regional_Indicator}|[\u200D\uFE0F]/gu
/**
 * Digits are in the set, but the middle dot '·' isn't, so '阿依·古丽' keeps it.
 */
const marks = /[&|\\*^%$.(){},?:!~_#\-@"'（）？…—《》“”〈〉『』【】•、「」￣︶▽↑←↓→+/\d;<=]/g

const withoutPictographs = (text: string) => text.replace(pictographs, '')

const name: AnswerRule = {
  placeholder: '姓名不能超过6个字',
  // Cutting comes last, so removed signs and outer spaces don't use up the six places.
  clean: text => withoutPictographs(text).replace(marks, '').trim().slice(0, 6),
  fault: text => (text ? undefined : '请输入姓名'),
}

const symptom: AnswerRule = {
  placeholder: '请输入您的症状,70字以内',
  clean: withoutPictographs,
  // `length` counts UTF-16 units, so a rare character outside the basic plane counts as two.
  fault: text =>
    !text ? '请输入症状' : text.length > 70 ? `请写在70字以内，现在有${text.length}字` : undefined,
}

const rules: Partial<Record<number, AnswerRule>> = {
  [STEPFROM.NAME]: name,
  [STEPFROM.NAME_REPEAT]: name,
  [STEPFROM.STEP_NEW_PATIENT]: name,
  [STEPFROM.SYMPTOM]: symptom,
  [STEPFROM.STEP_NEW_SYMPTOM]: symptom,
  [STEPFROM.AGE_YEAR]: {
    placeholder: '请输入您的年龄',
    clean: digits(3),
    // Emptiness has to be tested first: `Number('')` is 0 and would pass. 120 itself is allowed.
    fault: text => (!text ? '请输入年龄' : Number(text) > 120 ? '输入的年龄不能大于120岁' : undefined),
    isNumber: true,
  },
  [STEPFROM.AGE_MONTH]: {
    placeholder: '请输入月份',
    clean: digits(2),
    fault: text => (!text ? '请输入月份' : Number(text) > 12 ? '输入的月份不能大于12个月' : undefined),
    isNumber: true,
  },
  [STEPFROM.STEP_ID_CARD]: {
    placeholder: '请输入您的身份证号',
    clean: certificateNumber,
    fault: text => (!text ? '请输入身份证号' : isIDCard(text) ? undefined : '请输入正确的身份证号'),
  },
  [STEPFROM.STEP_INSURANCE_NO]: {
    placeholder: '请输入您的保单号',
    // `halfWidth` runs before the filter, which drops everything but ASCII letters, digits and
    // hyphens: 'PA-88 0123' becomes 'PA-880123'.
    clean: text =>
      halfWidth(text)
        .replace(/[^A-Za-z\d-]/g, '')
        .slice(0, 70),
    fault: text => (text ? undefined : '请输入保单号'),
  },
}

/** How the question of a step is answered; nothing where the patient chooses, pays or waits. */
export const answerRule = (step: number): AnswerRule | undefined => rules[step]
