/*
 * Turns what a doctor has agreed with the clinic into the fields of a prescription, and prices its
 * medicine through the same calculation as other prescriptions.
 */
import type { AgreedPrescription } from '@/server/types/doctorProfile'
import { recipeFor, type MadeAs } from './prescription.ts'
import { priceOf } from './price.ts'

/**
 * A type that isn't listed gives undefined, and priceOf then falls back to the first form on
 * offer.
 */
const madeAs: Partial<Record<string, MadeAs>> = {
  膏方: 'paste',
  丸剂: 'pills',
  汤剂: 'decocted',
  贴剂: 'plaster',
}

/** What a doctor has agreed with the clinic, as it is issued. */
export const prescriptionFor = ({
  secretPrescId,
  secretPrescName,
  diagnosis,
  prescTypeStr = '',
}: AgreedPrescription) => ({
  disease: secretPrescName,
  symptom: diagnosis,
  agreed: secretPrescId,
  madeAs: madeAs[prescTypeStr],
})

/** What its medicine costs, in yuan. */
export function agreedPrice(offer: AgreedPrescription): string {
  const wanted = prescriptionFor(offer)
  const issued = { diagnosisId: '', planId: '', doctorId: '', patientId: '', createdAt: 0 }
  const prescription = { ...recipeFor(wanted), ...issued, madeAs: wanted.madeAs }
  const { fee } = priceOf({ prescription, areaId: '', hasPlace: false, coupons: [] })
  // priceOf puts the medicine first in its fee lines, so this leaves out processing, freight and
  // coupons.
  return fee.feeList?.[0]?.content ?? ''
}
