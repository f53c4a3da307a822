import { reactive, ref } from 'vue'
import { globalData } from '@/app/globalData'
import { DOCTOR_HEAD } from '@/app/pictures'
import { markedComment } from '@/components/doctor-sections/markedComment'
import { usePage } from '@/runtime/hooks'
import { doctorConsultApi } from '@/server/endpoints/doctorConsult'
import { videoConsultApi } from '@/server/endpoints/videoConsult'
import { http } from '@/server/http'
import { getMeetPageParams } from '@/server/qrCode'
import { refusal, showRefusal } from '@/server/reply'
import type { DoctorComment, DoctorInfo, DoctorServiceData } from '@/server/types/doctorProfile'

/** Whom the patient sees by video, and what they read about the doctor before. What hasn't come is null. */
interface VideoDoctor {
  /** empty until a scanned code has told it */
  doctorId: string
  info?: DoctorInfo | null
  /** what the doctor offers beside the video */
  services?: DoctorServiceData | null
  comments: DoctorComment[]
  commentCount: number
  /** what the clinic wants to say before the patient buys */
  notice: string
}

/** The clinic's answer when it has a notice. */
const NOTICE = 140005

/** The patient hears why something doesn't come, and the rest of the page stands without it. */
const orNull = <Reply>(request: Promise<Reply>): Promise<Reply | null> =>
  request.catch(error => {
    showRefusal(error)
    return null
  })

/** Asks the clinic for all that stands around the calendar. */
export function useVideoDoctor() {
  const { query } = usePage()
  const shareSource = Number(query.shareSource) || 0
  const doctor = reactive<VideoDoctor>({ doctorId: '', comments: [], commentCount: 0, notice: '' })
  /** The scanned code leads to no doctor. */
  const isLost = ref(false)

  async function load(): Promise<void> {
    isLost.value = false
    const { doctorId = '' } = (query.scene ? await orNull(getMeetPageParams(query.scene)) : query) ?? {}
    isLost.value = !doctorId
    if (!doctorId) return
    doctor.doctorId = doctorId
    void loadInfo(doctorId)
    void loadServices(doctorId)
    void loadComments(doctorId)
    void loadNotice(doctorId)
  }

  async function loadInfo(doctorId: string): Promise<void> {
    const info = await orNull(http.get(doctorConsultApi.getNewDoctorInfo, { doctorId }))
    doctor.info = info && { ...info, doctorHeadUrl: info.doctorHeadUrl || DOCTOR_HEAD }
  }

  async function loadServices(doctorId: string): Promise<void> {
    const asked = { doctorId, act: globalData.act }
    const services = http.get(doctorConsultApi.getDoctorServiceEntryList, asked).then(reply => ({
      ...reply,
      entryServices: reply.entryServices.filter(({ serviceType }) => serviceType !== 'video'),
    }))
    doctor.services = await orNull(services)
  }

  async function loadComments(doctorId: string): Promise<void> {
    const asked = { doctorId, pageNo: 1, pageSize: 3 }
    const reply = await orNull(http.get(doctorConsultApi.getCommentList, asked))
    doctor.comments = reply?.result?.map(markedComment) ?? []
    doctor.commentCount = reply?.totalNum ?? 0
  }

  /** The price itself is the buy sheet's matter. */
  async function loadNotice(doctorId: string): Promise<void> {
    const asked = { showCoupon: true, doctorId, act: globalData.act, shareSource } as const
    try {
      await http.get(videoConsultApi.getVideoOrderBuyInfo, asked)
    } catch (error) {
      const { code, message = '' } = refusal(error)
      if (code === NOTICE) doctor.notice = message
      // Whoever isn't logged in may look around.
      else if (code !== -1) showRefusal(error)
    }
  }

  void load()
  return { doctor, shareSource, isLost, load }
}
