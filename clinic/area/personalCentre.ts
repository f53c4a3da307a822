/*
 * Gathers consultations, medicine, appointments, doctors and records of an account into the lists
 * and counts of its personal pages. Nearly everything is worked out from the shared state on each
 * request, with no copies kept, so a change in another area shows up on the next call. Two
 * selections, of consultations by patient and of paid medicine by account, feed most of the other
 * functions and must agree on what counts. A few handlers also write: they remove medical
 * pictures, store a preference or close the account.
 */
import { personalCentreApi } from '@/server/endpoints/personalCentre'
import type { AppointmentRow, GuidanceGoods, HerbOrderRow, MyDoctor } from '@/server/types/personal'
import { formateDate } from '@/utils/time'
import { pastConsult } from '../chat/pastTalk.ts'
import { area, refuse, type State } from '../clinic.ts'
import { consultNames, type ConsultOrder } from '../consultations/consults.ts'
import { materialOf } from '../consultations/inquiryMaterial.ts'
import { recordOf } from '../consultations/medicalRecords.ts'
import { answersInWords } from '../consultations/questions.ts'
import { couponsOf, isExpired } from '../coupons/coupon.ts'
import { doctorOf, hospitalOf, portrait } from '../doctors/doctor.ts'
import { pageOf } from '../doctors/search.ts'
import type { HerbOrder } from '../herbs/order.ts'
import { boughtOf, parcelsOf, stageOf, trackOf } from '../herbs/parcel.ts'
import type { Account } from '../people/accounts.ts'
import { patientOf, patientRecord, patientsOf } from '../people/patients.ts'
import { registrationRow } from '../registrations/meeting.ts'
import { goodsNamed } from '../shop/goods.ts'
import { guidanceOf } from '../shop/guidance.ts'
import { visitRows } from '../visits/visit.ts'

declare module '../clinic.ts' {
  interface State {
    /** visits in person, by id of the order */
    appointments: Record<string, AppointmentRow & { patientId: string }>
    /** those that were over before the clinic began; nothing goes on from them */
    pastConsults: ConsultOrder[]
    /** persons who want no recommendations */
    unpersonalized: Record<string, boolean>
  }
}

/**
 * Past consultations come first, then the stored orders, and the final reverse puts those added
 * last in front. It reverses the array made by filter, so the state keeps its order. An order
 * without a visit passes the test for cancelled ones, because undefined differs from 'cancelled'.
 */
const consultsOf = (state: State, patientId: string): ConsultOrder[] =>
  [...state.pastConsults, ...Object.values(state.consultOrders)]
    .filter(order => order.patientId === patientId && order.status !== 'unpaid')
    .filter(({ orderId }) => state.visits[orderId]?.stage !== 'cancelled')
    .reverse()

/** Paid orders of medicine, for one patient or for all of an account, from the latest one back. */
const herbOrdersOf = (state: State, account: Account, patientId?: string): HerbOrder[] =>
  Object.values(state.herbOrders)
    .filter(({ paidAt, personId }) => paidAt && personId === account.personId)
    .filter(({ diagnosisIds }) => !patientId || diagnosisIds.some(id => isFor(state, id, patientId)))
    .sort((one, other) => (other.paidAt ?? 0) - (one.paidAt ?? 0))

/**
 * A diagnosis without a prescription belongs to nobody here. herbOrdersOf asks this for each
 * diagnosis of an order, and one match is enough to include the whole order.
 */
const isFor = (state: State, diagnosisId: string, patientId: string) =>
  state.prescriptions[diagnosisId]?.patientId === patientId

/** Whatever isn't on its way yet is still to be sent. */
const deliverStatuses: Partial<Record<string, number>> = { 配送中: 4, 已签收: 5, 退款中: 6, 已退款: 7 }

