import { computed, ref, shallowReactive } from 'vue'
import { countHit } from '@/analytics/clicks'
import { getCloudOrganId } from '@/app/edition'
import { globalData } from '@/app/globalData'
import { DOCTOR_HEAD } from '@/app/pictures'
import { doctorGlimpses, type DoctorGlimpse } from '@/components/doctor-card/doctorGlimpses'
import { markedComment } from '@/components/doctor-sections/markedComment'
import { usePage } from '@/runtime/hooks'
import { afterPaint } from '@/runtime/idle'
import { usePagedList, type PagedList } from '@/runtime/use/usePagedList'
import { useRecord } from '@/runtime/use/useRecord'
import { useWaitNote } from '@/runtime/use/useWaitNote'
import { doctorProfilesApi } from '@/server/endpoints/doctorProfiles'
import { pennantsApi } from '@/server/endpoints/pennants'
import { reviewsApi } from '@/server/endpoints/reviews'
import { http } from '@/server/http'
import { listPage } from '@/server/listPage'
import { getInquiryLabel } from '@/server/inquiryRecords'
import { getPlatformConfig } from '@/server/placement'
import type {
  AgreedPrescription,
  DoctorArticle,
  DoctorComment,
  DoctorDuty,
  DoctorInfo,
  DoctorServiceData,
  DoctorTip,
  HerbFieldActivity,
  InquirySummary,
  ThankfulLetter,
} from '@/server/types/doctorProfile'
import type { StudioMembers } from '@/server/types/studio'
import { fetchUserConfig } from '@/server/userConfig'
import { useTrackStore } from '@/store/track'
import { plainText } from '@/utils/text'
import { askDoctor } from './ahead'

/** How the clinic furnishes the profiles of famous doctors' studios. */
export interface StudioPlacement {
  videoLogo?: string
  headImg?: string
  service_rule?: string
}

interface Placements {
  famous_doctor_detail_page: StudioPlacement[]
  backgrounds: { doctorId: string; bgUrl: string }[]
}

const placements: Record<string, keyof Placements> = {
  '5c0d17b8e6d94b89ad38267ed1d729ed': 'famous_doctor_detail_page',
  '1670badc502747949cda13d45ed036ee': 'backgrounds',
}

/** What is known of a doctor so far. A part is missing until it has come. */
export interface Profile {
  readonly doctorId: string
  /** in whose name the page was opened, from a chat for example */
  readonly patientId: string
  /** a partner clinic's edition of the app shows less */
  readonly isCloudDoctor: boolean
  /** what the tapped card showed */
  readonly glimpse?: DoctorGlimpse
  readonly info?: DoctorInfo
  readonly studioMembers?: StudioMembers
  studioPlacement?: StudioPlacement
  /** a picture that the clinic chose for the head of this doctor's page */
  background?: string
  readonly services?: DoctorServiceData
  readonly duty?: DoctorDuty
  inquiries?: InquirySummary
  herbField?: HerbFieldActivity
  /** the latest one, without markup */
  notice: string
  /** the first ones, and how many there are */
  comments: DoctorComment[]
  commentCount: number
  /** the latest pennants, the oldest of them first */
  tips: DoctorTip[]
  prescriptions: AgreedPrescription[]
  prescriptionCount: number
  /** the clinic doesn't offer this patient to send pennants */
  buyTipGrey: boolean
  readonly letters: PagedList<ThankfulLetter>
  readonly articles: PagedList<DoctorArticle>
}

export type ProfileSource = ReturnType<typeof useProfile>

/** Some ways to the profile name themselves, others are named by the page before. */
const ownEntries = ['indexDoctorList', 'doctorList']

