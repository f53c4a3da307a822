import { getCloudOrganId } from '@/app/edition'
import { openPage } from '@/app/openPage'
import { adviceAddress, openWebPage } from '@/app/webPages'
import { showToast } from '@/runtime/feedback'
import { isStillOn, topPage } from '@/runtime/pages'
import { chatServicesApi } from '@/server/endpoints/chatServices'
import { http } from '@/server/http'
import type { MedicalRecord, PlanRow } from '@/server/types/personal'

const openOrder = (orderId?: string) => openPage('pages/order/medicine/orderDetail', { orderId })
const buy = (diagnosisId: string, more = {}) =>
  openPage('pages/order/medicine/index', { diagnosisId, ...more })

/** Where patients see a plan whose medicine they have: to buy it once more, or to read it. */
export type BoughtPage = 'pages/order/medicine/index' | 'pages/order/medicine/diagnosis'

/** Leads from a plan of the past to what can be done with it: buy it, follow its order, or read it. */
export async function openPlan(plan: PlanRow, record: MedicalRecord, bought: BoughtPage): Promise<unknown> {
  const { diagnosisId, hasPaid, herbOrderId, secretPrescId, doctorId } = plan
  if (getCloudOrganId()) return hasPaid ? openOrder(herbOrderId) : buy(diagnosisId)
  if (record.patientPrescription) return hasPaid ? openOrder(record.orderId) : buy(diagnosisId)
  if (plan.expire) return showToast({ title: '当前药方已失效', duration: 2000 })
  if (secretPrescId) {
    if (hasPaid) return openOrder(herbOrderId)
    if (plan.hasFillSecretInfo)
      return buy(diagnosisId, { sensorEntry: 'secretPresc', sensorSecretPrescId: secretPrescId })
    return openPage('pages/secret/fakeChat', { secretPrescId, doctorId })
  }

  const page = topPage()
  const status = Number(await http.get(chatServicesApi.getDiagnosisStatus, { diagnosisId }))
  // The patient has moved on by themselves meanwhile.
  if (page && !(await isStillOn(page))) return
  switch (status) {
    case 0:
      return buy(diagnosisId)
    case 1:
      return openPage(bought, { diagnosisId })
    case 2:
      return openWebPage(adviceAddress({ appId: '', diagnosisId }))
    case 3:
    case 4:
      return showToast({ title: '当前药方已失效，请联系医生' })
    case 6:
      return openPage('pages/order/medicine/treatmentDetail', { diagnosisId })
    case 7:
      return openOrder(herbOrderId)
    default:
      return showToast({ title: '该方案暂时无法查看，请联系医生' })
  }
}
