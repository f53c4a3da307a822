import { get } from '../endpoint'
import type { RecoveryRecord, RecoveryRequest } from '../types/recovery'

/** What everybody may read of a patient's recovery. */
export const recoveriesApi = {
  /** the newest first */
  patientRecoveryDetail: get<RecoveryRequest, RecoveryRecord[] | undefined>(
    '/patientApi/doctor/patientRecoveryDetail',
  ),
}
