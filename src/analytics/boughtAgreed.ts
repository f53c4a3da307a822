/*
 * Looks up an agreed prescription by its id and sends one purchase event that merges its details
 * with the caller's fields and the tweet's. Later spreads win, so the prescription's own fields
 * override equal names in `about`.
 */
import { agreedPrescriptionsApi } from '@/server/endpoints/agreedPrescriptions'
import { http } from '@/server/http'
import { getTweetParams } from './arrival'
import { sensorTrack } from './sensor'

/** Tells the analytics that a patient came to buy an agreed prescription. */
export async function boughtAgreed(secretPrescId: string, copies: string | undefined, about: object) {
  const agreed = await http
    .get(agreedPrescriptionsApi.secretPrescInfo, { secretPrescId }, { silent: true })
    .catch(() => undefined)
  // A failed lookup also ends here, because the catch above turns it into undefined; the caller's
  // promise still resolves.
  if (!agreed) return
  const { name, version, status, number, effect, drugStore, treatment, boxNumber } = agreed
  // With a box number, copies of '3' are sent as 3, while undefined, '0' or 'abc' become 1.
  sensorTrack('medicine_order_buy', {
    ...about,
    fixedprescription_id: secretPrescId,
    fixedprescription_name: name,
    fixedprescription_vision: version,
    fixedprescription_status: status,
    fixedprescription_numder: String(number),
    fixedprescription_effect: effect,
    fixedprescription_drugstore: drugStore,
    fixedprescription_treatment: String(treatment),
    ...getTweetParams(),
    ...(boxNumber && {
      fixed_prescription_box_numbers: boxNumber,
      fixed_prescription_copies: Number(copies) || 1,
    }),
  })
}
