import { ref, watch } from 'vue'
import { globalData } from '@/app/globalData'
import { DOCTOR_HEAD } from '@/app/pictures'
import { markedComment } from '@/components/doctor-sections/markedComment'
import { usePage } from '@/runtime/hooks'
import { useRecord } from '@/runtime/use/useRecord'
import { consultOrdersApi } from '@/server/endpoints/consultOrders'
import { doctorProfilesApi } from '@/server/endpoints/doctorProfiles'
import { reviewsApi } from '@/server/endpoints/reviews'
import { http } from '@/server/http'
import { listPage } from '@/server/listPage'
import { scannedQuery } from '@/server/qrCode'
import { LOGGED_OUT, refusal, showRefusal } from '@/server/reply'

/** Whom the patient sees by video, and what they read about the doctor before. */
export function useVideoDoctor() {
  const { query } = usePage('pages/doctorDetail/buyVideoService')
  const shareSource = Number(query.shareSource) || 0

  /** The address names the doctor, or a scanned code does; some codes lead to none. */
  const id = useRecord(async () => {
    const { doctorId } = await scannedQuery(query)
    return doctorId || undefined
  })
  const of = () => id.data

  const info = useRecord(
    async doctorId => {
      const reply = await http.get(doctorProfilesApi.getNewDoctorInfo, { doctorId })
      return { ...reply, doctorHeadUrl: reply.doctorHeadUrl || DOCTOR_HEAD }
    },
    { of },
  )

  /** what the doctor offers beside the video */
  const services = useRecord(
    async doctorId => {
      const asked = { doctorId, act: globalData.act }
      const reply = await http.get(doctorProfilesApi.getDoctorServiceEntryList, asked)
      const entryServices = reply.entryServices?.filter(({ serviceType }) => serviceType !== 'video')
      return { ...reply, entryServices }
    },
    { of },
  )

  const comments = useRecord(
    async doctorId => {
      const asked = { doctorId, pageNo: 1, pageSize: 3 }
      const { rows, total = 0 } = await listPage(http.get(reviewsApi.getCommentList, asked))
      return { rows: rows.map(markedComment), total }
    },
    { of },
  )

  /** what the clinic wants to say before the patient buys */
  const notice = ref('')
  watch(of, async doctorId => {
    if (!doctorId) return
    const asked = { showCoupon: true, doctorId, act: globalData.act, shareSource } as const
    try {
      // The price itself is the buy sheet's matter.
      await http.get(consultOrdersApi.getVideoOrderBuyInfo, asked)
    } catch (error) {
      const { name, code, message = '' } = refusal(error, consultOrdersApi.getVideoOrderBuyInfo)
      if (name === 'NOTICE') notice.value = message
      // Whoever isn't logged in may look around.
      else if (code !== LOGGED_OUT) showRefusal(error)
    }
  })

  return { id, info, services, comments, notice, shareSource }
}
