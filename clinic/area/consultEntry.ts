/*
 * Lets patients start a sheet before paying, either empty or as a copy of an earlier one, and
 * lists the sheets they have sent. A new sheet needs an order, so an unpaid one is added first and
 * `inquiryFor` then finds or makes the inquiry that belongs to it. Orders, inquiries and patients
 * all live in the shared state.
 */
import { consultEntryApi } from '@/server/endpoints/consultEntry'
import { area, refuse } from '../clinic.ts'
import { addOrder, orderUnderWay, type ConsultOrder } from '../consultations/consults.ts'
import { inquiryFor } from '../consultations/inquiries.ts'
import { sheetOf } from '../consultations/questions.ts'
import { addUnnamedPatient, patientRecord } from '../people/patients.ts'

/**
 * Any other type, or none at all, counts as "charge".
 */
const serviceOf = (type = ''): Exclude<ConsultOrder['orderType'], 'meet'> =>
  type === 'video' || type === 'chargePhone' ? type : 'charge'

/** Illness records that patients begin before they buy: the sheet of an order that nobody has paid yet. */
export default area(clinic => {
  clinic.get(consultEntryApi.consultProcess, ({ state, visitor }) => ({
    hasHistorySnapshot: Object.values(state.inquiries).some(
      ({ patientId, sentAt }) => sentAt && state.patients[patientId]?.personId === visitor?.personId,
    ),
  }))
  // Only sheets that were sent and whose patient belongs to this account are listed, the latest
  // first. The total counts them all, not just the page.
  clinic.get(consultEntryApi.getHistoryInquiry, ({ account, query, state }) => {
    const sheets = Object.values(state.inquiries)
      .filter(({ patientId, sentAt }) => sentAt && state.patients[patientId]?.personId === account.personId)
      .sort((a, b) => (b.sentAt ?? 0) - (a.sentAt ?? 0))
    // Pages count from 1: page 2 with a size of 20 starts at 20 and ends before 40. A size that is
    // missing, zero or not a number becomes 20.
    const size = Number(query.pageSize) || 20
    const start = (Number(query.nowPage) - 1) * size
    return {
      totalNum: sheets.length,
      result: sheets.slice(start, start + size).map(({ inquiryId, patientId, answers }) => {
        const { nickName, sexStr, ageStr, headUrl } = patientRecord(state.patients[patientId])
        return {
          snapshotId: inquiryId,
          patientId,
          patientHeadImage: headUrl,
          nickName,
          label: `${sexStr} ${ageStr}`,
          conditionReport: answers.conditionReport,
        }
      }),
    }
  })

  clinic.post(consultEntryApi.createConsultSnapshot, ({ account, body, state }) => {
    const { doctorId } = body
    const orderType = serviceOf(body.serviceType)
    const former = body.sourceType === 1 ? sheetOf(state, account, body.snapshotId) : undefined
    // Without an earlier sheet nobody has said yet who is ill, so an unnamed patient stands in
    // until the form is filled in.
    const patientId = former?.patientId ?? addUnnamedPatient(state, account).patientId
    // Checked before the order is added, so that a refusal leaves no unpaid order behind.
    if (orderUnderWay(state, { doctorId, patientId, isVideo: orderType === 'video' })) {
      refuse(170002, '患者和医生正在问诊中')
    }
    const order = addOrder(state, {
      personId: account.personId,
      patientId,
      doctorId,
      orderType,
      status: 'unpaid',
      price: 0,
      startTime: '',
    })
    const { answers, questions, pictures } = former ?? {}
    // The answers are copied because later steps of the form write into that object; sharing it
    // would alter the earlier sheet as well. Without an earlier sheet there is nothing to assign,
    // and the new inquiry stays as it was made.
    Object.assign(
      inquiryFor(state, account, order),
      former && { answers: { ...answers }, questions, pictures },
    )
    return { snapshotId: order.orderId }
  })

  // Nothing is refused here: without an order under way, `hasConsulting` is false and type and id
  // are left undefined.
  clinic.get(consultEntryApi.getOrderInfo, ({ query, state }) => {
    const { doctorId = '', patientId = '', orderType } = query
    const order = orderUnderWay(state, { doctorId, patientId, isVideo: orderType === 'video' })
    return { hasConsulting: order !== undefined, orderType: order?.orderType, orderId: order?.orderId }
  })
})
