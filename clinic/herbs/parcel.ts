import { codesOf } from '@/server/endpoint'
import { addressesApi } from '@/server/endpoints/addresses'
import type { BatchProposal, HerbOrderInfo, OneParcel, TrackEntry } from '@/server/types/herbOrder'
import { formateDate, ONE_DAY_TIMESTAMP, ONE_MIN_TIMESTAMP } from '@/utils/time'
import { refuse, type State } from '../clinic.ts'
import type { Account } from '../people/accounts.ts'
import { paidOrder, parcelId, type HerbOrder } from './order.ts'
import { belongsTo, prescriptionOf, type Prescription } from './prescription.ts'
import { priceOf } from './price.ts'

const { TOO_LATE } = codesOf(addressesApi.changeHerbOrderAddress)

/** The way of paid medicine, step by step. */
const steps = ['已支付', '已审方', '已接单', '已包装', '配送中', '已签收'] as const
export type Stage = (typeof steps)[number] | '退款中' | '已退款'

interface ParcelFacts {
  /** where it stands, when the clock doesn't say so */
  stage?: Stage
  /** The patient has asked for speed. */
  urged?: boolean
  /** doses of each batch, once the order is divided */
  batches?: number[]
  /** The clinic has proposed to divide it. */
  proposed?: boolean
  /** paid by the insurance of Kunming */
  insured?: boolean
}

declare module '../clinic.ts' {
  interface State {
    /** what is special about the medicine of a paid prescription, by the number of its order */
    // @force a parcel is at another step, from 已支付 to 已签收: {"herbParcels": {"60002": {"stage": "配送中"}}}
    herbParcels: Record<string, ParcelFacts>
    /** minutes that each step of an order takes */
    // @force parcels, invoices and photographed prescriptions move on faster: {"herbPace": {"minutes": 0.1}}
    herbPace: { minutes: number }
  }
}

/** The medicine of one prescription. Prescriptions that were paid together are made and sent one by one. */
export interface Parcel {
  herbOrderId: string
  order: HerbOrder & { paidAt: number }
  prescription: Prescription
  facts: ParcelFacts
}

/** What was paid together. */
export const parcelsOf = (state: State, order: HerbOrder): Parcel[] => {
  const { paidAt = order.createdAt } = order
  return order.diagnosisIds.map((id, index) => ({
    herbOrderId: parcelId(order, index),
    order: { ...order, paidAt },
    prescription: prescriptionOf(state, id),
    facts: (state.herbParcels[parcelId(order, index)] ??= {}),
  }))
}

/** One of those that the account has paid, or that are for its patients. */
export function parcelOf(state: State, account: Account, id: unknown): Parcel {
  const herbOrderId = paidOrder(state, String(id))?.orderId ?? id
  const order = Object.values(state.herbOrders).find(
    order => order.paidAt && order.diagnosisIds.some((_, index) => parcelId(order, index) === herbOrderId),
  )
  const parcel = order && parcelsOf(state, order).find(parcel => parcel.herbOrderId === herbOrderId)
  const isOwn =
    parcel && (parcel.order.personId === account.personId || belongsTo(state, account, parcel.prescription))
  return isOwn ? parcel : refuse(40010, '订单不存在')
}

const DOSES_OF_BATCH = 7
const days = (count: number) => count * ONE_DAY_TIMESTAMP

const choiceOf = ({ order, prescription }: Parcel) =>
  order.choices.find(({ diagnosisId }) => diagnosisId === prescription.diagnosisId)

export const copiesOf = (parcel: Parcel): number => choiceOf(parcel)?.numberOfCopies || 1

const dosesOf = (parcel: Parcel): number => parcel.prescription.doses * copiesOf(parcel)

/** What the patient has chosen, and what it cost. */
export function boughtOf(state: State, parcel: Parcel) {
  const { order, prescription } = parcel
  const choice = choiceOf(parcel)
  const address = state.addresses[order.addressId]
  const { drugTypeTabs, couriers, fee, due } = priceOf({
    prescription,
    choice,
    areaId: address?.areaId ?? '',
    hasPlace: Boolean(address?.longitude),
    coupons: (choice?.ticketIds ?? []).flatMap(id => state.coupons[id] ?? []).map(paidWith),
  })
  const form = drugTypeTabs.find(({ selected }) => selected)
  const isWhole = order.diagnosisIds.length === 1
  return {
    form,
    pharmacy: form?.pharmacies?.find(({ selected }) => selected),
    courier: couriers.find(({ selected }) => selected),
    remark: choice?.remark,
    money: isWhole ? order.fee.totalMoney : due.toFixed(2),
    fees: (isWhole ? order.fee.feeList : fee.feeList) ?? [],
  }
}

