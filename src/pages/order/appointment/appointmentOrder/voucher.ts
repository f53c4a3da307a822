/*
 * Collects the facts of a registration as pairs of label and text, and lays them out as a drawing.
 * `voucherPicture` takes its lines from `voucherFacts`, so the page and the picture can't differ
 * in what they say.
 */
import { factsOf } from '@/components/registration/facts'
import { feeOf } from '@/components/registration/offer'
import { customMeasureText, linesOf, type Fact } from '@/components/registration/pictureLines'
import type { Painting } from '@/runtime/painting'
import type { RegistrationDetail } from '@/server/types/registration'
import { visitTime } from './visitTime'

/** What the voucher of a registration says, on the page and on the picture. */
export function voucherFacts(order: RegistrationDetail): Fact[] {
  const { baseInfoVO, realConsultFee: consultFee } = order
  const { patient, hospital, doctor, clinicType, address } = factsOf(order)
  // `feeOf` reads the fee as `consultFee`, so the real one is passed under that name, over any
  // that the order has.
  const { shown: fee } = feeOf({ ...order, consultFee })
  const facts: Fact[] = [
    ['就诊患者', patient],
    ['就诊时间', visitTime(order)],
    ['就诊机构', hospital],
    ['就诊科室', baseInfoVO.doctorDepartment],
    ['就诊地点', order.place],
    ['就诊医生', doctor],
    ['门诊类型', clinicType],
    ['挂号费用', fee === undefined ? '' : `${fee}元`],
    ['医院地址', address],
    ['预约单号', baseInfoVO.orderId],
  ]
  // Facts without text lose their label too; a fee of 0 stays, as '0元' is text.
  return facts.filter(([, text]) => text)
}

const LEFT = 16
/**
 * Where the texts begin: every label has four characters, so measuring one of them does for all.
 */
const LABEL = 30 + customMeasureText('就诊患者')
const LINE = 31

/** A plain sheet to show at the clinic; `screen` is the width of the phone's. */
export function voucherPicture(order: RegistrationDetail, screen: number): Painting {
  const width = screen - 20
  // Lines are broken to the same width that the text shapes get below; the two must change
  // together.
  const lines = linesOf(voucherFacts(order), width - LABEL - LEFT)
  const text = { size: 16, colour: '#444444' }
  return {
    width,
    height: 75 + lines.length * LINE,
    shapes: [
      { ...text, text: '就诊凭证', x: width / 2, y: 22, size: 20, centred: true },
      ...lines.flatMap((line, at) => {
        // Three lines stand at 57, 88 and 119, on a sheet 168 high.
        const y = 57 + at * LINE
        return [
          { ...text, text: line.label, x: LEFT, y, colour: '#767676' },
          { ...text, text: line.text, x: LABEL, y, width: width - LABEL - LEFT },
        ]
      }),
    ],
  }
}
