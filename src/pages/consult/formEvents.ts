/*
 * Binds a reporter to one query. Each call runs info() afresh, so events sent after the record has
 * loaded carry its patient and order.
 */
import { sensorNewConsultProcess } from '@/analytics/consultEvents'
import type { Properties } from '@/analytics/sensor'
import type { PatientInquiryInfo } from '@/server/types/inquiry'
import { inquiryFillType, type ConsultQuery } from './consultQuery'

/** Reports what happens on a page of the form, with whose consultation it is. */
export function formEvents(query: ConsultQuery, info: () => Partial<PatientInquiryInfo> | undefined) {
  return (event: string, properties?: Properties): void => {
    const { doctorId = query.doctorId ?? '', patientId, orderId } = info() ?? {}
    // The query's order goes first, and an empty one gives way to the loaded order. A caller's
    // properties come last and override.
    void sensorNewConsultProcess(event, {
      doctorId,
      Consultationorder_id: query.orderId || orderId,
      outpatient_id: patientId,
      if_form_complete: inquiryFillType(query),
      ...properties,
    })
  }
}
