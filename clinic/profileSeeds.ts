/*
 * Holds the ways in which a doctor's profile can differ from the usual one, by name. Each seed
 * lists just the fields that change, and the pieces for the famous doctor, the film and the studio
 * are shared between seeds. The pictures' addresses are made once, when the module loads.
 */
import type { DoctorInfo, DoctorServiceData, HerbFieldActivity } from '@/server/types/doctorProfile'
import type { StudioMembers } from '@/server/types/studio'
import { introductionFilm } from './area/films.ts'
import { figureOf, pictureOf, portraitOf } from './pictures/addresses.ts'

/** How a doctor's profile differs from the usual one. */
export interface ProfileSeed {
  info?: Partial<DoctorInfo>
  services?: Partial<DoctorServiceData>
  studio?: StudioMembers
  herbField?: HerbFieldActivity
  /** Nobody has written anything about or for the doctor yet. */
  isNew?: boolean
}

/**
 * Whether a member can be reached online follows from the id: those without one are shown as
 * offline.
 */
const member = (name: string, sex: 'female' | 'male', age: number, memberTitle: string, memberId = '') => ({
  name,
  memberTitle,
  memberId,
  memberOrgan: '青禾国医馆',
  onlineDoctor: Boolean(memberId),
  headUrl: portraitOf({ name, sex, age, role: 'doctor' }),
})

/**
 * Two seeds hold this same object, so a change made to it in place would show in both.
 */
const studio: StudioMembers = {
  showTeamInfo: true,
  studioMemberList: [
    member('顾明远', 'male', 52, '主任医师', '1001'),
    member('沈若兰', 'female', 44, '副主任医师', '1002'),
    member('周子恒', 'male', 38, '主治医师', '1003'),
    member('韩雨桐', 'female', 31, '医师'),
    member('罗嘉木', 'male', 35, '主治医师'),
  ],
}

const master: Partial<DoctorInfo> = {
  famousDoctor: true,
  famousDoctorImgUrl: figureOf({ name: '陈静怡', sex: 'female', age: 46, role: 'doctor' }),
}
/**
 * Shares no field with the famous doctor's piece, so the order in which studioFilm spreads the two
 * doesn't matter. The seed "film" adds autoOpen on top.
 */
const film: Partial<DoctorInfo> = {
  hasVideo: true,
  videoUrl: introductionFilm,
  videoCoverUrl: pictureOf('cover', '医生介绍', 750, 422),
}

/** One doctor for each way in which a profile can look. */
export const specialProfiles: Record<string, ProfileSeed> = {
  studio: { info: master, studio },
  studioFilm: { info: { ...master, ...film }, studio },
  film: { info: { ...film, autoOpen: true } },
  golden: {
    info: {
      goldenJJDoctor: true,
      doctorLabels: [
        { labelName: '2024年度全国百强名医', rankType: 3, labelId: '31' },
        { labelName: '妇科好医生', rankType: 12, labelId: '12' },
      ],
    },
  },
  own: { info: { selfDoctor: true, status: 2 } },
  silent: {
    info: { showService: false, doctorCertificateNo: '' },
    services: { showService: false, entryServices: [] },
  },
  coupon: {
    info: { paste202209TickAmount: 200 },
    herbField: {
      showArea: true,
      activityId: '7',
      pictureURL: pictureOf('banner', '道地药材种植基地'),
      descriptipn: '陈医生在云南认领了一片当归田，从播种到入药，每一步都看得见。',
    },
  },
  new: {
    info: { pennantCount: 0, inGrey: false, doctorLabels: [], recentEventContent: [] },
    services: { serviceSum: 0, score: 0, satisfactionLevel: '暂无', responseTimeLevel: '暂无' },
    isNew: true,
  },
}
