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
}

/** What was chosen at the first price: the clinic's recommendation. */
export interface Recommended {
  diagnosisId: string
  secretPrescriptionId?: string
  secretPrescriptionVersion?: string
  changeDoctorPharmacy: '是' | '否'
  pharmacyName?: string
  postCompanyName?: string
}

const chosen = <Row extends { selected?: boolean }>(rows: readonly Row[] = []) =>
  rows.find(({ selected }) => selected)

/** The clinic's reply with what is chosen in it. `confirmed` is what the request said about the drug forms. */
export function decorateBuyHerbData(
  { diagnosisList = [], ...data }: BuyHerbData,
  { _confirmed: confirmed = false }: Pick<BuyHerbQuery, '_confirmed'>,
  recommendedChoices: readonly Recommended[] = [],
): Plan {
  const items = diagnosisList.map((item, index): PlanItem => {
    const drugType = chosen(item.drugTypeTabs)
    const pharmacy = chosen(drugType?.pharmacies)
    const expressList = pharmacy?.expresses ?? []
    const express = chosen(expressList)
    const recommended = recommendedChoices.find(({ diagnosisId }) => diagnosisId === item.diagnosisId)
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
  }
}

/** The choices as the clinic is told them, with another one laid over. */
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

export const recommendationOf = ({ diagnosisList }: Plan): Recommended[] =>
  diagnosisList.map(
    ({ diagnosisId, secretDiagnosisInfo, changeDoctorPharmacy, _selectedPharmacy, _selectedExpress }) => ({
      diagnosisId,
      secretPrescriptionId: secretDiagnosisInfo?.secretPrescriptionId,
      secretPrescriptionVersion: secretDiagnosisInfo?.secretPrescriptionVersion,
      changeDoctorPharmacy: changeDoctorPharmacy ? '是' : '否',
      pharmacyName: _selectedPharmacy?.pharmacyName,
      postCompanyName: _selectedExpress?.postCompanyName,
    }),
  )