/** Asks the clinic for all that the profile shows. A part that doesn't come keeps nothing else away. */
export function useProfile() {
  const page = usePage('pages/doctorDetail/newDoctorDetail')
  const { query } = page
  const { doctorId, patientId = '', entryType = '', trackEntryType = '', newLastPath = '' } = query

  /** Asked for anew at each show, and when the patient follows the doctor. */
  const doctor = useRecord(fetchDoctor, { when: 'call' })
  const services = useRecord(
    () => http.get(doctorProfilesApi.getDoctorServiceEntryList, { doctorId, act: globalData.act }),
    { when: 'call' },
  )
  /** when and where the doctor can be seen */
  const duty = useRecord(() => http.get(doctorProfilesApi.getNewDoctorDutyInfo, { doctorId }), {
    when: 'call',
  })

  const noteWait = useWaitNote()

  const profile: Profile = shallowReactive({
    doctorId,
    patientId,
    isCloudDoctor: Boolean(getCloudOrganId()),
    glimpse: doctorGlimpses.of(doctorId),
    get info() {
      return doctor.data?.info
    },
    get studioMembers() {
      return doctor.data?.studioMembers
    },
    get services() {
      return services.data
    },
    get duty() {
      return duty.data
    },
    notice: '',
    comments: [],
    commentCount: 0,
    tips: [],
    prescriptions: [],
    prescriptionCount: 0,
    buyTipGrey: false,
    letters: usePagedList({ load: loadLetters }),
    articles: usePagedList({ load: loadArticles }),
  })

  /** all that stands on the page at first is there: it may scroll without a jump */
  const isLoaded = ref(false)
  const isFailed = computed(() => doctor.failed && !doctor.data)

  async function loadLetters(pageNo: number, pageSize: number) {
    const request = { doctorId, pageNo, pageSize, commentId: '' }
    return listPage(http.get(doctorProfilesApi.listThankfulLetter, request))
  }

  async function loadArticles(_page: number, pageSize: number, cursor: string | number = '') {
    const request = { doctorId, pageSize, sortScore: cursor }
    const reply = (await http.get(doctorProfilesApi.listArticlesAndVideos, request)) ?? {}
    const { result = [], totalCount, sortScore } = reply
    if (result.length) countHit('doctorDetailPageHealthShow')
    // Without a cursor, the next page would be the first once more.
    return {
      rows: result,
      total: totalCount,
      cursor: sortScore,
      hasNext: reply.hasNext && Boolean(sortScore),
    }
  }

  /** Takes what a request brings, if there is any. */
  async function take<Reply>(request: Promise<Reply>, keep: (reply: Reply) => void): Promise<void> {
    try {
      const reply = await request
      if (reply != null) keep(reply)
    } catch (reason) {
      // The patient has heard already why a request failed; a fault of the app's own must not be lost.
      if (reason instanceof Error) reportError(reason)
    }
  }

  /** What stays as it is while the page is open. */
  function loadLasting(): void {
    void take(getPlatformConfig<Placements>(placements), config => {
      profile.studioPlacement = config.famous_doctor_detail_page?.[0]
      profile.background = config.backgrounds?.find(item => item.doctorId === doctorId)?.bgUrl
    })
    void services.load()
    void duty.load()
    void take(getInquiryLabel({ doctorId }), inquiries => {
      profile.inquiries = inquiries
    })
  }

  async function fetchDoctor() {
    const entry = ownEntries.includes(trackEntryType) ? trackEntryType : newLastPath
    if (entry) useTrackStore().doctorDetail = entry
    const info = await askDoctor(page)
    if (profile.isCloudDoctor) info.showOrganInfoPage = false
    info.doctorHeadUrl ||= DOCTOR_HEAD
    doctorGlimpses.keep(doctorId, info)
    const studioMembers = info.famousDoctor
      ? await http.get(doctorProfilesApi.getStudioMembersInfo, { doctorId }).catch(() => undefined)
      : undefined
    return { info, studioMembers }
  }

  /** Whoever has turned back meanwhile needs nothing more. */
  const isLeft = () => page.phase === 'gone'

  /** Asks for all that may have changed, each time the page comes into view. */
  async function refresh(): Promise<void> {
    const isNew = !profile.info
    // Whom the patient sees already needs no note.
    const answer = profile.glimpse ? doctor.load() : noteWait(doctor.load())
    await afterPaint()
    if (isLeft()) return
    if (isNew) loadLasting()
    void take(fetchUserConfig(), ({ buyTipGrey = false }) => {
      profile.buyTipGrey = buyTipGrey
    })
    void take(
      http.get(doctorProfilesApi.doctorHerbActivities, { doctorId }),
      ({ pharmacyFarmingActivity }) => {
        profile.herbField = pharmacyFarmingActivity
      },
    )

    await answer
    if (isLeft() || !profile.info || doctor.failed) return
    if (profile.info.showService) await loadContents()
    else if (query.refferer === 'free') countHit('wechatBDoctorDetailPageNoService')
    isLoaded.value = true
  }

  /** Only doctors who offer services here have any. */
  async function loadContents(): Promise<void> {
    void take(
      http.get(doctorProfilesApi.getDoctorSecretPrescList, { doctorId }),
      ({ result = [], totalNum = 0 }) => {
        profile.prescriptions = result.slice(0, 5)
        profile.prescriptionCount = totalNum
        if (result.length) countHit('doctorDetailPagePrescriptionInfoShow')
      },
    )
    const notices = { doctorId, pageNo: 1, pageSize: 1, type: 0, entryType }
    await Promise.all([
      take(http.get(doctorProfilesApi.listDoctorNotice, notices), ({ result = [] }) => {
        profile.notice = plainText(result[0]?.content)
      }),
      profile.letters.loadMore(),
      take(http.get(pennantsApi.getTipHistory, { doctorId }), ({ result = [] }) => {
        profile.tips = result.slice(0, 5).reverse()
      }),
      profile.comments.length || loadComments(),
      profile.articles.rows.length || profile.articles.loadMore(),
    ])
  }

  function loadComments(): Promise<void> {
    const request = { labelName: '', doctorId, pageNo: 1, pageSize: 3, entryType }
    return take(http.get(reviewsApi.getCommentList, request), ({ result = [], totalNum = 0 }) => {
      profile.commentCount = totalNum
      profile.comments = result.map(markedComment)
    })
  }

  return { profile, doctor, services, isLoaded, isFailed, refresh }
}
