/*
 * Turns a doctor into a row of a ranking, adding a recommendation and whether the visitor follows
 * them to the common brief.
 */
import type { RankDoctor } from '@/server/types/ranking'
import type { State } from '../clinic.ts'
import type { Account } from '../people/accounts.ts'
import { briefOf } from './cards.ts'
import { fieldOf } from './departments.ts'
import { canConsult, hospitalOf, hospitalRank, type Doctor } from './doctor.ts'

/**
 * Whoever has no list of follows gets an empty one, so the lookup below simply yields false.
 */
const followed = (state: State, visitor?: Account) => state.follows[visitor?.personId ?? ''] ?? []

export function rankDoctor(state: State, doctor: Doctor, visitor?: Account): RankDoctor {
  const { doctorId, served, diseases, fields, labels } = doctor
  // The method is the main field's, while the diseases beside it are the doctor's first three.
  const { method } = fieldOf(fields[0])
  return {
    ...briefOf(state, doctor),
    organRankInfo: { name: hospitalRank(hospitalOf(state, doctor)) },
    doctorLabel: labels,
    recommendReason: `擅长${diseases.slice(0, 3).join('、')}，以${method}为法，已接诊<b>${served}</b>位患者。`,
    openService: canConsult(doctor),
    collected: followed(state, visitor).includes(doctorId),
  }
}
