import { doctorConsultApi } from '@/server/endpoints/doctorConsult'
import { doctorDetailApi } from '@/server/endpoints/doctorDetail'
import { famousDoctorApi } from '@/server/endpoints/famousDoctor'
import { homeSearchApi } from '@/server/endpoints/homeSearch'
import type { DoctorInfo, DoctorServiceEntry, DutyDay, InquiryRecordList } from '@/server/types/doctorProfile'
import { formateDate, ONE_DAY_TIMESTAMP, WEAK_MAP } from '@/utils/time'
import { area, type State } from '../clinic.ts'
import {
  articles,
  comments,
  inquiries,
  inquiryLabels,
  letters,
  notices,
  prescriptions,
  reviewSummary,
  tips,
} from '../doctorContents.ts'
import { cardOf, servicePrice } from '../doctorOnSale.ts'
import { pictureOf, portraitOf } from '../pictures/addresses.ts'
import { specialProfiles, type ProfileSeed } from '../profileSeeds.ts'

declare module '../clinic.ts' {
  interface State {
    /** by doctor; the others have the usual profile */
    profiles: Record<string, ProfileSeed>
    /** the doctors whom an account follows, by its `personId` */
    follows: Record<string, string[]>
  }
}

const introduction =
  '主任医师，教授，硕士生导师，从事中医临床、教学与科研工作三十余年，师从国医大师，擅长运用经方治疗疑难杂症。<br>' +
  '现任中华中医药学会妇科分会委员，发表学术论文四十余篇，主编专著三部。<br>' +
  '<b>行医心得：</b>治病先治人，问诊先倾听。每一张方子，都要对得起患者的信任。<br>' +
  '曾获“群众满意的好医生”“中医药科技进步二等奖”等荣誉。坚持每周出门诊，并为基层医院带教年轻医生，让更多患者在家门口就能看上好中医。'

type Kind = DoctorServiceEntry['serviceType']
const services: Record<
  Exclude<Kind, 'followUp'>,
  [name: string, text: string, unit: string, button: string]
> = {
  charge: ['图文问诊', '图文沟通，48小时内不限次数', '次', '去问诊'],
  chargePhone: ['电话问诊', '与医生一对一通话，说得更清楚', '10分钟', '去预约'],
  video: ['视频问诊', '面对面望诊，如同在诊室', '15分钟', '去预约'],
  appointment: ['预约挂号', '线下门诊，提前锁定号源', '', '去挂号'],
}

function servicesOf(state: State, doctorId: string): DoctorServiceEntry[] {
  return Object.entries(services).map(([key, [serviceName, serviceDescText, virtualText, buttonText]]) => {
    const serviceType = key as keyof typeof services
    const price = serviceType === 'appointment' ? '' : servicePrice(state, doctorId, serviceType)
    const open = price !== undefined
    return {
      serviceType,
      serviceName,
      serviceDescText,
      logo: pictureOf('sign', serviceName),
      labelText: serviceType === 'charge' ? '开药方便' : '',
      buttonText: open ? buttonText : '未开通',
      open,
      disabled: !open,
      servicePrice: String(price ?? ''),
      virtualText,
      appointmentStatusText: '近期有号',
      appendOccupiedText: '暂未开通',
    }
  })
}

const hospital = { organName: '青禾国医馆', organGrade: true, publicOrgan: true, meet: false }
const ownStudio = {
  organName: '陈静怡中医工作室',
  organGrade: false,
  publicOrgan: false,
  meet: true,
  meetId: 'm1',
}
/** by weekday, Sunday first */
const week = [[], [hospital], [], [ownStudio, hospital], [], [hospital], [ownStudio]]

function dutyOf(doctorId: string): DutyDay[] {
  return Array.from({ length: 14 }, (_, at) => {
    const date = new Date(Date.now() + at * ONE_DAY_TIMESTAMP)
    const day = formateDate(date.getTime())
    const weekday = WEAK_MAP[date.getDay()]
    const isFull = date.getDay() === 5
    const organs = week[date.getDay()].map((organ, place) => ({
      ...organ,
      doctorId,
      dutyId: `${day}-${place}`,
      periodStr: place ? '下午' : '上午',
      period: place ? '2' : '1',
      dutyStatus: isFull ? 2 : 1,
      limitType: organ.meet ? 1 : 2,
    }))
    return {
      day,
      dayDateStr: day,
      dayOfWeekStr: at ? weekday : '今',
      dayOfWeekFullStr: `周${weekday}`,
      dayOfMonth: date.getDate(),
      dutyStatus: organs.length ? (isFull ? 2 : 1) : 0,
      organs,
    }
  })
}

interface Paging {
  pageNo?: string
  pageSize?: string
}

function page<Row>(rows: Row[], { pageNo = '1', pageSize = '10' }: Paging) {
  const start = (Number(pageNo) - 1) * Number(pageSize)
  return { result: rows.slice(start, start + Number(pageSize)), totalNum: rows.length }
}

