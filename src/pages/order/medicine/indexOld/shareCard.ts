/*
 * Builds the card for passing a prescription on: a fresh share key is sent to the server, and the
 * same key then goes into the page address on the card. The server's reply supplies the picture.
 */
import { pageAddress } from '@/runtime/address'
import type { ShareCard } from '@/runtime/pages'
import { singlePurchaseApi } from '@/server/endpoints/singlePurchase'
import { http } from '@/server/http'
import type { BuyHerbBaseInfo } from '@/server/types/singlePurchase'
import { useLaunchStore } from '@/store/launch'
import { md5 } from '@/utils/md5'
import { sentence } from '@/utils/text'

/** The card by which somebody else can buy the prescription. */
export async function shareCard(
  diagnosisId: string,
  { doctorId, doctorName, patientName }: BuyHerbBaseInfo,
): Promise<ShareCard | undefined> {
  const timestamp = Date.now()
  // The time is part of the hash, so sharing one prescription again at another moment gives
  // another key.
  const shareKey = md5(`${diagnosisId}${timestamp}`)
  const asked = { shareKey, timestamp, diagnosisId }
  // A failed request ends as undefined, so the caller gets no card instead of an error.
  const reply = await http.post(singlePurchaseApi.shareDiagnosis, asked).catch(() => undefined)
  return (
    reply && {
      title: sentence`${doctorName}医生为${patientName}开具了处方` || '医生开具了处方',
      desc: '分享了医生给您，点此查看',
      path: pageAddress('pages/order/medicine/index', {
        diagnosisId,
        doctorId,
        shareKey,
        sct: useLaunchStore().sct,
      }),
      imageUrl: reply.shareImageUrl,
    }
  )
}