/** Those of agreed prescriptions, plasters among them. */
const agreedOrdersOf = (state: State, account: Account, patientId?: string): HerbOrder[] =>
  herbOrdersOf(state, account, patientId).filter(({ diagnosisIds }) =>
    diagnosisIds.some(id => state.prescriptions[id]?.agreed),
  )

/**
 * Sums up an order in one row. The money is that of the whole order, whereas doctor, pharmacy and
 * delivery are those of its first parcel, even if there are several. A stage of 已签收 gives
 * deliverStatus 5; a stage missing from the table, or no stage at all, gives 3.
 */
function herbOrderRow(state: State, order: HerbOrder): HerbOrderRow {
  const [parcel] = parcelsOf(state, order)
  const { pharmacy } = boughtOf(state, parcel)
  return {
    orderId: order.orderId,
    secretPrescName: parcel.prescription.agreed && parcel.prescription.disease,
    doctorName: doctorOf(state, parcel.prescription.doctorId).name,
    deliverStatus: deliverStatuses[stageOf(state, parcel) ?? ''] ?? 3,
    paidMoney: order.fee.totalMoney,
    pharmacyName: pharmacy?.pharmacyName,
    herbStates: trackOf(state, parcel, pharmacy?.pharmacyName)[0]?.context,
    paidTime: order.paidAt,
  }
}

/** Registrations, visits in person and consultations by video, the next one first. */
function appointmentsOf(state: State, patientId: string): AppointmentRow[] {
  // Only video consultations have a place among appointments; the other kinds are left out of this
  // list.
  const videos = consultsOf(state, patientId).filter(({ orderType }) => orderType === 'video')
  const registrations = Object.values(state.registrations).filter(
    each => each.patientId === patientId && each.status !== 'unpaid',
  )
  // Four sources with the same row shape. Their order here matters only for equal times, as
  // inOrder sorts them all.
  const rows = [
    ...registrations.map(registration => registrationRow(state, registration)),
    ...visitRows(state, patientId),
    ...videos.map(order => videoRow(state, order)),
    ...Object.values(state.appointments).filter(row => row.patientId === patientId),
  ]
  return inOrder(state, rows)
}

/** What is still to come, from the next one on; then what is over, from the latest one back. */
function inOrder(state: State, rows: AppointmentRow[]): AppointmentRow[] {
  // Any one of three signs is enough: the stage of the visit, the status number or a white
  // background. Rows from videoRow always carry status 9, so for them the background tells that
  // the consultation has ended. A row without a status counts as 0, which isn't in the list, and
  // so as still to come.
  const isOver = ({ orderId, appointmentStatus = 0, statusBackgroundColor }: AppointmentRow) =>
    state.visits[orderId]?.stage === 'over' ||
    [2, 3, 4, 5, 8, 92].includes(appointmentStatus) ||
    statusBackgroundColor === '#FFFFFF'
  // Comparing text works because dates written like 2026-12-18 14:30 sort by time when every part
  // has its leading zeros. Rows without a time come first. The waiting text of a video sorts after
  // the dates, since digits precede Chinese characters.
  const byTime = (one: AppointmentRow, other: AppointmentRow) =>
    (one.appointmentTime ?? '').localeCompare(other.appointmentTime ?? '')
  const sorted = rows.toSorted(byTime)
  // With the 20th and 22nd to come and the 10th and 12th over, the result is 20, 22, 12, 10. Both
  // filters and the reverse work on copies.
  return [...sorted.filter(row => !isOver(row)), ...sorted.filter(isOver).reverse()]
}

/**
 * Gives a video consultation the shape of an appointment. The white background of an ended one is
 * more than looks: inOrder reads it to move the row to the past.
 */
