/*
 * Builds the campaign pages from what doctors currently offer. `offersOf` picks the prescriptions
 * for both list pages, a flat one and one sorted into categories, and two goods from the shop are
 * added to each. The two detail pages look a single prescription up again by its id through
 * `offerOf`, so they also work for one that the lists left out. Nothing here changes the state; a
 * prescription that is taken back disappears with the next call.
 */
import { agreedCampaignsApi } from '@/server/endpoints/agreedCampaigns'
import type { CampaignItem, CampaignReview } from '@/server/types/agreedCampaign'
import type { AgreedPrescription } from '@/server/types/doctorProfile'
import { area, refuse, type State } from '../clinic.ts'
import { doctorOf, type Doctor } from '../doctors/doctor.ts'
import { formerReviewsOf } from '../doctors/patientVoices.ts'
import { prescriptionsOf } from '../doctors/writings.ts'
import { agreedPrice } from '../herbs/agreed.ts'
import { pictureOf } from '../pictures/addresses.ts'
import { goodsNamed } from '../shop/goods.ts'

/** What a campaign sells beside prescriptions. */
const besides = [goodsNamed('酸枣仁百合茶'), goodsNamed('玫瑰足浴包')]

/**
 * Carries the doctor along, because notes, reviews and prices are worked out from the offer alone.
 */
interface Offer extends AgreedPrescription {
  doctor: Doctor
}

/** by name: the kinds of prescription in it */
const categories: Record<string, string[]> = {
  四季膏方: ['膏方'],
  汤剂茶饮: ['汤剂', '代茶饮'],
  外用良方: ['外用'],
  居家常备: ['丸剂'],
}

const baseColor = '#f6ead2'
/**
 * Both list pages share this picture and the colour above.
 */
const headPicUrl = pictureOf('campaign', '经典名方', 750, 480)

/** Each prescription once, from a doctor whom many have consulted; nobody presents more than two. */
function offersOf({ agreedTakenBack, doctors }: State): Offer[] {
  // Keyed by name, so when two doctors offer the same prescription, the one with more patients
  // served keeps it. A map also keeps its order of insertion, which puts the busiest doctors'
  // offers first.
  const offers = new Map<string, Offer>()
  for (const doctor of Object.values(doctors).sort((a, b) => b.served - a.served)) {
    // Filtering comes before the cut to two: if a doctor's first prescription is already taken by
    // a busier colleague, the second and third move up. With the steps swapped, that doctor would
    // present just one.
    prescriptionsOf(doctor)
      .filter(its => !offers.has(its.secretPrescName) && !agreedTakenBack.includes(its.secretPrescId))
      .slice(0, 2)
      .forEach(its => offers.set(its.secretPrescName, { ...its, doctor }))
  }
  return [...offers.values()]
}

function offerOf(state: State, id = ''): Offer {
  // The doctor's id is the second part of the prescription's id: `a-b-c` leads to doctor `b`. Ids
  // must keep that form, or the prescription can't be found.
  const doctor = doctorOf(state, id.split('-')[1])
  const its = prescriptionsOf(doctor).find(({ secretPrescId }) => secretPrescId === id)
  // Unknown and taken back get the same answer, so an old link to a withdrawn prescription ends
  // here as well.
  if (!its || state.agreedTakenBack.includes(id)) refuse(150011, '该处方已下架')
  return { ...its, doctor }
}

/** What patients say of a prescription that has helped them. */
const reliefs: Record<string, string> = {
  养血安神膏: '能一觉睡到天亮',
  健脾祛湿茶饮: '肚子不胀了，人也轻快',
  温经止痛丸: '来月经不用再躺着了',
  产后调养膏: '汗少了，抱孩子也有劲',
  清咽润肺方: '嗓子清爽，夜里不咳了',
  疏肝解郁方: '心里敞亮，饭也吃得香',
  足浴暖身包: '脚是热的，睡得也沉',
  祛斑养颜膏: '斑淡了一圈，气色也好',
  祛湿止痒洗剂: '不痒了，红疹也退了',
  小儿消食糕: '肯好好吃饭了',
  鼻通香囊: '鼻子通了，换季没再感冒',
  活络热敷包: '脖子能转，弯腰也不疼',
  固本培元膏: '爬三层楼不喘，精神好多了',
  明目枸菊茶: '眼睛不干不涩，看书清楚了',
}

/**
 * Former patients' reviews are asked for with this prescription's diagnosis and relief in them.
 * Those without words or with a score of 3 or less are dropped before the cut, so up to six good
 * ones remain. A prescription without an entry in `reliefs` passes undefined.
 */