/** Paying has used it up, but it counts for this order. */
const paidWith = <Kind extends { used?: boolean }>(coupon: Kind): Kind => ({ ...coupon, used: false })

/** When the work on a batch begins: each follows when the one before it is taken. */
const startOf = ({ order }: Parcel, batch: number) => order.paidAt + days(batch * DOSES_OF_BATCH)

/** Where a batch stands; nothing as long as its turn hasn't come. */
export function stageOf(state: State, parcel: Parcel, batch = 0): Stage | undefined {
  const { stage, urged } = parcel.facts
  if (stage && (batch === 0 || stage.includes('退款'))) return stage
  const passed = (Date.now() - startOf(parcel, batch)) / (state.herbPace.minutes * ONE_MIN_TIMESTAMP)
  if (passed < 0) return undefined
  return steps[Math.min(steps.length - 1, Math.max(Math.floor(passed), urged ? 2 : 0))]
}

const isBefore = (stage: Stage | undefined, step: Stage) =>
  stage === undefined ||
  (!stage.includes('退款') &&
    steps.findIndex(each => each === stage) < steps.findIndex(each => each === step))

/** Until it is packed it can still go elsewhere, be divided or hurried. */
export const isOpen = (stage: Stage | undefined): boolean => isBefore(stage, '已包装')
/** What is packed can't go elsewhere any more. */
export function checkRedirection(state: State, account: Account, query: Partial<OneParcel>): void {
  const parcel = parcelOf(state, account, query.orderId)
  if (!isOpen(stageOf(state, parcel, batchAt(parcel, query.batchId)))) {
    refuse(TOO_LATE, '药品已打包，暂时无法修改地址')
  }
}

export const isOnItsWay = (stage: Stage | undefined): boolean =>
  !isBefore(stage, '配送中') && !stage?.includes('退款')

/** Decocted doses spoil: more than a week's are better made one week after the other. Nothing else needs it. */
export function proposalFor(parcel: Parcel): BatchProposal | undefined {
  const madeAs = choiceOf(parcel)?.drugTypeId ?? parcel.prescription.madeAs
  if (madeAs !== 'decocted') return
  const totalDoses = dosesOf(parcel)
  const totalBatch = Math.ceil(totalDoses / DOSES_OF_BATCH)
  if (totalBatch < 2) return
  return {
    totalDoses,
    totalBatch,
    herbBatchShipInfoList: Array.from({ length: totalBatch }, (_, index) => ({
      doseNum: Math.min(DOSES_OF_BATCH, totalDoses - index * DOSES_OF_BATCH),
      deliverTime: leavesOn(parcel, index),
    })),
  }
}

export const leavesOn = (parcel: Parcel, batch: number): string =>
  formateDate(startOf(parcel, batch) + days(1), 'md')

export const batchId = ({ herbOrderId }: Parcel, index: number): string => `${herbOrderId}-b${index + 1}`

/** The batch that an id names; the first without one. */
export const batchAt = (parcel: Parcel, id = ''): number =>
  Math.max(0, parcel.facts.batches?.findIndex((_, index) => batchId(parcel, index) === id) ?? 0)

/** What has happened to a batch so far, the latest first. */
export function trackOf(state: State, parcel: Parcel, pharmacy = '药房', batch = 0): TrackEntry[] {
  const texts = [
    '订单已支付，等待药师审方',
    '药师已完成审方',
    `${pharmacy}已接单，正在准备药品`,
    '药品已包装，等待快递员揽收',
    '快递员李师傅（13700001234）已揽收，药品正在配送',
    '药品已签收，祝您早日康复',
  ]
  const stage = stageOf(state, parcel, batch)
  const reached = steps.findIndex(each => each === stage)
  const pace = state.herbPace.minutes * ONE_MIN_TIMESTAMP
  const start = startOf(parcel, batch)
  return texts
    .slice(0, reached + 1)
    .map((context, index) => ({
      context,
      time: formateDate(Math.min(Date.now(), start + index * pace), 's'),
    }))
    .reverse()
}

/** The insurance pays two thirds, and the patient's own account a part of the rest. */
export function insuranceOf({ herbOrderId }: Parcel, money = '0'): HerbOrderInfo['medicalInsuranceInfo'] {
  const fund = Math.round(Number(money) * 66) / 100
  const own = Math.round(Number(money) * 20) / 100
  return {
    medicalInsuranceOrderId: `YB${herbOrderId}`,
    medicalInsurancePayMoney: fund.toFixed(2),
    medicalInsurancePersonPayMoney: own.toFixed(2),
    cashPayMoney: (Number(money) - fund - own).toFixed(2),
  }
}
