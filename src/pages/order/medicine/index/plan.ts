import type {
  BuyHerbData,
  BuyHerbDiagnosisItem,
  BuyHerbQuery,
  CouponChoice,
  DrugType,
  Express,
  HerbChoice,
  HerbFee,
  Packaging,
  Pharmacy,
} from '@/server/types/buyHerb'
import { INDEX_LIST } from '../herbStatus'

/** One prescription with what is chosen for it. */
export interface PlanItem extends BuyHerbDiagnosisItem {
  /** 处方一, 处方二 … */
  _idxName: string
  /** The drug form still waits for the patient's word. */
  _needConfirm: boolean
  _selectedDrugType?: DrugType
  _selectedPharmacy?: Pharmacy
  _expressList: Express[]
  _selectedExpress?: Express
  _selectedPackageType?: Packaging
  _fee?: HerbFee
  _selectedCouponDto?: CouponChoice
  _noNeedCoupon: boolean
  /** missing where the clinic lets nobody choose */
  _currentNum?: number
  _defaultRecommendPharmacy?: string
  _defaultRecommendExpress?: string
  _ifChangePharmacy: boolean
  _ifChangeExpress: boolean
}

export interface Plan extends Omit<BuyHerbData, 'diagnosisList'> {
  diagnosisList: PlanItem[]
  /** exactly one prescription, and it is an agreed one */
  _isOneSecret: boolean
  /** No drug form waits for the patient's word. */
  _confirmed: boolean
  /** The chosen pharmacy doesn't deliver to the address, and no alert says what to do. */
  outOfReach: boolean
  /** what the clinic proposed with the first price */
  recommended: Recommended[]
  /** Counts the prices: what the clinic said with a former one holds no longer. */
  pricing: number
}

/** What was chosen for a prescription at the first price. */
interface Recommended {
  diagnosisId: string
  secretPrescriptionId?: string
  secretPrescriptionVersion?: string
  changeDoctorPharmacy: '是' | '否'
  pharmacyName?: string
  postCompanyName?: string
}

const chosen = <Row extends { selected?: boolean }>(rows: readonly Row[] = []) =>
  rows.find(({ selected }) => selected)

/**
 * The clinic's reply with what is chosen in it. `confirmed` is what the request said about the drug forms, `former` the
 * plan with its last price.
 */
export function decorateBuyHerbData(
  { diagnosisList = [], ...data }: BuyHerbData,
  { _confirmed: confirmed = false }: Pick<BuyHerbQuery, '_confirmed'>,
  former?: Pick<Plan, 'recommended' | 'pricing'>,
): Plan {
  const items = diagnosisList.map((item, index): PlanItem => {
    const drugType = chosen(item.drugTypeTabs)
    const pharmacy = chosen(drugType?.pharmacies)
    const expressList = pharmacy?.expresses ?? []
    const express = chosen(expressList)
    const recommended = former?.recommended.find(({ diagnosisId }) => diagnosisId === item.diagnosisId)
    const first = recommended ?? {
      pharmacyName: pharmacy?.pharmacyName,
      postCompanyName: express?.postCompanyName,
    }
    return {
      ...item,
      _idxName: `处方${INDEX_LIST[index] ?? index + 1}`,
      _needConfirm: Boolean(item.diagnosisInfo.materialDecoctionOptional) && !confirmed,
      _selectedDrugType: drugType,
      _selectedPharmacy: pharmacy,
      _expressList: expressList,
      _selectedExpress: express,
      _selectedPackageType: chosen(pharmacy?.packages),
      _fee: pharmacy?.fee,
      _selectedCouponDto: pharmacy?.fee?.couponDTO,
      _noNeedCoupon: pharmacy?.fee?.couponDTO?.status === 2,
      _currentNum: item.buyLimit && (item.buyLimit.buyTimes || 1),
      _defaultRecommendPharmacy: first.pharmacyName,
      _defaultRecommendExpress: first.postCompanyName,
      _ifChangePharmacy: pharmacy?.pharmacyName !== first.pharmacyName,
      _ifChangeExpress: express?.postCompanyName !== first.postCompanyName,
    }
  })
  return {
    ...data,
    diagnosisList: items,
    _isOneSecret: items.length === 1 && Boolean(items[0].secretDiagnosisInfo?.secretPrescriptionId),
    _confirmed: !items.some(({ _needConfirm }) => _needConfirm),
    outOfReach:
      !data.alert &&
      items.some(({ _expressList, _selectedExpress }) => _expressList.length && !_selectedExpress),
    recommended: former?.recommended ?? items.map(recommendationOf),
    pricing: (former?.pricing ?? 0) + 1,
  }
}

/** The choices as the clinic is told them. */
export function buildHerbChoices(
  { diagnosisList }: Pick<Plan, 'diagnosisList'>,
  remarkMap: Readonly<Record<string, string>>,
  ifChangePayment: boolean,
): HerbChoice[] {
  return diagnosisList.map(item => ({
    diagnosisId: item.diagnosisId,
    drugTypeId: item._selectedDrugType?.drugTypeId,
    numberOfCopies: item._currentNum,
    pharmacyId: item._selectedPharmacy?.pharmacyId,
    postCompany: item._selectedExpress?.postCompany,
    noNeedCoupon: item._noNeedCoupon,
    ticketIds: item._selectedCouponDto?.ticketIds,
    rightId: '',
    packageType: item._selectedPackageType?.name ?? '',
    remark: remarkMap[item.diagnosisId] ?? '',
    defaultRecommendPharmacy: item._defaultRecommendPharmacy,
    defaultRecommendExpress: item._defaultRecommendExpress,
    ifChangePharmacy: item._ifChangePharmacy,
    ifChangeExpress: item._ifChangeExpress,
    ifChangePayment,
  }))
}

const recommendationOf = (item: PlanItem): Recommended => ({
  diagnosisId: item.diagnosisId,
  secretPrescriptionId: item.secretDiagnosisInfo?.secretPrescriptionId,
  secretPrescriptionVersion: item.secretDiagnosisInfo?.secretPrescriptionVersion,
  changeDoctorPharmacy: item.changeDoctorPharmacy ? '是' : '否',
  pharmacyName: item._selectedPharmacy?.pharmacyName,
  postCompanyName: item._selectedExpress?.postCompanyName,
})
