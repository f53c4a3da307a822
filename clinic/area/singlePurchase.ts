/*
 * Shows, prices and sells one prescription at a time, and seeds the examples it works on. Forms,
 * couriers, fees, confirmation and payment all go through the local price function, which looks up
 * prescription, address and coupons and asks priceOf anew on each request; no quoted sum is kept
 * between calls. The payment creates the order first, notes who pays, and leaves marking it paid
 * to the callback given to the payment. A return visit can be bought along with the medicine; its
 * price is added here, outside priceOf, and must be added alike in the fee answer and in the
 * payment.
 */
import { codesOf } from '@/server/endpoint'
import { singlePurchaseApi } from '@/server/endpoints/singlePurchase'
import type { FeeLine, HerbChoice } from '@/server/types/buyHerb'
import { NO_COUPON } from '@/server/types/coupon'
import type { ExpressVO, PurchaseChoice } from '@/server/types/singlePurchase'
import { formateDate } from '@/utils/time'
import { area, refuse, type State } from '../clinic.ts'
import { latestOrder } from '../consultations/consults.ts'
import { discount, offeredFor, spend } from '../coupons/coupon.ts'
import { doctorOf } from '../doctors/doctor.ts'
import { markPaid, orderFor } from '../herbs/order.ts'
import { belongsTo, prescriptionOf, recipes, type Prescription } from '../herbs/prescription.ts'
import { priceOf, totalOf, yuan, type Priced } from '../herbs/price.ts'
import { receiverOf, serviceCardOf } from '../herbs/records.ts'
import {
  conditionKinds,
  conditionOf,
  isBarred,
  refusalCodes,
  refusals,
  VISIT_TAKEN,
  type ConditionKind,
} from '../herbs/single.ts'
import type { Account } from '../people/accounts.ts'
import { addressesOf } from '../people/addresses.ts'
import { pictureOf } from '../pictures/addresses.ts'

const { PAID_FOR, NOT_YOURS } = codesOf(singlePurchaseApi.buyHerbBaseInfo)

/** The drug forms as the older page knows them. */
const forms = [
  { id: 'self', status: '0', name: '自煎饮片-内服', label: '药材原貌，#需自己煎煮#' },
  { id: 'decocted', status: '1', name: '代煎饮片-内服', label: '煎好分袋，加热即服' },
  { id: 'granules', status: '2', name: '配方颗粒', label: '开水冲服，方便携带' },
  { id: 'paste', status: '13', name: '膏方', label: '浓缩成膏，适合长期调理' },
]

/**
 * In the unit of priced.due, to which it is added. It is also the sum that visit coupons are
 * measured against, so the offered discount, the fee line and the payment all follow from this one
 * number.
 */
const VISIT_PRICE = 50

/** Query and body say the same, the query in texts alone. */
type Choice = { [Name in keyof PurchaseChoice]?: PurchaseChoice[Name] | string }

