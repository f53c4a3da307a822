/*
 * Keeps the pick of a drug form and a pharmacy as two ids, from which the pharmacy list and the
 * combined choice are computed. The ids and the memory per form are filled once from the tabs; a
 * switch reads that memory, and picking a pharmacy writes it.
 */
import { computed, ref } from 'vue'
import type { DrugType } from '@/server/types/buyHerb'

export interface DrugChoice {
  drugTypeId: string
  pharmacyId: string
}

/** The choice of a drug form and its pharmacy. Each form remembers the pharmacy that was chosen for it. */
export function useDrugChoice(tabs: () => readonly DrugType[], needConfirm: boolean) {
  const proposed = tabs().find(({ selected }) => selected)
  const chosenPharmacy = proposed?.pharmacies?.find(({ selected }) => selected)?.pharmacyId ?? ''
  const curDrugTypeId = ref(needConfirm ? '' : (proposed?.drugTypeId ?? ''))
  const curPharmacyId = ref(needConfirm ? '' : chosenPharmacy)

  const lastPharmacyByDrugType = Object.fromEntries(
    tabs().map(({ drugTypeId, pharmacies }) => [
      drugTypeId,
      drugTypeId === curDrugTypeId.value ? chosenPharmacy : (pharmacies?.[0]?.pharmacyId ?? ''),
    ]),
  )

  const pharmacies = computed(
    () => tabs().find(({ drugTypeId }) => drugTypeId === curDrugTypeId.value)?.pharmacies ?? [],
  )
  // Stays undefined until both ids are set; with needConfirm both start empty.
  const choice = computed<DrugChoice | undefined>(() =>
    curDrugTypeId.value && curPharmacyId.value
      ? { drugTypeId: curDrugTypeId.value, pharmacyId: curPharmacyId.value }
      : undefined,
  )

  /** Whether the form can be bought. */
  function switchDrugType({ drugTypeId, pharmacies }: DrugType): boolean {
    if (!pharmacies?.length) return false
    curDrugTypeId.value = drugTypeId
    // A form with pharmacies a and b, left while b was picked, comes back with b, not a.
    curPharmacyId.value = lastPharmacyByDrugType[drugTypeId]
    return true
  }

  function selectPharmacy(pharmacyId: string): void {
    curPharmacyId.value = lastPharmacyByDrugType[curDrugTypeId.value] = pharmacyId
  }

  return { curDrugTypeId, curPharmacyId, pharmacies, choice, switchDrugType, selectPharmacy }
}
