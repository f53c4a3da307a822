/*
 * Serves the pages of herbal medicine orders that are already paid: their progress, shipments,
 * courier details and what a patient may still change. Apart from the goods recommendation and the
 * address check, the handlers start with parcelOf, which finds the parcel for an account and order
 * id. The stage that stageOf gives for that parcel, or for one batch of it, then decides which
 * buttons, pictures and refusals follow. Confirming batches or urging the pharmacy writes to
 * parcel.facts, which the detail answer reads. Reading the detail may write there too, because
 * shippingOf notes that it has made its proposal.
 */
import { herbOrdersApi } from '@/server/endpoints/herbOrders'
import type { BatchShipping, HerbOrderDetail, OrderFee } from '@/server/types/herbOrder'
import { formateDate, ONE_DAY_TIMESTAMP } from '@/utils/time'
import { withMedicine } from '../chat/followUps.ts'
import { area, refuse, type State } from '../clinic.ts'
import { complaintIn } from '../consultations/complaints.ts'
import { doctorOf, portrait } from '../doctors/doctor.ts'
import { introductionFilm } from '../doctors/films.ts'
import { ARRIVED, type HerbOrder } from '../herbs/order.ts'
import {
  batchAt,
  batchId,
  boughtOf,
  checkRedirection,
  copiesOf,
  insuranceOf,
  isOnItsWay,
  isOpen,
  leavesOn,
  parcelOf,
  parcelsOf,
  proposalFor,
  stageOf,
  trackOf,
  type Parcel,
} from '../herbs/parcel.ts'
import { recipes, type Prescription } from '../herbs/prescription.ts'
import { priceOf, totalOf } from '../herbs/price.ts'
import { chatPage, servicePlan, sheetOf } from '../herbs/sheet.ts'
import type { Account } from '../people/accounts.ts'
import { patientRecord } from '../people/patients.ts'
import { pictureOf } from '../pictures/addresses.ts'
import { goodsNamed } from '../shop/goods.ts'

/** Of two prescriptions and arrived, better divided, divided, being paid back, paid by the insurance of Kunming. */
// @force 林淑芬's orders of medicine: pages/order/medicine/orderDetail?orderId=60001, or another one below
const known = {
  delivered: ARRIVED,
  large: '60002',
  inBatches: '60003',
  refunding: '60004',
  insured: '60005',
}

/**
 * Key in placements under which the care articles seeded below are stored.
 */
const ARTICLES = '3777e5f6a837426b93fac1bef2e129c3'

/**
 * Keyed by the courier's postCompany code. The record is partial, so a code without an entry
 * yields undefined, and callers have to cope with a missing number.
 */
const courierPhones: Partial<Record<string, string>> = {
  shunfeng: '95338',
  ems: '11183',
  newshansong: '4006126688',
}

