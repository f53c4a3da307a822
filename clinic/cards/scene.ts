import { regionOf, regionText } from '@/app/regions/addressRegion'
import { getAreaData } from '@/app/regions/regions'
import type { Pair, Saying } from '../chat/conversations.ts'
import type { State } from '../clinic.ts'
import { latestOrder } from '../consultations/consults.ts'
import { wordsOf } from '../consultations/inquiries.ts'
import { offeredFor } from '../coupons/coupon.ts'
import { doctorOf } from '../doctors/doctor.ts'
import { prescribe } from '../herbs/prescription.ts'
import { patientRecord } from '../people/patients.ts'
import type { Sample, Scene } from './sample.ts'

/** The cards as they are between these two, about what the patient has bought last. */
export async function cardsFor(state: State, pair: Pair, samples: Sample[]): Promise<Saying[]> {
  const patient = patientRecord(state.patients[pair.patientId])
  const region = regionOf(await getAreaData(), patient.areaCode.split('-'))
  const orderId = latestOrder(state, pair)?.orderId ?? ''
  const scene = {
    doctor: doctorOf(state, pair.doctorId),
    patient,
    area: regionText(region?.city),
    orderId,
    isPaste: wantsPaste(state, pair),
    now: new Date(),
    origin: state.web.origin,
  }
  return samples.map(sample => {
    const saying = sample(scene)
    return {
      orderId,
      ...saying,
      ...(saying.msgType === 'MsgDiagnosis' && { msgId: keepPlan(state, scene, saying) }),
    }
  })
}

/** Whoever asks for a paste, or has bought coupons for this doctor's, gets one. */
const wantsPaste = (state: State, pair: Pair): boolean =>
  wordsOf(state, pair).includes('膏方') ||
  offeredFor(state, state.patients[pair.patientId], 'herbOrder').some(
    ({ group, doctorId }) => group === 'gaofang' && doctorId === pair.doctorId,
  )

/** What a doctor sends as a plan is prescribed: it can be bought under the message's id. */
function keepPlan(state: State, { doctor, patient, isPaste }: Scene, { msgPayload = {} }: Saying): string {
  const { prescMsgVo = {}, prescMsgList = [prescMsgVo], latestHerbOrderId } = msgPayload
  let planId: string | undefined
  for (const { disease = '', diagnosis: symptom = '', charged, deleted } of prescMsgList) {
    const id: string = prescribe(state, {
      doctorId: doctor.doctorId,
      patientId: patient.patientId,
      madeAs: isPaste ? 'paste' : undefined,
      disease,
      symptom,
      withdrawn: Boolean(deleted),
      orderId: charged ? latestHerbOrderId : undefined,
      ...(planId && { planId }),
    })
    planId ??= id
  }
  return planId ?? ''
}
