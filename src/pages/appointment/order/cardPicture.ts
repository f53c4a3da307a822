/*
 * Works out the size and the shapes of the card from an order and a width, and paints nothing
 * itself. The texts are broken into lines first, because everything below depends on their number:
 * the lines of time place the border, and the border and the rows give the heights of card and
 * picture. The shapes are listed from the grounds over the white card to the words.
 */
import { SERVER_URL } from '@/app/constants'
import { factsOf } from '@/components/registration/facts'
import { breakText, linesOf } from '@/components/registration/pictureLines'
import type { Painting } from '@/runtime/painting'
import type { RegistrationDetail } from '@/server/types/registration'

/**
 * The same x is the margin on both sides: the card is width - 20 wide.
 */
const CARD = { x: 10, y: 134 }
/** the edge of the words */
const LEFT = 26
/**
 * Room for the labels; the values start at 26 + 84 = 110.
 */
const LABEL = 84
const LINE = 36
/** of the pictures above and below the card's ground */
const GROUND = 200

/** The card that a patient shows at the hospital's counter: when, who, where and with whom. */
export function cardPicture(order: RegistrationDetail, width: number): Painting {
  const { baseInfoVO, place } = order
  const { appointmentDutyDate: day, appointmentChineseByDayOfWeek: weekday } = baseInfoVO
  const { patient, hospital, doctor, clinicType } = factsOf(order)
  const right = width - LEFT

  // Missing parts are dropped before joining, so they leave no stray blanks or empty brackets. The
  // 18 and the width are those with which the lines are painted below, and must change together
  // with them.
  const time = breakText(
    `就诊时间：${[day, weekday && `(${weekday})`, baseInfoVO.appointmentDutyTime].filter(Boolean).join(' ')}`,
    18,
    right - LEFT,
  )
  // One line of time puts the border at 159 + 21 + 20 = 200.
  const border = 159 + time.length * 21 + 20
  const lines = linesOf(
    [
      ['就诊人', patient],
      ['就诊机构', hospital],
      ['就诊地址', place],
      ['就诊科室', baseInfoVO.doctorDepartment],
      ['就诊医生', doctor],
      ['门诊类型', clinicType],
      ['预约单号', baseInfoVO.orderId],
    ],
    right - LEFT - LABEL,
  )
  // With the border at 200 and seven lines the card is 200 - 134 + 30 + 252 = 348 high and the
  // picture 134 + 348 + 36 = 518. That leaves 518 - 400 = 118 for the plain colour between the two
  // grounds.
  const cardHeight = border - CARD.y + 30 + lines.length * LINE
  const height = CARD.y + cardHeight + 36

  const text = { size: 16, colour: '#444444' }
  const title = { x: width / 2, colour: '#ffffff', centred: true }
  const ground = (name: string, y: number) => ({
    src: `${SERVER_URL}/static/images/order/${name}.png`,
    ...{ x: 0, y, width, height: GROUND },
  })
  return {
    width,
    height,
    shapes: [
      { fill: '#F87956', x: 0, y: GROUND, width, height: height - 2 * GROUND },
      ground('vc_top', 0),
      ground('vc_bottom', height - GROUND),
      { ...title, text: '就诊卡', y: 35, size: 38, bold: true },
      { ...title, text: '请勿出示给就诊医生外的任何人', y: 90, size: 16 },
      { fill: '#ffffff', ...CARD, width: width - 2 * CARD.x, height: cardHeight, radius: 8 },
      ...time.map((line, at) => ({
        ...text,
        ...{ text: line, x: LEFT, y: 159 + at * 25, size: 18, bold: true, width: right - LEFT },
      })),
      { fill: '#E5E5E5', x: LEFT, y: border, width: right - LEFT, height: 0.5 },
      ...lines.flatMap((line, at) => {
        // With the border at 200 the rows stand at 220, 256, 292 and so on.
        const y = border + 20 + at * LINE
        return [
          { ...text, text: line.label, x: LEFT, y, colour: '#767676' },
          { ...text, text: line.text, x: LEFT + LABEL, y, width: right - LEFT - LABEL },
        ]
      }),
    ],
  }
}
