import type { HerbReceiver } from '@/server/types/buyHerb'
import type {
  BuyHerbFee,
  ExpressVO,
  HerbChooseInfo,
  HerbStatusVO,
  PharmacyVO,
  ReserveOffer,
} from '@/server/types/singlePurchase'

/** A courier with what it costs for this order. */
export interface PricedCourier extends ExpressVO {
  price?: NonNullable<BuyHerbFee['postCompanyCandidatesFeeMapV2']>[string]
}

/** What the clinic has said about a prescription that is for sale. */
interface Offer {
  forms: HerbChooseInfo
  /** missing until form, pharmacy and address are known */
  fee?: BuyHerbFee
  /** the next visit, which can be paid along with the medicine */
  reserve?: ReserveOffer
  /** empty without one */
  address: HerbReceiver
}

/** The same, with what is chosen in it. */
export interface Sale extends Offer {
  drugForm?: HerbStatusVO
  pharmacy?: PharmacyVO
  couriers: PricedCourier[]
  courier?: PricedCourier
}

export function saleOf(offer: Offer): Sale {
  const { forms, fee } = offer
  const couriers = (forms.expressVOS ?? []).map(courier => {
    const price = fee?.postCompanyCandidatesFeeMapV2?.[courier.postCompany]
    return { ...courier, price, expressIsSelected: Boolean(price?.selected) }
  })
  return {
    ...offer,
    drugForm: forms.herbHerbStatusVOS?.find(({ herbStatusIsSelected }) => herbStatusIsSelected),
    pharmacy: forms.pharmacyVOS?.find(({ pharmacyIsSelected }) => pharmacyIsSelected),
    couriers,
    courier: couriers.find(({ expressIsSelected }) => expressIsSelected),
  }
}
