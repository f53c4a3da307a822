/*
 * Takes a prescription from its price to a paid order. The client's wish is priced afresh by
 * price(), both when the page is shown and when payment is asked for, and alertFor may stop the
 * purchase with something the patient must answer first. Paying creates the order, reserves its
 * prescriptions through payer and hands markPaid to the payment as a callback; checkOrderPaid is
 * then asked whether the money has arrived. Coupons, addresses, prescriptions and orders live in
 * the shared clinic state.
 */
import { codesOf } from '@/server/endpoint'
import { herbPurchaseApi } from '@/server/endpoints/herbPurchase'
import type { BuyHerbDiagnosisItem, HerbChoice, HerbOrderAlert, HerbWish } from '@/server/types/buyHerb'
import { formateDate } from '@/utils/time'
import { area, refuse, type State } from '../clinic.ts'
import { latestOrder } from '../consultations/consults.ts'
import { offeredFor } from '../coupons/coupon.ts'
import { doctorOf, portrait } from '../doctors/doctor.ts'
import { alertKinds, alertOf, type AlertKind } from '../herbs/alerts.ts'
import { markPaid, orderFor, paidOrder } from '../herbs/order.ts'
import { belongsTo, planOf, prescriptionOf, recipes, type Prescription } from '../herbs/prescription.ts'
import { priceOf, totalOf, type Priced } from '../herbs/price.ts'
import { receiverOf, serviceCardOf } from '../herbs/records.ts'
import type { Account } from '../people/accounts.ts'
import { addressesOf } from '../people/addresses.ts'

/**
 * Reads the code from the endpoint's own declaration, so the refusal below and whoever handles it
 * by that declaration use the same number.
 */
const { PAID_BY_OTHERS } = codesOf(herbPurchaseApi.herbOrderPay)

/** What the patient has chosen: at first no more than the number of copies with which they came. */
const choiceFor = (
  { diagnosisList, sourceNumberOfCopies: copies = 1 }: HerbWish & { sourceNumberOfCopies?: number },
  { diagnosisId, most = 1 }: Prescription,
): Partial<HerbChoice> =>
  diagnosisList.find(choice => choice.diagnosisId === diagnosisId) ?? {
    numberOfCopies: Math.min(copies, most),
  }

/** An alert that the patient has answered isn't raised again. */
function isAnswered(kind: AlertKind, wish: HerbWish & { fromAlert?: string }): boolean {
  // A confirmed list or the alert from which the patient came answers whatever kind it names. Two
  // kinds have a further signal in the wish itself: the INFO_REMAIN scene and a chosen
  // changeSelfDecoctType.
  return (
    wish.patientConfirmAlertTypes.includes(kind) ||
    wish.fromAlert === kind ||
    (kind === 'MULTI_DIAGNOSIS_PART_REMAIN_TO_BUY' && wish.scene === 'INFO_REMAIN') ||
    (kind === 'CHANGE_SELF_DECOCT_TYPE' && wish.changeSelfDecoctType !== '')
  )
}

function alertFor(
  state: State,
  account: Account,
  plan: readonly Prescription[],
  wish: HerbWish,
): HerbOrderAlert | undefined {
  // The plan must hold at least one prescription, since its first one is read at once. The checks
  // speak for that first prescription, not for the others in the plan.
  const [first] = plan
  // The order is the priority: the first kind that applies and isn't answered wins. Somebody
  // else's prescription without an address raises DIAGNOSIS_NOT_BELONG_TO_YOU first and, once that
  // is confirmed, NO_ADDR. A shareKey lifts the ownership check.
  const kinds: (AlertKind | false | undefined)[] = [
    !belongsTo(state, account, first) && !wish.shareKey && 'DIAGNOSIS_NOT_BELONG_TO_YOU',
    first.withdrawn && 'DIAGNOSIS_WITHDRAW',
    first.expired && 'DIAGNOSIS_EXPIRED',
    Boolean(first.orderId) && 'DIAGNOSIS_ONCE_PAY',
    first.alert,
    !wish.addressId && 'NO_ADDR',
  ]
  const kind = kinds.find((kind): kind is AlertKind => Boolean(kind) && !isAnswered(kind as AlertKind, wish))
  return kind && alertOf(kind)
}

