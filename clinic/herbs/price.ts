/*
 * Prices a prescription in the forms a patient sees and at the pharmacies that make them, and adds
 * such results up for a plan. priceOf settles the form first, then works out the medicine for each
 * pharmacy; freight and coupons come after it because both depend on its price. The chosen form at
 * its chosen pharmacy also supplies the fee, couriers and sums at the top of the result. A wish
 * that can't be met falls back to a default instead of failing. Amounts are numbers in yuan until
 * they are written into the fee lines.
 */
import type {
  DrugType,
  Express,
  FeeLine,
  HerbChoice,
  HerbFee,
  Pharmacy,
  TotalFee,
} from '@/server/types/buyHerb'
import { discount, hindrance, type Coupon } from '../coupons/coupon.ts'
import { pictureOf } from '../pictures/addresses.ts'
import type { MadeAs, Prescription } from './prescription.ts'

/** yuan for ten grams; what isn't named costs 2 */
const rates: Partial<Record<string, number>> = {
  酸枣仁: 6.8,
  黄芪: 1.6,
  当归: 2.4,
  党参: 2.2,
  茯苓: 0.9,
  佛手: 1.9,
  阿胶: 12,
}

/**
 * `share` multiplies the price of the herbs, and `work` is yuan of processing for a dose: 7
 * decocted doses add 21. The order counts, as the first form on offer is the default.
 */
const forms: { id: MadeAs; name: string; text: string; share: number; work: number }[] = [
  { id: 'self', name: '饮片·自煎', text: '药材原貌，自己煎煮', share: 1, work: 0 },
  { id: 'decocted', name: '饮片·代煎', text: '煎好分袋，加热即服', share: 1, work: 3 },
  { id: 'granules', name: '颗粒', text: '开水冲服，方便携带', share: 1.35, work: 1 },
  { id: 'paste', name: '膏方', text: '浓缩成膏，适合长期调理', share: 1, work: 0 },
  { id: 'pills', name: '丸剂', text: '制成药丸，随身带着吃', share: 1.2, work: 0 },
  { id: 'plaster', name: '贴剂', text: '撕开即贴，外用', share: 1, work: 0 },
]

/** Which forms patients see, and which of them can be had. Nobody makes a paste of a few doses. */
function formsFor({ madeAs }: Prescription): { seen: typeof forms; offered: typeof forms } {
  const special = forms.filter(({ id }) => id === madeAs && ['paste', 'pills', 'plaster'].includes(id))
  if (special.length) return { seen: special, offered: special }
  const seen = forms.filter(({ id }) => !['pills', 'plaster'].includes(id))
  // Paste stays visible here but isn't offered, so its tab ends up without pharmacies.
  return { seen, offered: seen.filter(({ id }) => id !== 'paste') }
}

/**
 * `share` is a factor on the price of the medicine. The first pharmacy that makes a form is its
 * default.
 */
const pharmacies: { id: string; name: string; share: number; forms: MadeAs[]; open: boolean }[] = [
  {
    id: 'qinghe',
    name: '青禾大药房',
    share: 1,
    forms: ['self', 'decocted', 'granules', 'paste', 'pills', 'plaster'],
    open: true,
  },
  { id: 'xinglin', name: '杏林堂药房', share: 1.08, forms: ['self', 'decocted'], open: false },
]

const couriers = [
  {
    id: 'shunfeng',
    name: '顺丰速运',
    price: 15,
    tip: '现在下单，预计<span style="color:#c83c22">明日</span>送达',
  },
  { id: 'ems', name: 'EMS', price: 15, tip: '预计3至5天送达，偏远地区也能到' },
  {
    id: 'newshansong',
    name: '闪送',
    price: 32,
    tip: '同城<span style="color:#c83c22">2小时</span>送达',
    near: true,
  },
]

/** Pastes, pills and what doctors have agreed with the clinic are made once they are paid, whoever brings them. */
const MADE_TIP = '购买后开始制作，预计3至5天送达'
/**
 * An agreed prescription with a plaster price comes from stock, so it keeps the courier's own tip;
 * the form decides only when nothing was agreed.
 */
const isMade = ({ agreed, plasterPrice }: Prescription, form: MadeAs): boolean =>
  agreed ? !plasterPrice : form === 'paste' || form === 'pills'

const cents = (amount: number) => Math.round(amount * 100) / 100
export const yuan = (amount: number) => amount.toFixed(2)

