import { createGlimpses } from '@/runtime/glimpses'
import type { FoundHospital } from '@/server/types/search'

/** What stands on a hospital's page before the clinic has answered. */
export const hospitalGlimpses = createGlimpses<FoundHospital>()