/** Paid medicine on its way home, and what patients do about it meanwhile. */
export default area(clinic => {
  // This line and the next each run seed() anew, so prescriptions and orders come from separate
  // calls with slightly different clocks. They belong together through diagnosisId and orderId,
  // not through shared objects, so those ids must come out the same on each run.
  clinic.seed('prescriptions', () => seed().prescriptions)
  clinic.seed('herbOrders', () => seed().orders)
  // The spread gives this clinic an object of its own, so replacing a top-level field doesn't
  // change the imported withMedicine. The key joins doctor and patient, the same pair that the
  // orders in seed() use.
  clinic.seed('questions', () => ({ 'd1-p1001': { ...withMedicine } }))
  // Facts by order id. The numbers in batches are doses, one entry for each shipment, so [7, 7, 7]
  // sends 21 doses in three parts. Orders without an entry here start with nothing preset.
  clinic.seed('herbParcels', () => ({
    [known.inBatches]: { batches: [7, 7, 7], proposed: true },
    [known.refunding]: { stage: '退款中' },
    [known.insured]: { stage: '配送中', insured: true },
  }))
  clinic.seed('herbPace', () => ({ minutes: 2 }))
  clinic.seed('placements', () => ({
    [ARTICLES]: [
      { article_title: '中药怎么煎，药效才好', article_content: '冷水浸泡半小时，先大火后小火。' },
      { article_title: '服药期间的饮食宜忌', article_content: '生冷、辛辣、浓茶都先放一放。' },
      { article_title: '睡不好，试试这样按一按', article_content: '神门、三阴交，每晚各按三分钟。' },
    ].map((article, index) => ({
      ...article,
      article_id: `care${index + 1}`,
      article_url: pictureOf('cover', article.article_title),
    })),
  }))

  /** Where a batch goes: as ordered, or where the patient has sent it since. */
  function receiverOf({ herbOrderId, order }: Parcel, batch = '') {
    // A redirection is stored under the order id, a slash and the batch id. For an undivided
    // parcel the batch is empty, so the key ends in the slash, as in "60002/". Without a
    // redirection the order's own address counts. If the address id leads nowhere, the fields come
    // back undefined instead of failing. A comma at the end of the city is cut first, so "A,B,"
    // and "C" join to "A,B,C" without a doubled comma.
    const { addresses, redirectedParcels } = clinic.state
    const address = addresses[redirectedParcels[`${herbOrderId}/${batch}`] ?? order.addressId]
    return {
      receiver: address?.userName,
      receiverTel: address?.userPhone,
      destination: address && `${address.city.replace(/,$/, '')},${address.address}`,
      addressId: address?.addressId,
      areaId: address?.areaId,
    }
  }

  function shippingOf(parcel: Parcel): BatchShipping {
    // These are the parcel's own facts, not a copy made here: the assignment to facts.proposed
    // below is meant to last beyond this answer.
    const { facts } = parcel
    const { state } = clinic
    // Once the parcel is no longer open there is nothing left to divide, so no proposal is looked
    // up and the window stays closed.
    const proposal = isOpen(stageOf(state, parcel)) ? proposalFor(parcel) : undefined
    // Says it once; later the patient asks by the button.
    const displayPopupWindow = !facts.batches && !facts.proposed && proposal !== undefined
    // Must come after displayPopupWindow is computed, since that reads the same flag. The first
    // detail request for an open, undivided parcel with a proposal answers true, the next one
    // false.
    if (displayPopupWindow) facts.proposed = true
    return {
      batchShip: facts.batches !== undefined,
      createByType: 1,
      displayPopupWindow,
      herbBatchShipData: displayPopupWindow ? proposal : undefined,
      expressTrackList: facts.batches?.map((doseNum, index) => {
        // Batches are told apart by their position in facts.batches: the id, stage and leaving
        // time all derive from the index. Reordering or removing an entry would therefore give the
        // remaining ones another identity.
        const id = batchId(parcel, index)
        // Each batch has a stage of its own, so the address of a later batch may still be changed
        // when an earlier one has closed. A batch without a stage yet is shown as 待制作.
        const stage = stageOf(state, parcel, index)
        return {
          ...receiverOf(parcel, id),
          batchId: id,
          herbBatchShipInfo: {
            batchId: id,
            batchStatusName: stage ?? '待制作',
            doseNum,
            deliverTime: leavesOn(parcel, index),
            canModifyAddress: isOpen(stage),
          },
        }
      }),
    }
  }

  function detailOf(account: Account, parcel: Parcel, wanted = ''): HerbOrderDetail {
    const { state } = clinic
    const { herbOrderId, order, prescription, facts } = parcel
    const { doctorId, patientId, diagnosisId, planId } = prescription
    const bought = boughtOf(state, parcel)
    // Turns the batch id that was asked for into an index. Stage, receiver and courier track below
    // all use this one index, so they describe the same shipment.
    const batch = batchAt(parcel, wanted)
    const stage = stageOf(state, parcel, batch)
    const together = parcelsOf(state, order)
    // Stays undefined for an undivided order, which lets the ?? at modifyAddressInfo fall back to
    // the order's own stage. For a divided order, true or false stands: one open batch is enough
    // to show the button, even if the batch on view has closed.
    const hasOpenBatch = facts.batches?.some((_, index) => isOpen(stageOf(state, parcel, index)))
    // Looks for another prescription by the same doctor for the same patient that can still be
    // bought: unordered, unexpired, not withdrawn and without an alert or a single restriction. If
    // there is one, the page shows a reminder, and patientDiagnosisId names it instead of the
    // prescription on view.
    const unpaid = Object.values(state.prescriptions).find(
      other =>
        !other.orderId &&
        !other.alert &&
        !other.single &&
        !other.expired &&
        !other.withdrawn &&
        other.patientId === patientId &&
        other.doctorId === doctorId,
    )
    // A refund stage is excluded by its wording, because an order being paid back has no
    // preparation to show. This decides whether the tracing pictures are filled in or left as an
    // empty object.
    const isMade = !isOpen(stage) && !stage?.includes('退款')
    // A ticket fee whose content counts as zero is left out of feeList, so "0.00" makes no row
    // while "20.00" does, marked as decreasing. Other fees stay in the list whatever their amount.
    // The button for dividing the order needs three things at once: no batches yet, an open stage
    // and a proposal.
    return {
      tipInfo: unpaid && { tipType: 1, tipText: '您还有处方没有购药，别耽误了治疗' },
      prescriptionInfo: {
        ...sheetOf(state, account, prescription, copiesOf(parcel)),
        patientDiagnosisId: unpaid?.diagnosisId ?? diagnosisId,
        drugTypeId: bought.form?.drugTypeId,
        medicalInsuranceSource: facts.insured ? 'kmyb' : undefined,
      },
      herbOrderTab: together.map((each, index) => ({
        herbOrderId: each.herbOrderId,
        title: `处方${index + 1} ${each.prescription.disease}`,
        herbTypeStr: boughtOf(state, each).form?.drugTypeName,
        selected: each.herbOrderId === herbOrderId,
      })),
      followUpTreatPlan: servicePlan(),
      herbOrderInfo: {
        orderStatus: stage ?? '已审方',
        herbOrderId,
        doctorId,
        payMoney: bought.money,
        paySuccessTime: formateDate(order.paidAt, 's'),
        remarks: bought.remark,
        medicalInsurance: facts.insured,
        medicalInsuranceInfo: facts.insured ? insuranceOf(parcel, bought.money) : undefined,
        feeList: bought.fees
          .filter(({ feeId, content }) => feeId !== 'ticket' || Number(content))
          .map((fee): OrderFee => ({ ...fee, decreasing: fee.feeId === 'ticket' })),
      },
      buttonInfoVO: {
        canBatchShipInfo: {
          showButton: !facts.batches && isOpen(stage) && proposalFor(parcel) !== undefined,
        },
        showPurchaseAgain: {
          showButton: stage === '已签收',
          buttonText: '复诊续方',
          jumpPage: `/pages/doctorDetail/newDoctorDetail?doctorId=${doctorId}`,
        },
        contactDoctorInfo: {
          showButton: true,
          buttonText: '联系医生',
          jumpPage: chatPage(state, prescription),
        },
        modifyAddressInfo: { showButton: hasOpenBatch ?? isOpen(stage) },
        openAppointment: stage === '已签收',
      },
      expressTrack: {
        ...receiverOf(parcel, facts.batches && batchId(parcel, batch)),
        postCompanyId: bought.courier?.postCompany,
        logisticsInfos: trackOf(state, parcel, bought.pharmacy?.pharmacyName, batch),
        showUrgeDeliverButton: isOpen(stage),
        canUrgeDeliverButton: isOpen(stage) && !facts.urged,
      },
      pharmacyInfo: {
        pharmacyId: bought.pharmacy?.pharmacyId,
        pharmacyName: bought.pharmacy?.pharmacyName,
        herbTypeStr: bought.form?.drugTypeName,
        herbPicUrl: pictureOf('cover', bought.form?.drugTypeName ?? '中药'),
        transparentPharmacy: bought.pharmacy?.transparentPharmacy,
        pharmacyBusinessLicense: pictureOf('cover', '药品经营许可证'),
      },
      herbOrderTraceSourceInfo: isMade
        ? {
            operatingUrls: [pictureOf('cover', '调配')],
            herbUrls: Object.keys(prescription.herbs).map(herb => pictureOf('cover', herb)),
            packUrls: [pictureOf('cover', '包装')],
          }
        : {},
      herbOrderBatchShipVO: shippingOf(parcel),
      sensorsDataInfoVO: { ifMultiDiagnosis: together.length > 1, sumDiagnosisId: planId },
    }
  }

  clinic.get(herbOrdersApi.getNewOrderDetail, ({ account, query, state }) =>
    detailOf(account, parcelOf(state, account, query.orderId), query.batchId),
  )

  // Pictures of the preparation appear once the batch is no longer open, but a tracking number is
  // given only while isOnItsWay holds; otherwise the text is 暂无. The number joins QH, the order's
  // creation time and the batch counted from one: index 2 of an order created at 1700000000000
  // gives QH17000000000003.
  clinic.get(herbOrdersApi.getHerbOrderPostInfo, ({ account, query, state }) => {
    const parcel = parcelOf(state, account, query.orderId)
    const batch = batchAt(parcel, query.batchId)
    const { courier, pharmacy } = boughtOf(state, parcel)
    // A courier missing from the table leaves phone undefined, and telText follows it, so no label
    // appears without a number.
    const phone = courierPhones[courier?.postCompany ?? '']
    return {
      trackList: trackOf(state, parcel, pharmacy?.pharmacyName, batch),
      postCompanyName: courier?.postCompanyName,
      postCompanyTel: phone,
      telText: phone && `电话 ${phone}`,
      selfPharmacy: true,
      videoInfos: isOpen(stageOf(state, parcel, batch))
        ? []
        : [
            {
              tag: '按方抓药',
              type: 0,
              time: 42,
              url: introductionFilm,
              picUrl: pictureOf('cover', '抓药', 300, 220),
            },
            { tag: '复核称重', type: 1, picUrl: pictureOf('cover', '称重', 300, 220) },
            { tag: '打包寄出', type: 1, picUrl: pictureOf('cover', '打包', 300, 220) },
          ],
      introduces: ['审方', '抓药', '煎煮', '打包'].map(step => pictureOf('cover', step, 750, 900)),
      trackingNum: isOnItsWay(stageOf(state, parcel, batch))
        ? `QH${parcel.order.createdAt}${batch + 1}`
        : '暂无',
    }
  })

  clinic.get(herbOrdersApi.getHerbBatchShipInfoList, ({ account, query, state }) =>
    proposalFor(parcelOf(state, account, query.orderId)),
  )
  // Checks the stage again, because the parcel may have closed since the proposal was shown. The
  // ??= keeps the first division: a repeated confirmation changes nothing, so batch indexes
  // already in use stay valid.
  clinic.post(herbOrdersApi.confirmHerbBatchShip, ({ account, body, state }) => {
    const parcel = parcelOf(state, account, body.orderId)
    const proposal = proposalFor(parcel)
    if (!proposal || !isOpen(stageOf(state, parcel))) refuse(40023, '药品已制作完成，无法分批发货')
    parcel.facts.batches ??= proposal.herbBatchShipInfoList.map(({ doseNum }) => doseNum)
  })

  // Serves two steps with one answer. Without body.deliver it just returns the question to
  // confirm; with it, facts.urged is set, and detailOf then reports canUrgeDeliverButton as false.
  clinic.post(herbOrdersApi.deliver, ({ account, body, state }) => {
    const parcel = parcelOf(state, account, body.orderId)
    if (!isOpen(stageOf(state, parcel))) refuse(40023, '药品已制作完成，无需加急')
    if (body.deliver) parcel.facts.urged = true
    return '药房将优先为您配药，是否确认加急？'
  })

  clinic.get(herbOrdersApi.getHerbOrderChangeAddressStatus, ({ account, query, state }) =>
    checkRedirection(state, account, query),
  )

  // Flat summary of the order for the service card. The stage is taken without a batch index, so
  // it speaks for the parcel as a whole, and both status fields carry the same value.
  clinic.get(herbOrdersApi.herbOrderDetail, ({ account, query, state }) => {
    const parcel = parcelOf(state, account, query.orderId)
    const { prescription, order } = parcel
    const { form, pharmacy } = boughtOf(state, parcel)
    const { nickName, sexStr, ageMonths } = patientRecord(state.patients[prescription.patientId])
    const stage = stageOf(state, parcel)
    return {
      orderId: parcel.herbOrderId,
      personId: account.personId,
      doctorName: doctorOf(state, prescription.doctorId).name,
      consultantName: '小禾',
      pharmacyName: pharmacy?.pharmacyName,
      prescTypeStr: form?.drugTypeName,
      patientInfo: { patientName: nickName, patientSex: sexStr, patientAge: ageMonths },
      zhichiCardType: '处方',
      zhichiCardOrderStatus: stage,
      zhichiCrmOrderStatus: stage,
      zhichiPaySuccessTime: formateDate(order.paidAt, 's'),
    }
  })

  // The disease's wording leads to a complaint, and the complaint names the goods. The description
  // uses the complaint's own disease name, while the disease field returns the query's text
  // unchanged.
  clinic.get(herbOrdersApi.getRecommendGoods, ({ query, state }) => {
    const doctor = doctorOf(state, query.doctorId)
    const complaint = complaintIn(query.disease ?? '')
    const goods = goodsNamed(complaint.goods)
    return {
      onSale: true,
      headUrl: portrait(doctor),
      mainTitle: `${doctor.name}医生推荐`,
      subTitle: '搭配服用，调理更安心',
      recommendGoodsType: 'goods',
      recommendGoodsId: goods.id,
      recommendGoodsName: goods.title,
      recommendGoodsImage: goods.image,
      recommendGoodsPrice: goods.price,
      recommendGoodsVirtualPrice: goods.virtualPrice,
      recommendGoodsLabels: [{ text: '药食同源' }],
      recommendGoodsrDesc: `${complaint.disease}的日常调养`,
      disease: query.disease,
    }
  })
})

