/*
 * Answers what the pages about a doctor ask for: the profile, services, duty, studio team,
 * notices, letters, articles and patients' inquiries. Most handlers find the doctor with doctorOf
 * and reshape what the helpers for doctors return. The two profile answers share infoOf, which
 * knows nothing of who is looking; whether the visitor follows the doctor is added from
 * state.follows, the list that collectDoctor changes.
 */
import { doctorProfilesApi } from '@/server/endpoints/doctorProfiles'
import type {
  DoctorInfo,
  DoctorServiceEntry,
  HerbFieldActivity,
  ServiceTab,
} from '@/server/types/doctorProfile'
import { md5 } from '@/utils/md5'
import { questionOffers } from '../chat/followUps.ts'
import { area, refuse, type State } from '../clinic.ts'
import { canRegister, replySpeedOf, satisfactionOf, showsConsultations, skillOf } from '../doctors/cards.ts'
import {
  canConsult,
  doctorOf,
  hospitalOf,
  hospitalRank,
  offersServices,
  portrait,
  priceOf,
  type Doctor,
} from '../doctors/doctor.ts'
import { dutyOf } from '../doctors/dutyDays.ts'
import { introductionFilm } from '../doctors/films.ts'
import { placesOf } from '../doctors/officeHours.ts'
import { inquiriesOf, lettersOf, recentEventsOf } from '../doctors/patientVoices.ts'
import { pennantsOf } from '../doctors/pennants.ts'
import { pageOf } from '../doctors/search.ts'
import { serviceEntriesOf } from '../doctors/serviceEntries.ts'
import { articlesOf, certificateOf, introductionOf, noticesOf, prescriptionsOf } from '../doctors/writings.ts'
import { figureOf, pictureOf } from '../pictures/addresses.ts'

declare module '../clinic.ts' {
  interface State {
    /** the doctors whom an account follows, by its `personId` */
    follows: Record<string, string[]>
  }
}

/**
 * The price is read from questionOffers, so this entry follows any change of the offer for a
 * single question.
 */
const question = (): DoctorServiceEntry => ({
  serviceType: 'followUp',
  serviceName: '提问',
  serviceDescText: '简单的问题，不必问诊',
  logo: pictureOf('sign', '提问'),
  buttonText: '去提问',
  open: true,
  disabled: false,
  servicePrice: String(questionOffers.singleFollowUp.price),
  virtualText: '次',
})

/**
 * The tab wants two of the entry's values under other names; the original fields stay in as well.
 */
const tabOf = (service: DoctorServiceEntry): ServiceTab => ({
  ...service,
  entryTitle: service.serviceName,
  appointmentStatus: service.appointmentStatusText,
})

/**
 * The key descriptipn is spelled the way HerbFieldActivity declares it; correcting it here alone
 * would not compile.
 */
const herbField = ({ name }: Doctor): HerbFieldActivity => ({
  showArea: true,
  activityId: '7',
  pictureURL: pictureOf('banner', '道地药材种植基地'),
  descriptipn: `${name}医生在云南认领了一片当归田，从播种到入药，每一步都看得见。`,
})

/**
 * The type leaves out collected, because it depends on the visitor, so a caller who promises a
 * full DoctorInfo has to add it.
 */
function infoOf(state: State, doctor: Doctor): Omit<DoctorInfo, 'collected'> {
  const hospital = hospitalOf(state, doctor)
  const rank = hospitalRank(hospital)
  // Optional facts turn into an empty text, 0 or undefined, depending on the field: a doctor
  // without a score gets an empty label, and a score of 5 reads 5.0. Any film sets hasVideo, but
  // only the value 'plays' starts it by itself.
  return {
    doctorId: doctor.doctorId,
    doctorName: doctor.name,
    doctorHeadUrl: portrait(doctor),
    doctorTitle: doctor.title,
    departmentName: doctor.fields[0],
    organId: hospital.organId,
    organName: hospital.name,
    organAllName: hospital.name,
    showOrganInfoPage: true,
    photoFacade: hospital.grade === '三甲' ? 1 : 0,
    organRank: rank ? { name: rank, rankType: 3, rankId: 'hospitals' } : undefined,
    doctorLabels: doctor.labels,
    doctorCertificateNo: offersServices(doctor) ? certificateOf(doctor) : '',
    doctorSkills: skillOf(doctor),
    doctorIntroduction: introductionOf(state, doctor),
    scoreLabel: doctor.score ? doctor.score.toFixed(1) : '',
    famousDoctor: Boolean(doctor.studio),
    famousDoctorImgUrl: doctor.studio && figureOf({ ...doctor, role: 'doctor' }),
    selfDoctor: Boolean(doctor.isOwn),
    status: 2,
    inGrey: showsConsultations(doctor),
    hasVideo: Boolean(doctor.film),
    videoUrl: doctor.film && introductionFilm,
    videoCoverUrl: doctor.film && pictureOf('cover', '医生介绍', 750, 422),
    autoOpen: doctor.film === 'plays',
    goldenJJDoctor: Boolean(doctor.golden),
    showService: offersServices(doctor),
    paste202209TickAmount: doctor.pasteCoupon ?? 0,
    recentEventContent: recentEventsOf(doctor),
    pennantCount: pennantsOf(state, doctor).length,
  }
}