/** One thing of each list: the wished one, or the first that can be had. */
const pick = <Row extends { id: string }>(rows: Row[], id?: string): Row | undefined =>
  rows.find(row => row.id === id) ?? rows[0]

export interface Priced {
  drugTypeTabs: DrugType[]
  fee: HerbFee
  /** who can bring it from the chosen pharmacy */
  couriers: Express[]
  /** what is due for the prescription, and what a coupon took off */
  due: number
  saved: number
}

interface Purchase {
  prescription: Prescription
  choice?: Partial<HerbChoice>
  /** code of the district to which it goes; couriers within a city want a place on the map too */
  areaId: string
  hasPlace: boolean
  coupons: Coupon[]
}

/** What a prescription costs in every form and pharmacy, with what is chosen marked as selected. */
export function priceOf({ prescription, choice = {}, areaId, hasPlace, coupons }: Purchase): Priced {
  // Zero copies count as one, too.
  const copies = choice.numberOfCopies || 1
  const doses = prescription.doses * copies
  // Rates are for ten grams: 20 g of 黄芪 cost 3.2 yuan, and 6 g of 远志, which has no rate, cost 1.2.
  const dose = Object.entries(prescription.herbs).reduce(
    (sum, [herb, grams]) => sum + ((rates[herb] ?? 2) * grams) / 10,
    0,
  )
  const { seen, offered } = formsFor(prescription)
  const form = pick(offered, choice.drugTypeId ?? prescription.madeAs) ?? offered[0]
  // Filled in from inside the map below, when it reaches the chosen form and pharmacy.
  let chosen: Omit<Priced, 'drugTypeTabs'> = { fee: {}, couriers: [], due: 0, saved: 0 }

  const tabs = seen.map(({ id, name, text, share, work }): DrugType => {
    const canBeHad = offered.some(form => form.id === id)
    const makers = pharmacies.filter(pharmacy => canBeHad && pharmacy.forms.includes(id))
    // A pharmacy that doesn't make this form gives way to the first that does: wishing for xinglin
    // selects qinghe on the granules tab.
    const maker = pick(makers, choice.pharmacyId)
    return {
      drugTypeId: id,
      drugTypeName: name,
      drugTypeDesc: text,
      drugTypeIconUrl: pictureOf('sign', name),
      selected: id === form.id,
      pharmacies: makers.map((pharmacy): Pharmacy => {
        // Plasters have a fixed price for a copy, so two at 168 cost 336 whatever their herbs.
        // Otherwise the price follows the doses: the first of the recipes costs 28.25 a dose, or
        // 197.75 for 7 doses at qinghe.
        const medicine = prescription.plasterPrice
          ? prescription.plasterPrice * copies
          : cents(dose * doses * share * pharmacy.share * (prescription.single?.free ? 0.8 : 1))
        const process = work * doses
        const express = expressesOf({
          medicine,
          areaId,
          hasPlace,
          wish: choice.postCompany,
          isMade: isMade(prescription, id),
        })
        // Coupons are judged by the medicine alone; processing and freight don't count towards
        // them.
        const order = { doctorId: prescription.doctorId, price: medicine, isPaste: id === 'paste' }
        const { taken, canTake } = couponsFor(coupons, choice, order)
        // Without an area no courier is selected, and freight stays 0.
        const freight = Number(express.find(({ selected }) => selected)?.actualPriceText ?? 0)
        // Coupons can't take off more than the medicine costs, so processing and freight remain
        // due.
        const saved = Math.min(
          medicine,
          taken.reduce((sum, coupon) => sum + discount(coupon, medicine), 0),
        )
        const due = cents(medicine + process + freight - saved)
        // agreedPrice reads the first line, so the medicine has to stay there. Processing is left
        // out when it is 0, which is why totalOf looks lines up by id.
        const feeList: FeeLine[] = [
          { feeId: 'fee', feeLabel: '药费', content: yuan(medicine) },
          ...(process ? [{ feeId: 'process', feeLabel: '加工费', content: yuan(process) }] : []),
          { feeId: 'express', feeLabel: '运费', content: yuan(freight) },
          { feeId: 'ticket', feeLabel: '优惠券', content: yuan(saved) },
        ]
        // The status is 3 when coupons are taken, 2 when some could be but aren't, and 1 when none
        // is usable.
        const fee: HerbFee = {
          feeList,
          totalAmount: yuan(cents(medicine + process + freight)),
          couponDTO: {
            status: taken.length ? 3 : canTake ? 2 : 1,
            ticketIds: taken.map(({ couponId }) => couponId),
            couponTag: taken.map(({ name }) => name).join('、') || undefined,
          },
        }
        // Comparing references works because the pick comes from this same list.
        const selected = pharmacy === maker
        if (selected && id === form.id) chosen = { fee, couriers: express, due, saved }
        return {
          pharmacyId: pharmacy.id,
          pharmacyName: pharmacy.name,
          selected,
          labels: pharmacy.open ? [{ text: '透明药房', backgroundColor: '#e9f6f1' }] : [],
          transparentPharmacy: pharmacy.open,
          expresses: express,
          packages: [],
          fee,
        }
      }),
    }
  })
  return { drugTypeTabs: tabs, ...chosen }
}

