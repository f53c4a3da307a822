import type { AgreedPrescription } from '@/server/types/doctorProfile'
import { refuse, type State } from '../clinic.ts'
import { pictureOf } from '../pictures/addresses.ts'
import type { Prescription } from './prescription.ts'

/** What the summer campaign sells: an agreed prescription that is in stock at one price. */
export interface Plaster extends AgreedPrescription {
  /** yuan */
  price: number
  formerPrice: number
  /** how many copies one purchase may take */
  limit: number
  herbs: Prescription['herbs']
}

declare module '../clinic.ts' {
  interface State {
    /** by id of the agreed prescription */
    plasters: Record<string, Plaster>
    // @force plasters are sold: pages/active/25sanfu?doctorId=d1&activityId=sanfu, without `doctorId` nobody invites the patient
    // @force one of them is chosen already: the same with secretPrescId=plaster-nose
    // @force what was bought: pages/personal/purchaseOrder?pageType=1
    // @force a plaster is sold out: {"plasterSale": {"soldOut": ["plaster-nose"]}}
    // @force the sale is over, and the page leads home: {"plasterSale": {"isOver": true}}
    plasterSale: { isOver: boolean; soldOut: string[] }
  }
}

const plaster = (
  name: string,
  diagnosis: string,
  effect: string,
  [price, formerPrice, limit]: [price: number, formerPrice: number, limit: number],
  herbs: Plaster['herbs'],
): Omit<Plaster, 'secretPrescId'> => ({
  secretPrescName: name,
  secretPrescPic: pictureOf('plaster', name),
  prescTypeStr: '贴剂',
  diagnosis,
  effect,
  price,
  formerPrice,
  limit,
  herbs,
})

const range = {
  'plaster-cough': plaster('止咳平喘三伏贴', '久咳气喘，遇冷加重', '温肺化痰，止咳平喘', [158, 218, 5], {
    白芥子: 12,
    延胡索: 12,
    甘遂: 6,
    细辛: 6,
  }),
  'plaster-nose': plaster('鼻敏通窍三伏贴', '鼻痒喷嚏，清涕不止', '温阳固表，宣通鼻窍', [168, 228, 5], {
    白芥子: 12,
    辛夷: 10,
    苍耳子: 6,
    细辛: 6,
  }),
  'plaster-stomach': plaster('暖胃健脾三伏贴', '胃寒腹泻，怕吃生冷', '温中散寒，健脾止泻', [168, 228, 3], {
    干姜: 10,
    肉桂: 6,
    吴茱萸: 6,
    白术: 12,
  }),
  'plaster-joint': plaster('祛寒通络三伏贴', '关节冷痛，阴雨天重', '祛风散寒，通络止痛', [198, 268, 3], {
    川乌: 6,
    独活: 10,
    威灵仙: 12,
    桂枝: 10,
  }),
  'plaster-child': plaster('小儿健体三伏贴', '反复感冒，食欲不振', '补肺健脾，增强体质', [158, 198, 2], {
    黄芪: 10,
    白术: 8,
    防风: 6,
    白芥子: 3,
  }),
}

/** The page names the price of the first one as the least. */
export const plasterRange = (): State['plasters'] =>
  Object.fromEntries(
    Object.entries(range).map(([secretPrescId, its]) => [secretPrescId, { ...its, secretPrescId }]),
  )

/** Refuses what can't be had right now. */
export function checkPlaster({ plasters, plasterSale }: State, id = ''): void {
  if (plasterSale.isOver) refuse(40019, '今年的三伏贴活动已结束')
  if (!plasters[id]) refuse(40010, '该产品不存在')
  if (plasterSale.soldOut.includes(id)) refuse(40021, `${plasters[id].secretPrescName}已售罄，请选择其他产品`)
}

/** What stands on the prescription that a patient buys: a patch for each of the three hottest spells in a copy. */
export const plasterRecipe = ({ herbs, limit, price }: Plaster) => ({
  herbs,
  doses: 3,
  most: limit,
  plasterPrice: price,
})
