import { get, post } from '../endpoint'
import type { ReserveVideoInfo } from '../types/videoOrder'

/** Times by video that doctors propose in the chat: the card is all that there is of one. */
export const videoReservationsApi = {
  /** code 40002: the answer comes too late */
  confirmReserve: post<{ reserveId: string; /** 1: the patient can */ confirm: 0 | 1 }, unknown>(
    '/patientApi/video/reserve/confirmReserve',
  ),
  getVideoInfo: get<{ reserveId: string }, ReserveVideoInfo>('/patientApi/video/reserve/getVideoInfo'),
}
