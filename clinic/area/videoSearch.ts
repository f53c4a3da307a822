/*
 * Searches the doctors who have a price for video consultations, and tells whether one given
 * doctor still has it. The groups table drives the search twice: testOf turns it into tests for
 * findDoctors, and the reply turns the same table into the filter menu with the patient's choices
 * marked. The matches are cut to a page first, and cardOf then builds cards for that page alone.
 */
import { videoSearchApi } from '@/server/endpoints/videoSearch'
import type { DropDownGroup, VideoDoctorCard, VideoDoctorQuery } from '@/server/types/videoDoctor'
import { area, refuse, type State } from '../clinic.ts'
import { briefOf, skillOf } from '../doctors/cards.ts'
import { hospitalOf, priceOf, type Doctor } from '../doctors/doctor.ts'
import { conditions, findDoctors, livesIn, pageOf, prices, treats, type Test } from '../doctors/search.ts'
import { pageFor } from '../doctors/words.ts'
import { doctorsOfPatient } from '../people/ownDoctors.ts'
import { widePortraitOf } from '../pictures/addresses.ts'
import { dice } from '../pictures/dice.ts'

/** The label that stands for the patient's own doctors. */
const MINE = '19'

interface Condition {
  id: string
  label: string
  fits: Test
  /** also offered as a label above the list */
  isFast?: boolean
}

interface Group extends Pick<DropDownGroup, 'type' | 'label'> {
  /** where the request names what the patient chose */
  field: 'server' | 'titles' | 'priceTypes' | 'other'
  conditions: Condition[]
}

/**
 * Choices with id 0 are left out, and ids become text because the request's choices are compared
 * as text: 3 becomes '3'.
 */
const numbered = (choices: { id: number; label: string; fits: Test }[]): Condition[] =>
  choices.filter(({ id }) => id).map(choice => ({ ...choice, id: String(choice.id) }))

/** patients before the door */
const waitingFor = ({ doctorId }: Doctor) => Math.max(0, Math.floor(dice(`video ${doctorId}`).between(-4, 4)))

/**
 * type names the group to the client, while field is the key in the request, as in 'title' and
 * 'titles'; testOf and the selected flags both read the request through field.
 */
const groups: Group[] = [
  {
    type: 'server',
    field: 'server',
    label: '服务',
    conditions: [
      { id: '1', label: '立即可看', fits: doctor => doctor.isOnline && !waitingFor(doctor), isFast: true },
      { id: '2', label: '可线下复诊', fits: ({ hours }) => hours.length > 0 },
    ],
  },
  { type: 'title', field: 'titles', label: '医生职称', conditions: numbered(conditions.title) },
  { type: 'priceType', field: 'priceTypes', label: '问诊价格', conditions: numbered(prices('video')) },
  {
    type: 'other',
    field: 'other',
    label: '其他',
    conditions: [
      { id: '10', label: '三甲医院', fits: (doctor, state) => hospitalOf(state, doctor).grade === '三甲' },
      { id: '9', label: '知名中医', fits: ({ honour }) => Boolean(honour) },
    ],
  },
]

/** Of one group, a doctor needs to meet any of the chosen conditions. */
const testOf = ({ field, conditions }: Group, query: VideoDoctorQuery): Test => {
  const chosen = conditions.filter(({ id }) => query[field]?.includes(id))
  // With nothing chosen in the group the test lets everyone through, so an untouched group narrows
  // nothing.
  return (doctor, state) => !chosen.length || chosen.some(({ fits }) => fits(doctor, state))
}

function cardOf(state: State, doctor: Doctor): VideoDoctorCard {
  // waitingFor floors a roll between -4 and 4 and lifts negatives to 0: -2.3 becomes 0, 2.7
  // becomes 2. An online doctor with 2 waiting gets videoStatus 1, with nobody waiting 2; offline
  // leaves it undefined, though the queue length is still sent.
  const waiting = waitingFor(doctor)
  return {
    ...briefOf(state, doctor),
    doctorHeadUrl: widePortraitOf({ ...doctor, role: 'doctor' }),
    doctorLabel: doctor.labels.map(({ labelName }) => labelName),
    skill: skillOf(doctor),
    videoService: { price: priceOf(doctor, 'video') ?? '' },
    videoConsultStateVO: {
      videoStatus: doctor.isOnline ? (waiting ? 1 : 2) : undefined,
      videoQueueLength: waiting,
      responseDuration: doctor.isOnline ? '1小时内可视频' : '6小时内可视频',
    },
  }
}

/** How patients find a doctor who receives them by video. */
export default area(clinic => {
  clinic.get(videoSearchApi.checkVideoSwitch, ({ query, state }) => {
    const doctor = state.doctors[query.doctorId ?? '']
    if (!doctor || priceOf(doctor, 'video') === undefined)
      refuse(140031, '医生已关闭视频问诊，请选择其他医生')
    return true
  })

  clinic.post(videoSearchApi.videoDoctorList, ({ body, state, visitor }) => {
    const isMine = body.fastFilterLabel?.includes(MINE) ?? false
    const mine = doctorsOfPatient(state, visitor)
    // A missing video price means that the doctor does not offer video; comparing with undefined
    // keeps a price of 0 in the list.
    const doctors = findDoctors(state, {
      text: body.query,
      department: body.office,
      tests: [
        doctor => priceOf(doctor, 'video') !== undefined,
        treats(body.disease),
        livesIn(body.area),
        ({ doctorId }) => !isMine || mine.has(doctorId),
        ...groups.map(group => testOf(group, body)),
      ],
    })
    const { result, totalNum, hasNextPage } = pageOf(doctors, body)
    return {
      result: result.map(doctor => cardOf(state, doctor)),
      totalNum,
      hasNext: hasNextPage,
      jump: pageFor(body.query),
      fastFilterLabels: [{ id: MINE, label: '我的医生', ifSelect: isMine }],
      dropDownBox: groups.map(({ type, label, field, conditions }) => ({
        type,
        label,
        component: conditions.map(({ id, label, isFast }) => ({
          type: id,
          label,
          selected: body[field]?.includes(id) ? 1 : 0,
          fastFilterShowAble: isFast ? 1 : 0,
        })),
      })),
    }
  })
})