/** The purchase of what doctors have prescribed: prices, orders, payments. */
export default area(clinic => {
  clinic.seed('herbOrders', () => ({}))
  clinic.seed('lateHerbPayments', () => ({ checks: 0 }))
  clinic.seed('prescriptions', seed)

  /** Prices what is wished for; the app sends back nothing that the clinic would believe. */
  function price(account: Account, wish: HerbWish): { plan: Prescription[]; priced: Priced[] } {
    const { state } = clinic
    // Searched among the account's own addresses, so an id belonging to somebody else counts as no
    // address: the area is then empty and hasPlace false.
    const address = addressesOf(state, account).find(({ addressId }) => addressId === wish.addressId)
    const coupons = offeredFor(state, account, 'herbOrder')
    // Shared by the whole plan, which makes the pricing order matter. If coupon A is applied to
    // the first prescription, the second is offered the list without A.
    const taken = new Set<string>()
    const plan = planOf(state, wish.sourceDiagnosisId)
    const priced = plan.map(prescription => {
      // A prescription for which the wish has no choice gets a default from choiceFor: the copies
      // asked for, capped by most. Five copies with a limit of three become three; without a limit
      // set, one.
      const one = priceOf({
        prescription,
        choice: choiceFor(wish, prescription),
        areaId: address?.areaId ?? '',
        hasPlace: Boolean(address?.longitude),
        // A coupon counts once, whatever it is wished for.
        coupons: coupons.filter(({ couponId }) => !taken.has(couponId)),
      })
      // Has to happen before the next prescription is priced. Where no coupon was applied there is
      // nothing to add, and the coupon remains on offer.
      for (const id of one.fee.couponDTO?.ticketIds ?? []) taken.add(id)
      return one
    })
    return { plan, priced }
  }

  function itemOf(prescription: Prescription, priced: Priced, copies?: number): BuyHerbDiagnosisItem {
    const { diagnosisId, patientId, disease, symptom, herbs, doses, most, formOpen } = prescription
    // Just four names go out, with the full count beside them: twelve herbs give four names and a
    // herbSize of 12. The buying limit is sent only where most is set, and copies of zero or
    // undefined become 1.
    const names = Object.keys(herbs)
    return {
      diagnosisId,
      patientId,
      diagnosisInfo: {
        patientName: clinic.state.patients[patientId]?.nickName,
        disease,
        symptom,
        herbs: names.slice(0, 4),
        herbSize: names.length,
        diagnosisTotalNum: doses,
        materialDecoctionOptional: formOpen,
      },
      drugTypeTabs: priced.drugTypeTabs,
      buyLimit: most ? { buyTimes: copies || 1, minBuyTimes: 1, maxBuyTimes: most } : undefined,
    }
  }

  // An unknown diagnosis id is treated like a prescription without restriction: the new version
  // may be used and the paid order id is empty.
  clinic.get(herbPurchaseApi.canUseNewVersion, ({ query, state }) => ({
    canUseNewVersion: !state.prescriptions[query.diagnosisId ?? '']?.single,
    paidOrderId: state.prescriptions[query.diagnosisId ?? '']?.orderId ?? '',
  }))

  // An id that isn't among the account's addresses falls back to the first of them.
  clinic.post(herbPurchaseApi.getAddressInfo, ({ account, body, state }) => {
    const addresses = addressesOf(state, account)
    return receiverOf(addresses.find(({ addressId }) => addressId === body.addressId) ?? addresses[0])
  })

  // Uses the same price and alertFor as herbOrderPay, so the total shown here is the one the
  // payment will expect as long as wish and state don't change. Items and prices are paired by
  // index in plan order.
  clinic.post(herbPurchaseApi.getHerbData, ({ account, body, state }) => {
    const { plan, priced } = price(account, body)
    const [first] = plan
    const doctor = doctorOf(state, first.doctorId)
    return {
      diagnosisList: plan.map((prescription, index) =>
        itemOf(prescription, priced[index], choiceFor(body, prescription).numberOfCopies),
      ),
      doctorInfo: { doctorId: doctor.doctorId, doctorName: doctor.name, doctorHeadUrl: portrait(doctor) },
      diagnosisCreateTime: formateDate(first.createdAt, 'm'),
      personId: first.patientId,
      totalFee: totalOf(priced),
      chatOrderInfo: { quickType: 1 },
      alert: alertFor(state, account, plan, body),
      addressTip: '添加地址后，为您匹配最快的药房',
      multi: plan.length > 1,
      sensorsData: {
        consultationOrderNumber: latestOrder(state, first)?.orderId,
        ifMultiPrescriptions: plan.length > 1 ? '是' : '否',
        ifSubPrescriptions: '否',
        medicineOrderType: '普通处方',
        prescriptionsNumber: plan.length,
        sumDiagnosisId: first.planId,
      },
    }
  })

  clinic.get(herbPurchaseApi.getPayList, () => ({
    paymentTypes: [
      { type: 'wechat', selected: true },
      { type: 'alipay' },
      { type: 'advance', channel: 'advance' },
    ],
  }))

  // The checks come before any order is created. An open alert is returned as a normal answer, a
  // changed total becomes PHARMACY_CHANGED, and a prescription held by another payer is refused.
  clinic.post(herbPurchaseApi.herbOrderPay, ({ account, body, state }) => {
    const { plan, priced } = price(account, body)
    const alert = alertFor(state, account, plan, body)
    if (alert) return { alert }
    const fee = totalOf(priced)
    // Compares the total the patient saw with the one just calculated, strictly and without
    // conversion. A missing totalFee counts as changed too.
    if (body.totalFee?.totalMoney !== fee.totalMoney) return { alert: alertOf('PHARMACY_CHANGED') }
    if (plan.some(({ payer }) => payer && payer !== account.personId))
      refuse(PAID_BY_OTHERS, '该处方已有他人提交支付')

    const order = orderFor(state, {
      personId: account.personId,
      diagnosisIds: plan.map(({ diagnosisId }) => diagnosisId),
      choices: body.diagnosisList,
      addressId: body.addressId,
      fee,
    })
    // Reserves the whole plan for this account before the money arrives, so another account is
    // refused meanwhile. The same account may try again, and delPaySubmittedLock lifts the
    // reservation.
    for (const prescription of plan) prescription.payer = account.personId
    const title = `${doctorOf(state, plan[0].doctorId).name}医生的处方`
    // The callback is handed over here, not run: the order isn't marked as paid by this handler
    // itself.
    const payInfo = clinic.payments.create(
      {
        title,
        amount: Number(fee.totalMoney),
        channel: body.channel ?? 'wx',
        orderId: order.orderId,
        purchase: plan[0].planId,
      },
      () => markPaid(clinic, order),
    )
    return { orderId: order.orderId, payInfo, time: formateDate(order.createdAt, 's') }
  })

  clinic.get(herbPurchaseApi.checkOrderPaid, ({ query, state }) => {
    const order = paidOrder(state, query.orderId)
    // Each check uses up one refusal. With checksDue at 2, two calls are refused and the third
    // succeeds; later ones succeed as well, since the counter is then below zero. Without a paid
    // order nothing is counted down.
    if (!order || order.checksDue-- > 0) refuse(160020, '订单尚未支付')
    return true
  })
  clinic.post(herbPurchaseApi.paySuccess, () => undefined)
  clinic.post(herbPurchaseApi.delPaySubmittedLock, ({ account, body, state }) => {
    // Removes just the caller's own reservation; one held by another account stays in force.
    for (const prescription of planOf(state, body.diagnosisId)) {
      if (prescription.payer === account.personId) delete prescription.payer
    }
  })

  clinic.get(herbPurchaseApi.herbZhichi, ({ query, state }) =>
    serviceCardOf(state, prescriptionOf(state, query.diagnosisId)),
  )

  // Conversations are keyed by doctor and patient, as in d1-p1001. Without one there is no topicId
  // to return, and the scene says so.
  clinic.get(herbPurchaseApi.querySceneOfDoctorPatient, ({ query, state }) => {
    const { doctorId, patientId } = prescriptionOf(state, query.diagnosisId)
    const talk = state.conversations[`${doctorId}-${patientId}`]
    return talk ? { scene: 'HAS_CHAT_TOPIC', topicId: talk.topicId } : { scene: 'NO_CHAT_TOPIC' }
  })
  clinic.post(herbPurchaseApi.sendAdjustDiagnosisMsg, ({ body }) => {
    const talk = clinic.conversations.at(body.topicId)
    clinic.conversations.hear(talk, {
      msgType: 'MsgText',
      msgDesc: '医生您好，处方暂时买不到药，麻烦您调整一下。',
    })
  })
  // Gives the whole plan to the first patient of this account. If there is none, the refusal falls
  // on the first prescription, before anything has been altered. Clearing alert and the condition
  // of single removes what was recorded against buying it.
  clinic.post(herbPurchaseApi.claimDiagnosis, ({ account, body, state }) => {
    const patient = Object.values(state.patients).find(({ personId }) => personId === account.personId)
    for (const prescription of planOf(state, body.diagnosisId)) {
      prescription.patientId = patient?.patientId ?? refuse(40010, '请先添加就诊人')
      delete prescription.alert
      delete prescription.single?.condition
    }
    return true
  })
  clinic.get(herbPurchaseApi.checkExistsValidOrder, () => true)
  // True only if the address is the account's own and has a longitude, the same test by which
  // price() sets hasPlace.
  clinic.post(herbPurchaseApi.autoSetAddressCoordinate, ({ account, body, state }) =>
    Boolean(addressesOf(state, account).find(({ addressId }) => addressId === body.addressId)?.longitude),
  )
})

/** A plain prescription, a plan of two, one whose form is open, and one for each alert, under the alert's kind. */
function seed(): Record<string, Prescription> {
  const base = { doctorId: 'd1', patientId: 'p1001', createdAt: Date.now() - 3_600_000 }
  const [sleep, stomach] = recipes
  // The facts come last and override the defaults. That is how dx3 swaps in the other recipe and
  // patient yet joins the plan of dx2, which makes dx2 a plan of two for two patients.
  const one = (diagnosisId: string, facts: Partial<Prescription> = {}): [string, Prescription] => [
    diagnosisId,
    { ...base, ...sleep, diagnosisId, planId: diagnosisId, ...facts },
  ]
  return Object.fromEntries([
    one('dx1'),
    one('dx2', { planId: 'dx2' }),
    one('dx3', { ...stomach, planId: 'dx2', patientId: 'p1002' }),
    one('formOpen', { formOpen: true }),
    // Long ago: they belong to no consultation.
    ...alertKinds.map(kind => one(kind, { alert: kind, createdAt: Date.UTC(2026, 0, 1) })),
  ])
}