const reviews = ({ doctor, secretPrescName, diagnosis = '' }: Offer): CampaignReview[] =>
  formerReviewsOf(doctor, { complaint: diagnosis, relief: reliefs[secretPrescName] })
    .filter(({ comments, server }) => comments && server > 3)
    .slice(0, 6)
    .map(({ patientHeadUrl, commentShowPatientInfo = '', server, newTime, comments = '' }) => ({
      patientHeadUrl,
      patientName: commentShowPatientInfo,
      score: String(server),
      time: newTime,
      content: comments,
    }))

const noteOf = ({ doctor, effect = '' }: Offer) => `${doctor.name}${doctor.title}验方，${effect}`
/**
 * Two pictures, each with its words drawn in: whom it suits, then what it does.
 */
const details = ({ diagnosis = '', effect = '' }: Offer) =>
  [`适合：${diagnosis}`, `功效：${effect}`].map(words => pictureOf('campaign', words, 750, 300))

/** Campaigns that present what doctors have agreed with the clinic. */
export default area(clinic => {
  // Prescriptions and goods share one list here; the entries for goods are those with a
  // `commodityId` and `commodityType`.
  clinic.get(agreedCampaignsApi.marketingSecretPrescList, ({ state }) => ({
    baseColor,
    headPicUrl,
    secretInfoList: [
      ...offersOf(state).map(({ secretPrescId, secretPrescName }) => ({
        secretId: secretPrescId,
        headUrl: pictureOf('campaign', secretPrescName, 330, 330),
      })),
      ...besides.map(({ id, name }) => ({
        commodityId: id,
        commodityType: 1,
        headUrl: pictureOf('goods', name, 330, 330),
      })),
    ],
  }))

  clinic.get(agreedCampaignsApi.getSecretPrescActivityPage, ({ state }) => {
    const offers = offersOf(state)
    // `type` tells the two kinds of item apart on this page: 2 for goods, 1 for prescriptions.
    // Their price is turned into a number, to sit beside the prescriptions' prices.
    const goods = besides.map(({ id, name, image, price }): CampaignItem => ({
      itemId: id,
      name,
      price: Number(price),
      itemPicUrl: image,
      type: 2,
    }))
    // Goods go into the last category, at present 居家常备. A category added below it would take them
    // over.
    const withGoods = Object.keys(categories).at(-1)
    // A category is shown even when no offer fits it. An offer whose type stands in none of the
    // categories doesn't appear on this page, though the flat list still has it.
    return {
      baseColor,
      headPicUrl,
      secretCategoryList: Object.entries(categories).map(([name, kinds]) => ({
        categoryId: name,
        categoryPicUrl: pictureOf('campaign', name, 702, 120),
        secretPrescInfoList: [
          ...offers
            .filter(({ prescTypeStr = '' }) => kinds.includes(prescTypeStr))
            .map(offer => ({
              itemId: offer.secretPrescId,
              name: offer.secretPrescName,
              price: agreedPrice(offer),
              itemPicUrl: pictureOf('cover', offer.secretPrescName, 300, 300),
              type: 1,
            })),
          ...(name === withGoods ? goods : []),
        ],
      })),
    }
  })

  // Here the price is a text with 起 behind it, whereas the other detail call gives the bare
  // number.
  clinic.get(agreedCampaignsApi.aliActiveSecretPrescInfo, ({ query, state }) => {
    const offer = offerOf(state, query.secretPrescId)
    return {
      secretPrescId: offer.secretPrescId,
      secretPrescName: offer.secretPrescName,
      secretPlanName: noteOf(offer),
      effect: offer.doctor.doctorId,
      headPic: pictureOf('cover', offer.secretPrescName, 750, 500),
      price: `${agreedPrice(offer)}起`,
      evaluate: reviews(offer),
      detailsPic: details(offer),
    }
  })

  // The same offer in the shape of the categorised page, whose `itemId` for a prescription is its
  // `secretPrescId`.
  clinic.get(agreedCampaignsApi.getActivitySecretPrescDetail, ({ query, state }) => {
    const offer = offerOf(state, query.itemId)
    return {
      itemId: offer.secretPrescId,
      secretPrescId: offer.secretPrescId,
      title: offer.secretPrescName,
      name: noteOf(offer),
      doctorId: offer.doctor.doctorId,
      headPicUrl: pictureOf('cover', offer.secretPrescName, 750, 500),
      price: agreedPrice(offer),
      commentList: reviews(offer),
      detailPicUrlList: details(offer),
    }
  })
})
