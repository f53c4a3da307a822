import type { VideoPush } from '@/server/types/socket'
import { area, type Clinic } from '../clinic.ts'
import { topicOf } from '../conversations.ts'
import { doctorOf, portrait } from '../doctors/doctor.ts'

/** A doctor calls a patient's turn: the phone rings, whatever page is open. */
export function callUp({ state, sockets }: Clinic, orderId: string): void {
  const order = state.consultOrders[orderId]
  const { doctorId, patientId } = order
  const doctor = doctorOf(state, doctorId)
  const push: VideoPush = {
    type: 'CALL_START',
    orderId,
    topicId: topicOf(order),
    data: {
      doctorId,
      doctorName: doctor.name,
      doctorHeadUrl: portrait(doctor),
      patientId,
      patientName: state.patients[patientId].nickName,
      topicId: topicOf(order),
    },
  }
  sockets.tell(order, 'mainUnreadNum', { msgType: 'PUSHPatientVideoList', clientMeta: JSON.stringify(push) })
}

/** Calls by video. */
export default area(() => {})