function videoRow(state: State, order: ConsultOrder): AppointmentRow {
  const doctor = doctorOf(state, order.doctorId)
  const { nickName, sexStr, ageStr } = patientRecord(state.patients[order.patientId])
  // Splits a compact time, so 202612181430 becomes 2026-12-18 14:30 below. The first slot skips
  // the whole match. If nothing matches, the empty array leaves year undefined, and the row says
  // that the doctor has yet to confirm a time.
  const [, year, month, day, hour, minute] = order.startTime.match(/(\d{4})(\d\d)(\d\d)(\d\d)(\d\d)/) ?? []
  const hasEnded = order.status === 'ended'
  return {
    orderId: order.orderId,
    doctorId: order.doctorId,
    patientId: order.patientId,
    appointmentStatus: 9,
    appointmentTime: year ? `${year}-${month}-${day} ${hour}:${minute}` : '等待医生确认时间',
    appointmentStatusDesc: hasEnded ? '已完成' : '视频问诊',
    statusBackgroundColor: hasEnded ? '#FFFFFF' : '#E9F6F1',
    doctorName: doctor.name,
    doctorTitle: doctor.title,
    patientName: nickName,
    patientSex: sexStr,
    ageStr,
  }
}

/**
 * Lists the doctors an account has consulted or bought medicine from, each once, with a count for
 * both. Consultations are collected patient by patient, medicine for the whole account.
 */
function doctorsOf(state: State, account: Account): MyDoctor[] {
  const orders = patientsOf(state, account).flatMap(({ patientId }) => consultsOf(state, patientId))
  // An order of medicine counts for the doctor of its first diagnosis only, so one with
  // prescriptions from two doctors isn't counted twice.
  const medicine = herbOrdersOf(state, account).map(
    ({ diagnosisIds }) => state.prescriptions[diagnosisIds[0]].doctorId,
  )
  // A Set keeps the order of first appearance: doctors from consultations lead, and those known
  // only through medicine follow.
  const ids = new Set([...orders.map(({ doctorId }) => doctorId), ...medicine])
  return [...ids].map(id => {
    const doctor = doctorOf(state, id)
    return {
      doctorId: id,
      doctorHeadUrl: portrait(doctor),
      doctorName: doctor.name,
      doctorTitle: doctor.title,
      doctorDepartment: doctor.fields[0],
      hospitalName: hospitalOf(state, doctor).name,
      inquiryNum: orders.filter(({ doctorId }) => doctorId === id).length,
      herbNum: medicine.filter(doctorId => doctorId === id).length,
    }
  })
}

/** Goods of the mall on a doctor's sheet. */
function advised(name: string, more: Partial<GuidanceGoods>): GuidanceGoods {
  const { id, image } = goodsNamed(name)
  // The given fields are spread last, so they can replace the defaults, orderStatus included.
  return { commodityId: id, commodityName: name, commodityPicUrl: image, orderStatus: 0, ...more }
}

