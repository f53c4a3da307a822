import type { DiagnosisDetail } from '@/server/types/herbOrder'

interface DoseText {
  /** how the form is called in the advice */
  form: string
  /** how to take it */
  text: string
  /** The general advice fits it. */
  isGeneral: boolean
}

/** How a drug form is taken, in the doctor's figures. */
export function doseText(detail: DiagnosisDetail): DoseText {
  const { prescType, useMethod, makingMethod, specialUse, desc = {} } = detail
  const { totalNum, dailyNum, times, gramNum } = desc

  const decoction = {
    form: '',
    text: specialUse
      ? `【汤剂用量】共${totalNum}剂，共服${dailyNum}日，每日分${times}次服用。`
      : `【汤剂用量】共${totalNum}剂，1日${dailyNum}剂，1剂分 ${times}次服用。`,
    isGeneral: false,
  }
  const external = {
    form: '',
    text: specialUse
      ? `【用药说明】共${totalNum}剂，共用${dailyNum}日 ${times ? `，每日分${times}次使用` : ''}。`
      : `【用药说明】共${totalNum}剂，1日${dailyNum}剂 ${times ? `，每剂分${times}次使用` : ''}。`,
    isGeneral: true,
  }
  const general = (form = '', text = '') => ({ form, text, isGeneral: true })

  switch (prescType) {
    case 'herbPresc':
      return decoction
    case 'externalPresc':
      return external
    case 'customGranulePresc':
      return useMethod === 'orally' ? decoction : useMethod === 'external' ? external : general()
    case 'littleHoneyPresc':
      return general('小蜜丸', `【小蜜丸用量】每日${dailyNum}次，每次${gramNum}克。温开水送服。`)
    case 'honeyedPresc': {
      const portions = times === undefined ? '' : `，分${times}次服用`
      return general('蜜丸', `【蜜丸用量】每日${dailyNum}丸，每丸${gramNum}克${portions}。温开水送服。`)
    }
    case 'waterPresc':
      return general('水丸', `【水丸用量】每天${dailyNum}次，每次${gramNum}克。温开水送服。`)
    case 'concentratedPresc':
      return general('浓缩丸')
    case 'powderPresc':
      return { form: '粉剂', text: '', isGeneral: makingMethod !== 'SpicePackage' }
    case 'herbalPastePresc':
      return general('膏方', `【服药说明】1日${dailyNum}次，每次${gramNum}克。`)
    case 'tcmppPresc':
      return { form: '', text: '', isGeneral: false }
    default:
      return general()
  }
}
