import type {
  BuyHerbFee,
  ExpressVO,
  HerbChooseInfo,
  HerbStatusVO,
  PharmacyVO,
} from '@/server/types/singlePurchase'

/** A courier with what it costs for this order. */
export interface PricedCourier extends ExpressVO {
  price?: NonNullable<BuyHerbFee['postCompanyCandidatesFeeMapV2']>[string]
}

/** What the patient may choose for a prescription, what is chosen, and what it costs. */
export interface Sale {
  forms: HerbChooseInfo
  drugForm?: HerbStatusVO
  pharmacy?: PharmacyVO
  couriers: PricedCourier[]
  courier?: PricedCourier
  /** missing until form, pharmacy and address are known */
  fee?: BuyHerbFee
}

export function saleOf(forms: HerbChooseInfo, fee?: BuyHerbFee): Sale {
  const couriers = (forms.expressVOS ?? []).map(courier => {
    const price = fee?.postCompanyCandidatesFeeMapV2?.[courier.postCompany]
    return { ...courier, price, expressIsSelected: Boolean(price?.selected) }
  })
  return {
    forms,
    drugForm: forms.herbHerbStatusVOS?.find(({ herbStatusIsSelected }) => herbStatusIsSelected),
    pharmacy: forms.pharmacyVOS?.find(({ pharmacyIsSelected }) => pharmacyIsSelected),
    couriers,
    courier: couriers.find(({ expressIsSelected }) => expressIsSelected),
    fee,
  }
}