/** The pages on which patients read who a doctor is. */
export default area(clinic => {
  // The doctor followed last stands first, the order that collectDoctor keeps.
  clinic.seed('follows', () => ({ 10001: ['studio', 'd42'] }))
  clinic.seed('placements', () => ({
    '5c0d17b8e6d94b89ad38267ed1d729ed': [
      {
        headImg: pictureOf('evening', '名医工作室'),
        service_rule:
          '1. 工作室由名医领衔，团队成员协助整理病历、跟进用药。\n2. 您的问诊由名医本人审核并给出方案。\n3. 服务结束后 3 天内可免费追问。',
      },
    ],
  }))

  clinic.get(doctorProfilesApi.getNewDoctorInfo, ({ query, state, visitor }) => {
    const doctor = doctorOf(state, query.doctorId)
    // This page is open to visitors without an account; they follow nobody, so collected is false
    // for them.
    const followed = state.follows[visitor?.personId ?? ''] ?? []
    return { ...infoOf(state, doctor), collected: followed.includes(doctor.doctorId) }
  })

  clinic.get(doctorProfilesApi.getCommonDoctorInfo, ({ query, state }) => {
    const doctor = doctorOf(state, query.doctorId)
    const { labels, diseases } = doctor
    // Here labels are plain names and skills stop at six, while doctorLabels from infoOf keeps the
    // full objects.
    return {
      ...infoOf(state, doctor),
      doctorLabel: labels.map(({ labelName }) => labelName),
      skills: diseases.slice(0, 6),
    }
  })

  clinic.get(doctorProfilesApi.getV2ServiceEntryStatus, ({ query, state }) => ({
    entryServices: serviceEntriesOf(state, doctorOf(state, query.doctorId)).map(tabOf),
  }))

  clinic.get(doctorProfilesApi.getDoctorServiceEntryList, ({ query, state }) => {
    const doctor = doctorOf(state, query.doctorId)
    // Asking a question is added after the doctor's own services, and only if the doctor can be
    // consulted.
    return {
      entryServices: [...serviceEntriesOf(state, doctor), ...(canConsult(doctor) ? [question()] : [])],
      showService: offersServices(doctor),
      score: doctor.score ? doctor.score.toFixed(1) : '',
      serviceSum: doctor.served,
      satisfactionLevel: satisfactionOf(doctor),
      responseTimeLevel: replySpeedOf(doctor),
    }
  })

  clinic.get(doctorProfilesApi.getNewDoctorDutyInfo, ({ query, state }) => {
    const doctor = doctorOf(state, query.doctorId)
    const places = placesOf(state, doctor)
    // The number of places drives both showDuty and dutyOrganSize, so a doctor with no place to
    // show has 0 and no duty section.
    return {
      dutyCalendar: dutyOf(state, doctor),
      showDuty: places.length > 0,
      crowDoctor: !hospitalOf(state, doctor).isPartner,
      dutyOrganSize: places.length,
    }
  })

  clinic.get(doctorProfilesApi.getServiceEntryStatus, ({ query, state }) => {
    const doctor = doctorOf(state, query.doctorId)
    const isOpen = canConsult(doctor)
    // Prices are compared with undefined, not tested for truth, because a volunteer's price of 0
    // still means that the service is open.
    return {
      openAppointment: canRegister(state, doctor),
      openInquiry: isOpen,
      openCharge: priceOf(doctor, 'charge') !== undefined,
      openChargePhone: priceOf(doctor, 'chargePhone') !== undefined,
      openQuestion: isOpen,
    }
  })

  clinic.get(doctorProfilesApi.getStudioMembersInfo, ({ query, state }) => {
    // A doctor without a studio gets an empty team, which also turns showTeamInfo off.
    const { studio = [] } = doctorOf(state, query.doctorId)
    const team = studio.map(doctorId => doctorOf(state, doctorId))
    return {
      showTeamInfo: team.length > 0,
      studioMemberList: team.map(member => ({
        memberId: member.doctorId,
        name: member.name,
        memberTitle: member.title,
        memberOrgan: hospitalOf(state, member).name,
        headUrl: portrait(member),
        onlineDoctor: offersServices(member),
      })),
    }
  })

  clinic.post(doctorProfilesApi.collectDoctor, ({ account, body, state }) => {
    // The doctor is removed first in either case, so following twice leaves no duplicate. From
    // ['studio', 'd42'], following d42 again gives ['d42', 'studio'], and unfollowing it gives
    // ['studio'].
    const others = (state.follows[account.personId] ?? []).filter(id => id !== body.doctorId)
    state.follows[account.personId] = body.target ? [body.doctorId, ...others] : others
    return body.target
  })

  clinic.get(doctorProfilesApi.listDoctorNotice, ({ query, state }) =>
    pageOf(noticesOf(state, doctorOf(state, query.doctorId)), query),
  )
  // The notice is sought among those of the given doctor, so the id of another doctor's notice is
  // refused like a deleted one.
  clinic.get(
    doctorProfilesApi.getNoticeDetail,
    ({ query, state }) =>
      noticesOf(state, doctorOf(state, query.doctorId)).find(({ id }) => id === query.noticeId) ??
      refuse(40010, '该公告已删除'),
  )
  clinic.get(doctorProfilesApi.listThankfulLetter, ({ query, state }) =>
    pageOf(lettersOf(doctorOf(state, query.doctorId)), query),
  )
  clinic.get(doctorProfilesApi.getDoctorSecretPrescList, ({ query, state }) =>
    pageOf(prescriptionsOf(doctorOf(state, query.doctorId)), query),
  )
  clinic.get(doctorProfilesApi.doctorHerbActivities, ({ query, state }) => {
    const doctor = doctorOf(state, query.doctorId)
    // The herb field is shown for doctors with a paste coupon; an amount of 0 counts as having
    // none.
    return { pharmacyFarmingActivity: doctor.pasteCoupon ? herbField(doctor) : undefined }
  })

  clinic.get(doctorProfilesApi.listArticlesAndVideos, ({ query, state }) => {
    const articles = articlesOf(doctorOf(state, query.doctorId))
    // The cursor is the place of the last article that has come.
    const start = Number(query.sortScore ?? 0)
    // With 25 articles and pages of 10, the cursors are 10 and 20; the third page ends at 30, past
    // the last article, so hasNext is false and the cursor empty. pageSize must be given, since
    // without it the end is not a number and the page comes out empty.
    const end = start + Number(query.pageSize)
    const hasNext = end < articles.length
    return {
      result: articles.slice(start, end),
      sortScore: hasNext ? end : '',
      totalCount: articles.length,
      hasNext,
    }
  })

  clinic.get(doctorProfilesApi.label, ({ query, state }) => {
    const doctor = doctorOf(state, query.doctorId)
    const inquiries = inquiriesOf(doctor)
    const counts = new Map<string, number>()
    // Each inquiry adds one to its disease, so the counts add up to inquiryCount. The Map keeps
    // the order in which diseases first appear, and so do the labels.
    for (const { disease } of inquiries) counts.set(disease, (counts.get(disease) ?? 0) + 1)
    const labels = [...counts].map(([labelName, labelCount]) => ({ labelName, labelCount }))
    return { inquiryCount: inquiries.length, labels }
  })
  clinic.get(doctorProfilesApi.list, ({ query, state }) => {
    const { doctorId, queryType, label, from = '', sign } = query
    // The client has to build the same text: the setting, the doctor's id, an underscore and the
    // cursor. A sign therefore holds for one doctor and one cursor, and each further page needs
    // its own.
    const expected = md5(`${clinic.settings.VITE_RECORD_LIST_TEXT}${doctorId}_${from}`)
    // The short top list needs no sign; every other queryType does.
    if (queryType !== 'top' && sign !== expected) refuse(403, '签名校验失败')
    const doctor = doctorOf(state, doctorId)
    const inquiries = inquiriesOf(doctor).filter(({ disease }) => !label || disease === label)
    // The page starts after the item named by from. If that isn't found, -1 + 1 gives 0 and the
    // list starts at the top. The search runs on the filtered list, so a cursor from another label
    // may start over as well.
    const start = inquiries.findIndex(({ itemId }) => itemId === from) + 1
    const pageSize = queryType === 'top' ? 3 : 10
    return {
      doctorInfo: { doctorName: doctor.name, doctorHeadUrl: portrait(doctor) },
      result: inquiries.slice(start, start + pageSize),
      pageSize,
    }
  })

  // This answers true and stores nothing, so no other answer here changes after it.
  clinic.post(doctorProfilesApi.updateRecommendDoctorMessage, () => true)
})