/** The purchase of one prescription on the older page. What the app wishes for is priced here. */
export default area(clinic => {
  // The function is handed over, not its result, so the times inside it count from the moment it
  // is called.
  clinic.seed('prescriptions', seed)

  // Translates the page's loose choice into what priceOf and orderFor take. The status '13'
  // becomes 'paste', an unknown status leaves drugTypeId undefined, and copies that are missing,
  // zero or not a number become 1. The remark stays empty because it has no bearing on the price;
  // the payment puts the real one in.
  function herbChoiceOf(choice: Choice): HerbChoice {
    const { diagnosisId = '', herbStatus = '', pharmacyId, postCompany, packageType, ticketId } = choice
    return {
      diagnosisId,
      drugTypeId: forms.find(({ status }) => status === String(herbStatus))?.id,
      pharmacyId,
      postCompany,
      numberOfCopies: Number(choice.numberOfCopies) || 1,
      noNeedCoupon: ticketId === NO_COUPON,
      ticketIds: ticketId ? [ticketId] : [],
      rightId: '',
      packageType: packageType ?? '',
      remark: '',
    }
  }

  // The common base of the quotes and the payment: the same choice has to lead to the same sum in
  // both. An account without an address is still priced, with an empty area and hasPlace false, so
  // the page can show something before an address is entered.
  function price(account: Account, choice: Choice): { prescription: Prescription; priced: Priced } {
    const { state } = clinic
    const prescription = prescriptionOf(state, choice.diagnosisId)
    const address = addressFor(state, account, choice)
    const priced = priceOf({
      prescription,
      choice: herbChoiceOf(choice),
      areaId: address?.areaId ?? '',
      hasPlace: Boolean(address?.longitude),
      coupons: offeredFor(state, account, 'herbOrder'),
    })
    return { prescription, priced }
  }

  /** The return visit that is paid with the medicine. */
  function visitFor(account: Account, { single }: Prescription, choice: Choice) {
    // Undefined means that no visit is sold, and callers test for just that before they add its
    // price. The choice must be the text 'true', and the prescription must itself name a visit.
    if (!single?.visit || choice.reserveSelected !== 'true') return
    // A coupon that takes nothing off the visit price is dropped here, so canChoose is true only
    // if choosing would change the sum.
    const coupons = offeredFor(clinic.state, account, 'charge').filter(coupon =>
      discount(coupon, VISIT_PRICE),
    )
    // An id that isn't among the usable coupons counts as no coupon: the visit is still sold, at
    // the full 50, and canChoose tells whether there was another choice.
    const coupon = coupons.find(({ couponId }) => couponId === choice.reserveTicketId)
    return { coupon, off: coupon ? discount(coupon, VISIT_PRICE) : 0, canChoose: coupons.length > 0 }
  }

  clinic.get(singlePurchaseApi.buyHerbBaseInfo, ({ account, query, state }) => {
    const prescription = prescriptionOf(state, query.diagnosisId)
    const { single, orderId, herbs, doses, most, doctorId, patientId } = prescription
    const isOwner = belongsTo(state, account, prescription)
    const isClaimable = single?.condition === 'wxPresc'
    // Someone else may look with a shareKey, or when the condition is 'wxPresc'. The lines below
    // rely on refuse not returning.
    if (!isOwner && !query.shareKey && !isClaimable) refuse(NOT_YOURS, '该处方不属于您，暂不可查看')
    // Once there is an order, a request with a shareKey is turned away, the owner's too; without
    // the key the owner can still open the page.
    if (orderId && query.shareKey) refuse(PAID_FOR, '该处方已支付，感谢您的关心')

    return {
      ...serviceCardOf(state, prescription),
      patientId,
      doctorId,
      disease: prescription.disease,
      diagnosis: prescription.symptom,
      diagnosisAuditor: '林静',
      hidePresc: 0 as const,
      prescriptionInfo: {
        advice: '忌生冷、油腻，晚上十一点前入睡。',
        usageText: `共${doses}剂，每日1剂，早晚饭后半小时温服`,
        createTime: formateDate(prescription.createdAt, 'm'),
      },
      prescriptionType: '',
      prescListHerbVOs: Object.entries(herbs).map(([herbName, weight]) => ({ herbName, weight, unit: 'g' })),
      sugarInfos: [],
      buyTimes: Number(query.numberOfCopies) || 1,
      maxBuyTimes: most,
      useDays: `每份可服用${doses}天`,
      modelReceiver: receiverOf(addressFor(state, account, query)) ?? { addrId: '' },
      buyHerbBaseInfoReserveVO: single?.visit
        ? { reserved: true, selected: false, valid: 0, reserveType: '图文复诊', reserveTime: single.visit }
        : undefined,
      followUpTreatPlanSampleVo: {
        valid: true,
        title: '诊后病程管理',
        pids: ['1', '2', '3'],
        serviceSwitch: '1',
        enumPidIconConfigs: ['用药提醒', '随访关怀', '饮食建议'].map(title => ({
          icon: pictureOf('sign', title),
          title,
        })),
      },
      prescClickConditionVo: conditionOf(conditionFor(prescription)),
      ticketSource: '48',
      quickType: 1,
      orderOwner: isOwner,
      medicineOrderType: '普通处方',
      consultationOrderNumber: latestOrder(state, prescription)?.orderId,
      decoctionTip: '现在下单，药房今天开始配药',
      prescIdx: 1,
      act: single?.free ? 'quickConsult' : undefined,
    }
  })

  clinic.get(singlePurchaseApi.herbChoose, ({ account, query }) => {
    const { prescription, priced } = price(account, query)
    const refusal = refusals[prescription.single?.refusal ?? 0]
    // A refusal with isSettled can be overcome by what the query chooses; one without it stands
    // whatever is chosen. It comes before the answer is put together, so the page gets either the
    // refusal or a full set of choices.
    if (refusal && !refusal.isSettled?.(query)) {
      refuse(prescription.single?.refusal ?? 0, refusal.message, refusal.data)
    }
    // The rest hangs on the selected tab and, within it, the selected pharmacy. If either is
    // absent, couriersOf falls back to its default and gives an empty list.
    const tab = priced.drugTypeTabs.find(({ selected }) => selected)
    const pharmacy = tab?.pharmacies?.find(({ selected }) => selected)
    const free = [{ content: '义诊立减20%', color: '#1d7b5b' }]
    return {
      herbHerbStatusVOS: priced.drugTypeTabs.map(({ drugTypeId, selected, pharmacies }) => {
        // A drug type that the older page doesn't know is shown as the first form, so that every
        // tab has a status and a name.
        const form = forms.find(({ id }) => id === drugTypeId) ?? forms[0]
        // A form that no pharmacy offers stays in the list, with mode 2 and a text that says why,
        // instead of vanishing.
        const canBuy = Boolean(pharmacies?.length)
        return {
          herbStatusId: form.status,
          herbStatusName: form.name,
          herbStatusIsSelected: selected,
          herbStatusItemMode: canBuy ? 1 : 2,
          herbStatusText: canBuy ? '' : `剂数较少，无法制作${form.name}`,
          herbStatusLabel: form.label,
        }
      }),
      pharmacyVOS: tab?.pharmacies?.map((each, index) => ({
        pharmacyId: each.pharmacyId,
        pharmacyName: each.pharmacyName,
        pharmacyIsSelected: each.selected,
        pharmacyItemMode: index ? 1 : 12,
        feeLabelData: prescription.single?.free ? free : [],
        pharmacyLabel: each.transparentPharmacy ? '透明药房' : '',
      })),
      expressVOS: couriersOf(pharmacy?.expresses, query.postCompany),
      packageVOS: [],
      outerPackageVOS: [],
    }
  })

  /** Of the couriers between cities one is proposed; the others come by "更换公司". */
  function couriersOf(expresses: Priced['couriers'] = [], wish = ''): ExpressVO[] {
    // Only undefined marks a courier between cities. A mustConfirmGeo of false is still a courier
    // with a place to confirm, so a plain truth test would sort it wrongly.
    const usual = expresses.filter(({ mustConfirmGeo }) => mustConfirmGeo === undefined)
    // A wish that isn't on offer, or none, falls back to the first of them; with no such courier
    // at all this is undefined and the filter below keeps the others alone.
    const proposed = usual.find(({ postCompany }) => postCompany === wish) ?? usual[0]
    // Filtering the full list keeps its order. With A, B and C between cities, a local L and the
    // wish B, the result is B and L.
    return expresses
      .filter(express => !usual.includes(express) || express === proposed)
      .map(({ postCompany, postCompanyName, selected, mustConfirmGeo, expressTip = '' }) => ({
        postCompany,
        postCompanyName,
        expressIsSelected: selected,
        expressItemMode: mustConfirmGeo === undefined ? 13 : 1,
        needConfirmShansongAddress: mustConfirmGeo,
        showInfoUnderExpress: expressTip.replace(/<[^>]*>/g, ''),
        showInfoUnderAddress: `由${postCompanyName}配送`,
      }))
  }

  clinic.get(singlePurchaseApi.expressList, ({ account, query }) => {
    // These are the couriers of which couriersOf proposes just one, now all of them. The mark
    // follows selectedCompany from the query, not the selection made in pricing.
    const { priced } = price(account, query)
    return {
      expressVOS: priced.couriers
        .filter(({ mustConfirmGeo }) => mustConfirmGeo === undefined)
        .map(({ postCompany, postCompanyName }) => ({
          postCompany,
          postCompanyName,
          expressIsSelected: postCompany === query.selectedCompany,
        })),
    }
  })

  clinic.post(singlePurchaseApi.buyHerbFee, ({ account, body }) => {
    const { prescription, priced } = price(account, body)
    const { fee, due, saved } = priced
    const lineOf = (id: string) => fee.feeList?.find(({ feeId }) => feeId === id)?.content ?? '0.00'
    // Empty when pricing applied no coupon. The answer then sends NO_COUPON if the coupon status
    // is 2, and otherwise an empty text.
    const ticketId = fee.couponDTO?.ticketIds?.[0] ?? ''
    const visit = visitFor(account, prescription, body)
    const visitPrice = visit ? VISIT_PRICE : 0
    // The map makes a new list, so the visit's lines pushed below don't end up in the list that
    // belongs to priced.
    const feeList: FeeLine[] = (fee.feeList ?? []).map(line => {
      if (line.feeId === 'fee') return { ...line, feeLabel: '费用' }
      if (line.feeId !== 'ticket') return line
      const ticketVO = {
        ticketId,
        ticketOrderType: 'herbOrder',
        ticketOrderPrice: lineOf('fee'),
        ticketChoseStatus: fee.couponDTO?.status,
      }
      return { ...line, feeLabel: '购药优惠券', ticketVO }
    })
    if (visit) {
      // The status is 3 with a coupon applied, 2 if there are usable ones but none is applied, and
      // 1 if there are none.
      const ticketVO = {
        ticketId: visit.coupon?.couponId,
        ticketOrderType: 'charge',
        ticketOrderPrice: VISIT_PRICE,
        ticketChoseStatus: visit.coupon ? (3 as const) : visit.canChoose ? (2 as const) : (1 as const),
      }
      feeList.push(
        { feeId: 'visit', feeLabel: '复诊预约费', content: yuan(VISIT_PRICE) },
        { feeId: 'ticketConsultReserve', feeLabel: '复诊优惠券', content: yuan(visit.off), ticketVO },
      )
    }
    // The full visit price goes into amount, the reduced one into realPay, and the difference into
    // the savings. With 120 due and 20 off the visit, realPay is 120 + 50 - 20 = 150. Number() is
    // needed for totalAmount, since adding to a text would join the two.
    return {
      herb: lineOf('fee'),
      amount: yuan(Number(fee.totalAmount) + visitPrice),
      realPay: yuan(due + visitPrice - (visit?.off ?? 0)),
      totalDecreaseMoney: yuan(saved + (visit?.off ?? 0)),
      express: lineOf('express'),
      feeList,
      ticketId: ticketId || (fee.couponDTO?.status === 2 ? NO_COUPON : ''),
      postCompanyCandidatesFeeMapV2: Object.fromEntries(
        priced.couriers.map(({ postCompany, selected, actualPriceText, listPriceText }) => [
          postCompany,
          {
            selected,
            actualPriceText: Number(actualPriceText) ? `${actualPriceText}元` : '包邮',
            listPriceText: listPriceText && `${listPriceText}元`,
          },
        ]),
      ),
    }
  })

  clinic.post(singlePurchaseApi.buyHerbConfirm, ({ account, body }) => {
    const { prescription } = price(account, body)
    const condition = conditionFor(prescription)
    // Choosing 'ems' answers this one condition, so it is no longer reported; every other
    // condition is passed on unchanged.
    const isSettled = condition === 'same_address_different_express' && body.postCompany === 'ems'
    return {
      pharmacyHerbStatusURL: pictureOf('cover', `药材${String(body.herbStatus)}`),
      prescClickConditionVo: conditionOf(isSettled ? undefined : condition, true),
    }
  })

  clinic.post(singlePurchaseApi.herbOrderPay, ({ account, body, state }) => {
    const { prescription, priced } = price(account, body)
    const { diagnosisId, doctorId, single, payer } = prescription
    // This and the next checks come before orderFor, so a refused purchase leaves neither an order
    // nor a payer behind.
    if (isBarred(conditionFor(prescription))) refuse(40053, '该处方暂时无法购买')
    // The payer is noted when a payment is started, not when it is completed. The same person may
    // therefore try again, while anyone else is held off.
    if (payer && payer !== account.personId) refuse(161003, '该处方已有他人提交支付，请稍后再试')
    const visit = visitFor(account, prescription, body)
    if (visit && single?.refusal === VISIT_TAKEN) refuse(VISIT_TAKEN, '医生的复诊时间已约满')

    // The payment below needs the order's id, so the order exists before it is paid. The remark is
    // set after the spread, which would otherwise overwrite it with the empty one from
    // herbChoiceOf.
    const order = orderFor(state, {
      personId: account.personId,
      diagnosisIds: [diagnosisId],
      choices: [{ ...herbChoiceOf(body), remark: body.remark }],
      addressId: body.addressId,
      fee: totalOf([priced]),
    })
    prescription.payer = account.personId
    // The amount must match realPay of buyHerbFee: 120 due and a visit with 20 off give 120 + (50
    // - 20) = 150.
    const payInfo = clinic.payments.create(
      {
        title: `${doctorOf(state, doctorId).name}医生的处方`,
        amount: priced.due + (visit ? VISIT_PRICE - visit.off : 0),
        channel: body.channel,
        orderId: order.orderId,
        purchase: prescription.planId,
      },
      () => {
        // All that depends on the payment belongs in this callback. Spending the visit's coupon in
        // the handler itself would use it up for a payment that was merely begun.
        markPaid(clinic, order)
        if (!visit) return
        spend(visit.coupon, order.orderId)
        // Built from the order's id, so one order has at most one visit entry, and a repeated call
        // would write the same entry again.
        const reserveId = `visit-${order.orderId}`
        const { patientId } = prescription
        state.reservations[reserveId] = {
          reserveId,
          patientId,
          doctorId,
          orderType: 'charge',
          hasArrived: false,
          time: single?.visit,
          toastText: '还没到预约的复诊时间',
        }
      },
    )
    return { orderId: order.orderId, herbOrderId: order.orderId, payInfo }
  })

  clinic.post(singlePurchaseApi.shareDiagnosis, ({ body, state }) => {
    const { disease } = prescriptionOf(state, body.diagnosisId)
    return { shareImageUrl: pictureOf('cover', disease) }
  })
})

