/*
 * Picks the name and the advice text for a drug form by the prescription's type. The decoction and
 * external texts are built before the switch, since custom granules choose between them by
 * useMethod; the other forms compose theirs in their own case. Figures pass through advice, so a
 * missing one shortens the text.
 */
import type { DiagnosisDetail } from '@/server/types/herbOrder'
import { sentence } from '@/utils/text'

interface DoseText {
  /** how the form is called in the advice */
  form: string
  /** how to take it */
  text: string
  /** The general advice fits it. */
  isGeneral: boolean
}

/** What the doctor has given no figure for is left out. */
function advice(title: string, ...figures: string[]): string {
  // Empty figures drop out, and when none remains the title goes too: '蜜丸用量' with '', '每丸9克' and
  // '' gives 【蜜丸用量】每丸9克。
  const given = figures.filter(Boolean)
  return given.length ? `【${title}】${given.join('，')}。` : ''
}

/** How a drug form is taken, in the doctor's figures. */
export function doseText(detail: DiagnosisDetail): DoseText {
  const { prescType, useMethod, makingMethod, specialUse, desc = {} } = detail
  const { totalNum, dailyNum, times, gramNum } = desc

  const decoction = {
    form: '',
    text: advice(
      '汤剂用量',
      sentence`共${totalNum}剂`,
      specialUse ? sentence`共服${dailyNum}日` : sentence`1日${dailyNum}剂`,
      specialUse ? sentence`每日分${times}次服用` : sentence`1剂分 ${times}次服用`,
    ),
    isGeneral: false,
  }
  // A times of 0 or '' reaches sentence as undefined here, while the decoction passes it on as it
  // is.
  const external = {
    form: '',
    text: advice(
      '用药说明',
      sentence`共${totalNum}剂`,
      specialUse ? sentence`共用${dailyNum}日 ` : sentence`1日${dailyNum}剂 `,
      specialUse ? sentence`每日分${times || undefined}次使用` : sentence`每剂分${times || undefined}次使用`,
    ),
    isGeneral: true,
  }
  const eachTime = sentence`每次${gramNum}克`
  const general = (form = '', text = '') => ({ form, text, isGeneral: true })

  switch (prescType) {
    case 'herbPresc':
      return decoction
    case 'externalPresc':
      return external
    case 'customGranulePresc':
      // Another useMethod, or none, leaves both form and text empty.
      return useMethod === 'orally' ? decoction : useMethod === 'external' ? external : general()
    case 'littleHoneyPresc':
      // The water advice stands outside advice(), so it remains even when no figure is given.
      return general('小蜜丸', `${advice('小蜜丸用量', sentence`每日${dailyNum}次`, eachTime)}温开水送服。`)
    case 'honeyedPresc': {
      const figures = [sentence`每日${dailyNum}丸`, sentence`每丸${gramNum}克`, sentence`分${times}次服用`]
      return general('蜜丸', `${advice('蜜丸用量', ...figures)}温开水送服。`)
    }
    case 'waterPresc':
      return general('水丸', `${advice('水丸用量', sentence`每天${dailyNum}次`, eachTime)}温开水送服。`)
    case 'concentratedPresc':
      return general('浓缩丸')
    case 'powderPresc':
      return { form: '粉剂', text: '', isGeneral: makingMethod !== 'SpicePackage' }
    case 'herbalPastePresc':
      return general('膏方', advice('服药说明', sentence`1日${dailyNum}次`, eachTime))
    case 'tcmppPresc':
      return { form: '', text: '', isGeneral: false }
    default:
      return general()
  }
}