/** The pages on which patients read who a doctor is. */
export default area(clinic => {
  clinic.seed('profiles', () => specialProfiles)
  clinic.seed('follows', () => ({}))
  clinic.seed('placements', () => ({
    '5c0d17b8e6d94b89ad38267ed1d729ed': [
      {
        headImg: pictureOf('evening', '名医工作室'),
        service_rule:
          '1. 工作室由名医领衔，团队成员协助整理病历、跟进用药。\n2. 您的问诊由名医本人审核并给出方案。\n3. 服务结束后 3 天内可免费追问。',
      },
    ],
  }))

  const profileOf = (state: State, doctorId = ''): ProfileSeed => state.profiles[doctorId] ?? {}

  clinic.get(doctorConsultApi.getNewDoctorInfo, ({ query, state, visitor }): DoctorInfo => {
    const { doctorId = '' } = query
    const { headerUrl, ...card } = cardOf(state, doctorId)
    return {
      ...card,
      doctorId,
      doctorHeadUrl: headerUrl,
      departmentName: card.departmentName ?? '',
      organId: 'o1',
      organAllName: card.organName,
      showOrganInfoPage: true,
      photoFacade: 1,
      organRank: { name: '全国中医医院榜第12名', rankType: 2, rankId: '5' },
      doctorLabels: [
        { labelName: '妇科人气榜第3名', rankType: 1, rankKey: 'gynaecology' },
        { labelName: '月经不调疗效榜', rankType: 2, rankKey: 'menses' },
        { labelName: '三十年临床经验', background: 1, icon: 1 },
      ],
      doctorCertificateNo: '110110000012587',
      doctorSkills:
        '月经不调、痛经、多囊卵巢综合征、不孕症、更年期综合征、产后调理，以及失眠、脾胃不和等内科常见病的中医治疗。',
      doctorIntroduction: introduction,
      scoreLabel: '4.9',
      famousDoctor: false,
      selfDoctor: false,
      inGrey: true,
      collected: Boolean(visitor && state.follows[visitor.personId]?.includes(doctorId)),
      hasVideo: false,
      showService: true,
      recentEventContent: [
        '李女士 3分钟前购买了图文问诊',
        '王先生 10分钟前送出了一面锦旗',
        '赵女士 半小时前收到了药方',
      ].map(eventContent => ({
        eventContent,
        patientHeadUrl: portraitOf({ name: eventContent, sex: 'female', age: 35, role: 'patient' }),
      })),
      pennantCount: 23,
      ...profileOf(state, doctorId).info,
    }
  })

  clinic.get(doctorConsultApi.getDoctorServiceEntryList, ({ query, state }) => ({
    entryServices: servicesOf(state, query.doctorId ?? ''),
    showService: true,
    score: '4.9',
    serviceSum: 12_360,
    satisfactionLevel: '98.6%',
    responseTimeLevel: '很快',
    ...profileOf(state, query.doctorId).services,
  }))

  clinic.get(doctorConsultApi.getNewDoctorDutyInfo, ({ query }) => ({
    dutyCalendar: dutyOf(query.doctorId ?? ''),
    showDuty: true,
    crowDoctor: false,
    dutyOrganSize: 2,
  }))

  clinic.get(
    famousDoctorApi.getStudioMembersInfo,
    ({ query, state }) =>
      profileOf(state, query.doctorId).studio ?? { showTeamInfo: false, studioMemberList: [] },
  )

  clinic.post(doctorConsultApi.collectDoctor, ({ account, body, state }) => {
    const others = (state.follows[account.personId] ?? []).filter(id => id !== body.doctorId)
    state.follows[account.personId] = body.target ? [...others, body.doctorId] : others
    return body.target
  })

  const written = <Row>(rows: Row[], state: State, query: Paging & { doctorId?: string }) =>
    page(profileOf(state, query.doctorId).isNew ? [] : rows, query)

  clinic.get(doctorConsultApi.listDoctorNotice, ({ query, state }) => written(notices, state, query))
  clinic.get(doctorConsultApi.getCommentList, ({ query, state }) => written(comments, state, query))
  clinic.get(doctorConsultApi.getNewListDoctorCommentLabels, () => reviewSummary)
  clinic.get(doctorConsultApi.listThankfulLetter, ({ query, state }) => written(letters, state, query))
  clinic.get(doctorConsultApi.getTipHistory, ({ query, state }) => written(tips, state, query))
  clinic.get(doctorConsultApi.getDoctorSecretPrescList, ({ query, state }) =>
    written(prescriptions, state, query),
  )
  clinic.get(doctorConsultApi.doctorHerbActivities, ({ query, state }) => ({
    pharmacyFarmingActivity: profileOf(state, query.doctorId).herbField,
  }))

  clinic.get(doctorConsultApi.listArticlesAndVideos, ({ query }) => {
    // The cursor is the place of the last article that has come.
    const start = Number(query.sortScore ?? 0)
    const end = start + Number(query.pageSize)
    const hasNext = end < articles.length
    return {
      result: articles.slice(start, end),
      sortScore: hasNext ? end : '',
      totalCount: articles.length,
      hasNext,
    }
  })

  clinic.get('/patientApi/v2/doctor/inquiryLabel', () => ({
    inquiryCount: 36,
    labels: inquiryLabels.map(labelName => ({ labelName })),
  }))
  clinic.get('/patientApi/v2/doctor/inquiryList', ({ query, state }): InquiryRecordList => {
    const { doctorName, headerUrl: doctorHeadUrl } = cardOf(state, query.doctorId ?? '')
    return { doctorInfo: { doctorName, doctorHeadUrl }, result: inquiries, pageSize: 10 }
  })
  clinic.post(doctorDetailApi.updateRecommendDoctorMessage, () => true)
  clinic.get(homeSearchApi.getServiceEntryStatus, () => ({ openAppointment: true, openInquiry: true }))
})