/** Paid orders, one for each case that is worth a look. */
function seed(): Pick<State, 'prescriptions'> & { orders: State['herbOrders'] } {
  const [sleep, stomach] = recipes
  const base = { doctorId: 'd1', patientId: 'p1001' }
  // The planId depends on the order id alone, so two prescriptions of one order share a plan even
  // when their diagnosisId differs. Each is dated 3,600,000 ms, one hour, before its order.
  const of = (orderId: string, ago: number, recipe: typeof sleep, diagnosisId = `dx-${orderId}`) => ({
    ...base,
    ...recipe,
    diagnosisId,
    planId: `dx-${orderId}`,
    orderId,
    createdAt: Date.now() - ago - 3_600_000,
  })
  const day = ONE_DAY_TIMESTAMP
  // Each row holds order id, age in milliseconds, number of copies and prescriptions. The second
  // prescription of the delivered order needs its own id, dx-more: both would otherwise get the
  // default id, and one would overwrite the other in the record built at the end.
  const plans: [string, number, number, Prescription[]][] = [
    [
      known.delivered,
      9 * day,
      1,
      [of(known.delivered, 9 * day, sleep), of(known.delivered, 9 * day, stomach, 'dx-more')],
    ],
    [known.inBatches, 8 * day, 3, [of(known.inBatches, 8 * day, sleep)]],
    [known.large, 0, 3, [of(known.large, 0, sleep)]],
    [known.refunding, day, 1, [of(known.refunding, day, stomach)]],
    [known.insured, day, 1, [of(known.insured, day, sleep)]],
  ]
  const orders = plans.map(([orderId, ago, numberOfCopies, plan]): HerbOrder => {
    const choices = plan.map(({ diagnosisId }) => ({
      diagnosisId,
      numberOfCopies,
      drugTypeId: 'decocted',
      rightId: '' as const,
      packageType: '',
      remark: '',
    }))
    // Sums come from priceOf, the same function that prices a purchase, so a seeded order can't
    // drift from the current price rules. Prescription and choice are paired by index, which works
    // because both lists are mapped from plan.
    const priced = plan.map((prescription, index) =>
      priceOf({ prescription, choice: choices[index], areaId: '110105', hasPlace: true, coupons: [] }),
    )
    // With checksDue at zero, the payment check has no refusals left to give for these orders.
    return {
      orderId,
      personId: '10001',
      diagnosisIds: plan.map(({ diagnosisId }) => diagnosisId),
      choices,
      addressId: 'a1002',
      fee: totalOf(priced),
      createdAt: Date.now() - ago,
      paidAt: Date.now() - ago,
      checksDue: 0,
    }
  })
  return {
    prescriptions: Object.fromEntries(
      plans.flatMap(([, , , plan]) => plan).map(prescription => [prescription.diagnosisId, prescription]),
    ),
    orders: Object.fromEntries(orders.map(order => [order.orderId, order])),
  }
}
