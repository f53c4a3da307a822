import type { DoctorServiceData, DoctorServiceEntry } from '@/server/types/doctorProfile'
import { patientCountText, satisfactionText } from '../doctor-card/figures'

/** What a service costs; where something else matters more to the patient, that: a free time, or why it is closed. */
export function priceText(service: DoctorServiceEntry): string {
  const { open, serviceType, servicePrice, virtualText, appendOccupiedText = '' } = service
  if (!open) return appendOccupiedText
  const { reserveOrderText, appointmentStatusText, questionStatusText } = service
  const status = {
    charge: reserveOrderText,
    chargePhone: reserveOrderText,
    video: reserveOrderText,
    appointment: appointmentStatusText,
    followUp: questionStatusText,
  }[serviceType]
  if (status || !servicePrice) return status ?? ''
  return `¥${servicePrice}${virtualText ? `/${virtualText}` : ''}`
}

/** What speaks for the doctor while a patient chooses a service; nothing of a doctor with few patients. */
export function recommendation({
  serviceSum = 0,
  hideServiceCount,
  satisfactionLevel,
}: DoctorServiceData): string {
  if (serviceSum <= 50 || hideServiceCount) return ''
  const satisfaction = satisfactionText(satisfactionLevel)
  const praise = parseFloat(satisfaction) >= 97 ? `，满意度${satisfaction}` : ''
  return `医生累计接诊患者${patientCountText(serviceSum)}人次${praise}`
}
