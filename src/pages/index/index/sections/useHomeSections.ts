import { reactive } from 'vue'
import { GUIDANCE1_EXPOSURE } from '@/analytics/events'
import { sensorTrack } from '@/analytics/sensor'
import { globalData } from '@/app/globalData'
import { getTicket } from '@/app/ticket'
import { useRecord, type ClinicRecord } from '@/runtime/use/useRecord'
import { doctorsApi } from '@/server/endpoints/doctors'
import { homeApi } from '@/server/endpoints/home'
import { http } from '@/server/http'
import { getPlatformConfig } from '@/server/placement'
import type { CouponBanner, DoctorCountLook, StudioInvitation } from '@/server/types/home'

interface Placements {
  home_doc_num_: DoctorCountLook[]
  famous_doctor_home_page: StudioInvitation[]
}

export type HomeSections = ReturnType<typeof useHomeSections>

/** What the home page shows of the patient's own, and what the clinic sets. It stays when the page comes into view again. */
export function useHomeSections() {
  /** What is one patient's vanishes with the login of another. */
  const personal = { when: 'call', of: () => getTicket() || 'nobody' } as const

  const looks = useRecord(
    () =>
      getPlatformConfig<Placements>({
        '03bd59127ba448c0bc1b6c3c24ead678': 'famous_doctor_home_page',
        e725258c0008402895b1a26d48c9d393: 'home_doc_num_',
      }),
    { when: 'call' },
  )
  const myDoctors = useRecord(async () => {
    const { result } = (await http.post(doctorsApi.mine, { pageNo: 1, pageSize: 50 })) ?? {}
    return result ?? []
  }, personal)
  /** A refresh that was on its way when the patient tapped the guidance doesn't bring it back. */
  let hidden = 0
  const mall = useRecord(async () => {
    const before = hidden
    const latest = await http.get(homeApi.getLatestUnpaidOrder)
    return before === hidden ? latest : { ...latest, unpaidGuidanceOrderInfo: undefined }
  }, personal)
  const offers: ClinicRecord<CouponBanner[]> = useRecord(async () => {
    const { bannerInfoList } =
      (await http.get(homeApi.getBannerConfig, { persionId: globalData._qh_personId })) ?? {}
    return bannerInfoList ?? offers.data ?? []
  }, personal)

  async function loadOffers(): Promise<void> {
    const { showType, doctorId, guidanceId, patientId } = (await mall.load())?.unpaidGuidanceOrderInfo ?? {}
    if (showType === 1) {
      sensorTrack(GUIDANCE1_EXPOSURE, {
        doctor_id: doctorId,
        guidance_id: guidanceId,
        outpatient_id: patientId,
      })
    }
    await offers.load()
  }

  /** At each show. */
  function load(): void {
    void myDoctors.load()
    void loadOffers()
    if (!looks.data) void looks.load()
  }

  /** The patient opens it, and has seen it then. */
  function hideGuidance(): void {
    const { guidanceId = '' } = mall.data?.unpaidGuidanceOrderInfo ?? {}
    http.get(homeApi.clickGuidance, { guidanceId }, { silent: true }).catch(() => undefined)
    hidden++
    mall.data = { ...mall.data, unpaidGuidanceOrderInfo: undefined }
  }

  return reactive({ looks, myDoctors, mall, offers, load, hideGuidance })
}
