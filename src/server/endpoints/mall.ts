import { get } from '../endpoint'

/** The health mall, whose goods doctors advise. */
export const mallApi = {
  clickGuidance: get<{ guidanceId: string }, unknown>('/patientApi/youzan/mall/clickGuidance'),
}
