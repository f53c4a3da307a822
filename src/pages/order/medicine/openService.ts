/*
 * Opens the customer service chat with a summary of the prescription, built from a card that the
 * caller has already begun to fetch. It waits for the card, then asks whether the patient is still
 * here, and stops quietly if not.
 */
import { getQingheKeServiceUrl, sobotUrl } from '@/app/customerService'
import { globalData } from '@/app/globalData'
import { openWebPage } from '@/app/webPages'
import type { HerbServiceCard } from '@/server/types/buyHerb'
import { sentence } from '@/utils/text'

/** The customer service's chat, which already knows the prescription that the patient asks about. */
export async function openService(
  diagnosisId: string,
  asked: Promise<HerbServiceCard | undefined>,
  isHere: () => Promise<boolean>,
): Promise<void> {
  const card = (await asked) ?? {}
  if (!(await isHere())) return
  // JSON.stringify drops undefined fields, so on iOS 客服平台 is absent, as are the names when no card
  // came.
  const about = {
    处方患者: card.patientName,
    患者信息: [card.patientSex, card.patientAge].filter(Boolean).join(' '),
    医生姓名: card.doctorName,
    顾问姓名: card.consultantName,
    是否支付: card.herbPaid ? '已支付' : '未支付',
    咨询类型: card.zhichiCardType,
    药方ID: diagnosisId,
    客服平台: globalData.isIos ? undefined : getQingheKeServiceUrl(`opsys/waitHerb?orderId=${diagnosisId}`),
  }
  await openWebPage(
    sobotUrl(card.personId, {
      source: 10,
      params: JSON.stringify(about),
      card_url: '暂无',
      card_title: sentence`${card.doctorName}医生的${card.zhichiCardType}`,
      card_picture: card.zhichiPictureUrl,
    }),
  )
}