/** What there is to know before a prescription is bought. */
function conditionFor({ withdrawn, expired, orderId, single }: Prescription): ConditionKind | undefined {
  // The order decides which is reported: a withdrawn prescription is 'delPresc' even if it has
  // also expired or been bought.
  if (withdrawn) return 'delPresc'
  if (expired) return 'expire'
  // An existing order hides the prescription's own condition, so an example with 'wxPresc' reports
  // 'payedOutOneHour' once it is bought.
  return orderId === undefined ? single?.condition : 'payedOutOneHour'
}

/** Where the order goes: the address that was just taken, the former one, or the usual one. */
function addressFor(state: State, account: Account, { selectedAddressId, addressId }: Choice) {
  const addresses = addressesOf(state, account)
  const byId = (id?: string) => addresses.find(address => address.addressId === id)
  // An id that is not among the account's own addresses is passed over, not refused. With no
  // addresses the result is undefined, which callers must expect.
  return byId(selectedAddressId) ?? byId(addressId) ?? addresses[0]
}

/** A plain one, one with a return visit, one of a free clinic, and one for each condition and each refusal. */
function seed(): Record<string, Prescription> {
  // The name becomes the id, as in 'single-visit', by which an example is opened. Plan and
  // prescription share that id. The later spreads win over the recipe, so doctor, patient and time
  // are the ones set here, the time being an hour ago.
  const one = (name: string | number, single: Prescription['single'] = {}): [string, Prescription] => {
    const diagnosisId = `single-${name}`
    const createdAt = Date.now() - 3_600_000
    const plan = { doctorId: 'd1', patientId: 'p1001', createdAt, diagnosisId, planId: diagnosisId }
    return [diagnosisId, { ...recipes[0], ...plan, single }]
  }
  const visit = formateDate(Date.now() + 14 * 86_400_000)
  // The refusal VISIT_TAKEN also gets a visit, since the payment raises it only when a visit is
  // being bought. For the other codes the spread of false adds nothing.
  return Object.fromEntries([
    one('plain'),
    one('visit', { visit }),
    one('free', { free: true }),
    ...conditionKinds.map(condition => one(condition, { condition })),
    ...refusalCodes.map(refusal => one(refusal, { refusal, ...(refusal === VISIT_TAKEN && { visit }) })),
  ])
}