/** What an account has at the clinic, gathered from all areas. */
export default area(clinic => {
  clinic.seed('appointments', () => ({}))
  clinic.seed('pastConsults', () => [pastConsult()])
  clinic.seed('unpersonalized', () => ({}))
  // The names passed to advised are looked up among the shop's goods, so renaming goods there
  // means changing them here too.
  clinic.seed('guidanceOrders', () => ({
    g1: {
      guidanceId: 'g1',
      doctorId: 'd1',
      patientId: 'p1001',
      doctorName: '陈静怡',
      orderTime: '2026-12-18',
      label: '未购买',
      patientName: '林淑芬',
      patientSex: '女',
      patientAge: '64岁',
      orderStatus: '0',
      list: [
        advised('酸枣仁百合茶', { commodityNo: 1, commodityCount: 2, onSale: 1 }),
        advised('艾草足浴包', { commodityNo: 2, commodityCount: 1, onSale: 0 }),
      ],
    },
  }))

  clinic.get(personalCentreApi.getUserCenterInfo, ({ account, state }) => {
    const patients = patientsOf(state, account)
    // Each patient's appointments arrive already ordered, but joined together they aren't, hence
    // the second ordering. The first row is then the next appointment of anyone in the account, or
    // the latest past one when nothing is to come.
    const appointments = inOrder(
      state,
      patients.flatMap(({ patientId }) => appointmentsOf(state, patientId)),
    )
    // Sorted from the latest payment back, so the two shown on the page are the most recent, while
    // the number covers all.
    const orders = herbOrdersOf(state, account)
    return {
      personId: account.personId,
      phoneNumber: account.phoneNumber,
      doctorNum: doctorsOf(state, account).length,
      appointmentNum: appointments.length,
      herbOrderNum: orders.length,
      myCasesNum: patients.flatMap(({ patientId }) => consultsOf(state, patientId)).length,
      patientNum: patients.length,
      couponNum: couponsOf(state, account).filter(coupon => !coupon.used && !isExpired(coupon)).length,
      appointmentInfo: appointments[0],
      herbOrderList: orders.slice(0, 2).map(order => herbOrderRow(state, order)),
      guidanceOrderInfoVO: guidanceOf(state, account)[0],
    }
  })

  clinic.get(personalCentreApi.getMyDoctorList, ({ account, state }) => doctorsOf(state, account))

  clinic.get(personalCentreApi.getAppointmentInfoList, ({ account, query, state }) => {
    const { patientId } = patientOf(state, account, query.patientId)
    const rows = appointmentsOf(state, patientId)
    const { result } = pageOf(rows, { pageNo: query.pageNum, pageSize: query.pageSize })
    // The total is taken from all rows, not from the page, so the app can tell whether more
    // follow.
    return { totalCount: rows.length, appointmentInfoList: result }
  })

  clinic.get(personalCentreApi.patientHerbOrders, ({ account, query, state }) => {
    const { patientId } = patientOf(state, account, query.patientId)
    const orders = herbOrdersOf(state, account, patientId)
    return { orderDetailList: orders.map(order => herbOrderRow(state, order)) }
  })
  // An absent patientId gives the orders of every patient. One that is present can only narrow the
  // list, as herbOrdersOf keeps to orders of this account in either case.
  clinic.get(personalCentreApi.secretPrescOrders, ({ account, query, state }) =>
    agreedOrdersOf(state, account, query.patientId).map(order => herbOrderRow(state, order)),
  )
  clinic.get(personalCentreApi.secretSanFuPrescOrders, ({ account, query, state }) => {
    // Whoever bought last comes first.
    const [newest] = agreedOrdersOf(state, account)
    // The patient asked for wins, then the one of the newest order's first diagnosis, then the
    // account's first. The choice is returned with the list, so the app knows whose orders it got.
    const patientId =
      query.patientId ||
      state.prescriptions[newest?.diagnosisIds[0]]?.patientId ||
      patientsOf(state, account)[0]?.patientId
    const orders = agreedOrdersOf(state, account, patientId)
    return { orderDetailList: orders.map(order => herbOrderRow(state, order)), patientId }
  })

  clinic.get(personalCentreApi.getHistoryMedicals, ({ account, query, state }) => {
    const { patientId } = patientOf(state, account, query.patientId)
    // Every record is built before the page is cut, so the work grows with the whole history
    // rather than with the page size.
    const records = consultsOf(state, patientId).map(order => recordOf(state, order))
    const { result } = pageOf(records, { pageNo: query.pageNum, pageSize: query.pageSize })
    return { totalNum: records.length, recordList: result }
  })

  clinic.get(personalCentreApi.getMedicalCasePage, ({ account, query, state }) => {
    const { patientId } = patientOf(state, account, query.patientId)
    // isTheirs has three cases: false hides the record, true gives status 0, and a record not yet
    // answered for stays visible with status 1.
    const found = Object.entries(state.foundRecords)
      .filter(([, record]) => record.patientId === patientId && record.isTheirs !== false)
      .map(([id, { imgUrl: url, isTheirs }]) => ({ id, url, status: isTheirs ? 0 : 1 }))
    const own = Object.values(state.medicalPictures).filter(picture => picture.patientId === patientId)
    // Found records come before the patient's own pictures, which have status 0 throughout.
    return { entityPrescImages: [...found, ...own.map(({ id, url }) => ({ id, url, status: 0 }))] }
  })
  clinic.post(personalCentreApi.deleteMedical, ({ account, body, state }) => {
    const { prescPictureId: id } = body
    // An id may belong to either store, and the patient's own pictures are tried first.
    const picture = state.medicalPictures[id] ?? state.foundRecords[id]
    // Called for its check alone, as the result is dropped. It has to stay ahead of the deletions,
    // so that a refusal leaves both stores untouched.
    patientOf(state, account, picture?.patientId)
    // Deleting a key that isn't there does nothing, so there is no need to know which store held
    // the picture.
    delete state.medicalPictures[id]
    delete state.foundRecords[id]
  })

  clinic.get(personalCentreApi.inquiryDetail, async ({ account, query, state }) => {
    // The snapshot's id goes before the order's, and an empty one falls through to the next.
    const inquiry = state.inquiries[query.snapshotId || query.orderId || ''] ?? refuse(40010, '问诊单不存在')
    patientOf(state, account, inquiry.patientId)
    return {
      ...(await materialOf(state, inquiry)),
      questions: answersInWords(inquiry),
      createTime: formateDate(state.consultOrders[inquiry.orderId]?.createdAt, 'm'),
    }
  })

  clinic.get(personalCentreApi.getOrderList, ({ account, query, state }) =>
    pageOf(guidanceOf(state, account), query),
  )

  // Only refusals are stored, so a visitor who isn't signed in, or who never changed the setting,
  // gets true.
  clinic.get(personalCentreApi.getSettings, ({ visitor, state }) => ({
    enablePersonalizedRecommend: !visitor || !state.unpersonalized[visitor.personId],
  }))
  clinic.post(personalCentreApi.updateSettings, ({ account, body, state }) => {
    // Negated on the way in, just as getSettings negates it on the way out.
    state.unpersonalized[account.personId] = !body.enablePersonalizedRecommend
  })

  /** An account goes once everything that was paid is over. */
  clinic.post(personalCentreApi.deleteUser, ({ account, header, state }) => {
    const patients = patientsOf(state, account)
    const open = patients.flatMap(({ patientId }) => consultsOf(state, patientId))
    // Reasons are collected from consultations, registrations and visits before anything is
    // refused, so the person learns of all obstacles at once.
    const reasons = open
      .filter(({ status }) => status === 'paid')
      .map(
        ({ doctorId, orderType }) =>
          `与${doctorOf(state, doctorId).name}医生的${consultNames[orderType]}尚未结束`,
      )
    const registered = Object.values(state.registrations)
      .filter(({ personId, status }) => personId === account.personId && status === 'waiting')
      .map(({ day, doctorId }) => `${day}在${doctorOf(state, doctorId).name}医生处的挂号尚未就诊`)
    // Visits without a treatment yield an empty array, which flatMap drops; only treatments that
    // are waiting or confirmed hold up the closing.
    const treated = Object.values(state.visits)
      .filter(
        ({ personId, stage }) => personId === account.personId && ['waiting', 'confirmed'].includes(stage),
      )
      .flatMap(({ doctorId, treatment }) =>
        treatment ? `${doctorOf(state, doctorId).name}医生处的${treatment.serviceName}尚未完成` : [],
      )
    reasons.push(...registered, ...treated)
    // Everything below deletes, so this check must come first. refuse has to end the request here,
    // or the account would go in spite of the reasons.
    if (reasons.length) refuse(160030, '账号暂时无法注销', reasons)
    for (const { patientId } of patients) delete state.patients[patientId]
    // The ticket leads to the account's name, so it is read before the ticket itself is deleted.
    const name = state.tickets[header('ticket')]
    delete state.accounts[name]
    delete state.tickets[header('ticket')]
    return true
  })
})