/** From 80 yuan of medicine on the clinic pays 15 yuan of the way. */
function expressesOf(order: {
  medicine: number
  areaId: string
  hasPlace: boolean
  wish?: string
  isMade: boolean
}): Express[] {
  const isNear = order.areaId.startsWith('11')
  const rows = couriers.filter(({ near }) => !near || isNear)
  // Without a place on the map a nearby courier is still listed, marked as needing one, but can't
  // be selected.
  const reachable = rows.filter(({ near }) => !near || order.hasPlace)
  const chosen = order.areaId ? pick(reachable, order.wish) : undefined
  // With 80 yuan of medicine a price of 15 drops to 0 and 32 to 17. Below that the full price is
  // due and the list price stays empty.
  return rows.map(({ id, name, price, tip, near }) => ({
    postCompany: id,
    postCompanyName: name,
    selected: chosen?.id === id,
    mustConfirmGeo: near && !order.hasPlace,
    iconUrl: pictureOf('sign', name),
    actualPriceText: String(order.medicine < 80 ? price : Math.max(0, price - 15)),
    listPriceText: order.medicine < 80 ? '' : String(price),
    expressTip: order.isMade ? MADE_TIP : tip,
  }))
}

/** The wished coupons, or else the best: one of each group. */
function couponsFor(
  coupons: Coupon[],
  { ticketIds = [], noNeedCoupon }: Partial<HerbChoice>,
  order: { doctorId: string; price: number; isPaste: boolean },
): { taken: Coupon[]; canTake: boolean } {
  // The filter makes a new array, so sorting leaves the caller's coupons in their order. The
  // largest discount comes first, on which the choice by group relies.
  const usable = coupons
    .filter(coupon => !hindrance(coupon, { ...order, orderType: 'herbOrder' }))
    .sort((a, b) => discount(b, order.price) - discount(a, order.price))
  // Ticked coupons that aren't usable are ignored; if none of the ticked ones is left, the best
  // are taken as if nothing had been ticked.
  const wished = usable.filter(({ couponId }) => ticketIds.includes(couponId))
  const chosen = wished.length ? wished : usable
  // Keeps the first of each group, which after sorting is the one that saves most: 9 wins over 5.
  const taken = chosen.filter(({ group }, place) => chosen.findIndex(each => each.group === group) === place)
  // canTake ignores the refusal, so a patient who wants no coupon still sees that there are some.
  return { taken: noNeedCoupon ? [] : taken, canTake: usable.length > 0 }
}

/** The whole plan. */
export function totalOf(priced: readonly Priced[]): TotalFee {
  const sum = (amounts: number[]) => yuan(amounts.reduce((total, amount) => total + amount, 0))
  // A prescription without the line counts as 0, as with processing for herbs that patients decoct
  // themselves.
  const ofLine = (id: string) =>
    sum(priced.map(({ fee }) => Number(fee.feeList?.find(({ feeId }) => feeId === id)?.content ?? 0)))
  // One sum serves both the coupon line and the total discount, so the two can't differ.
  const saved = sum(priced.map(each => each.saved))
  return {
    feeList: [
      { feeId: 'fee', feeLabel: '药费', content: ofLine('fee') },
      { feeId: 'process', feeLabel: '加工费', content: ofLine('process') },
      { feeId: 'express', feeLabel: '运费', content: ofLine('express') },
      { feeId: 'ticket', feeLabel: '优惠券', content: saved },
    ],
    totalAmount: sum(priced.map(({ fee }) => Number(fee.totalAmount))),
    totalMoney: sum(priced.map(({ due }) => due)),
    totalDiscountMoney: saved,
  }
}
