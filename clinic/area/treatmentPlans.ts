/*
 * Answers two readings of what a doctor has prescribed. The first shows a whole plan with one of
 * its prescriptions opened, and adds buttons to reach the doctor and to buy or follow the order;
 * it is open to others than the owner, with less shown. The second shows a single prescription to
 * its owner alone, with patient, herbs, advice and reviews of the doctor on the same complaint.
 * Both only read the state and build their answer from it on each request.
 */
import { codesOf } from '@/server/endpoint'
import { treatmentPlansApi } from '@/server/endpoints/treatmentPlans'
import { formateDate } from '@/utils/time'
import { area, refuse } from '../clinic.ts'
import { complaintIn } from '../consultations/complaints.ts'
import { latestOrder } from '../consultations/consults.ts'
import { doctorOf, portrait } from '../doctors/doctor.ts'
import { reviewsOf } from '../doctors/reviews.ts'
import { parcelsOf } from '../herbs/parcel.ts'
import { belongsTo, planOf, prescriptionOf } from '../herbs/prescription.ts'
import { adviceOn, chatPage, servicePlan, sheetOf } from '../herbs/sheet.ts'
import { patientRecord } from '../people/patients.ts'
import { pictureOf } from '../pictures/addresses.ts'

const { GONE } = codesOf(treatmentPlansApi.treatmentInfo)

/** What doctors have prescribed, to be read. */
export default area(clinic => {
  clinic.get(treatmentPlansApi.treatmentInfo, ({ account, query, state }) => {
    // The plan is looked up by unionDiagnosisId if there is one, while diagnosisId alone decides
    // which of its prescriptions is opened.
    const plan = planOf(state, query.unionDiagnosisId || query.diagnosisId)
    // An id that isn't in the plan opens the first one. Only the withdrawal of the opened
    // prescription is tested next, so the others in a plan stay readable when one is withdrawn.
    const shown = plan.find(({ diagnosisId }) => diagnosisId === query.diagnosisId) ?? plan[0]
    if (shown.withdrawn) refuse(GONE, '医生已撤回该处方')
    // An order can be split into parcels, so the one holding this prescription is searched for.
    // Without an order or such a parcel, the button offers buying instead of the order.
    const order = state.herbOrders[shown.orderId ?? '']
    const parcel =
      order &&
      parcelsOf(state, order).find(({ prescription }) => prescription.diagnosisId === shown.diagnosisId)
    const prescriptionInfo = sheetOf(state, account, shown, Number(query.numberOfCopies) || 1)
    // Only the owner sees the disease in the titles: the second prescription is '处方2' with the
    // disease after it, and plain '处方2' for others. The link for buying names the plan's first
    // prescription, whichever one is opened.
    return {
      prescriptionInfo,
      followUpTreatPlan: servicePlan(),
      subPrescriptionList: plan.map(({ diagnosisId, disease, doses }, index) => ({
        diagnosisId,
        title: `处方${index + 1}${prescriptionInfo.orderOwner ? ` ${disease}` : ''}`,
        herbTypeStr: `共${doses}剂`,
        selected: diagnosisId === shown.diagnosisId,
      })),
      buttonInfo: {
        contactDoctorInfo: {
          showButton: belongsTo(state, account, shown),
          buttonText: '联系医生',
          jumpPage: chatPage(state, shown),
        },
        buyHerbOrCheckOrderInfo: parcel
          ? {
              buttonText: '查看订单',
              jumpPage: `/pages/order/medicine/orderDetail?orderId=${parcel.herbOrderId}`,
            }
          : {
              buttonText: '去购药',
              jumpPage: `/pages/order/medicine/index?diagnosisId=${plan[0].diagnosisId}`,
            },
      },
      sensorsDataInfoVO: { ifMultiDiagnosis: plan.length > 1, sumDiagnosisId: shown.planId },
    }
  })

  clinic.get(treatmentPlansApi.diagnosisInfo, ({ account, query, state }) => {
    const prescription = prescriptionOf(state, query.diagnosisId)
    // Stricter than treatmentInfo: nobody but the owner gets an answer, and the message is that
    // the prescription doesn't exist, so that others don't learn of it.
    if (!belongsTo(state, account, prescription)) refuse(40010, '处方不存在')
    const { doctorId, patientId, disease, symptom, herbs, doses } = prescription
    const doctor = doctorOf(state, doctorId)
    const { nickName, sexStr, ageStr } = patientRecord(state.patients[patientId])
    const advice = adviceOn(prescription)
    // A review is shown if its joined texts lead complaintIn to the same result as the disease
    // does; the filter runs before the cut, so up to five matching ones are found wherever they
    // stand. Without an earlier order, chatOrderType is 'quickConsult'.
    return {
      doctorId,
      doctorName: doctor.name,
      doctorHeadImage: portrait(doctor),
      patientId,
      patientName: nickName,
      patientSex: sexStr,
      patientAge: ageStr,
      createTime: formateDate(prescription.createdAt, 'm'),
      disease,
      diagnosis: symptom,
      payed: prescription.orderId !== undefined,
      expire: prescription.expired ?? false,
      prescType: 'herbPresc',
      desc: { totalNum: doses, dailyNum: 1, times: 2 },
      herbList: Object.entries(herbs).map(([name, weight]) => ({
        name,
        weight,
        unit: 'g',
        url: pictureOf('sign', name),
      })),
      auditor: '林静',
      other: advice.taboo,
      whenTime: advice.time,
      supplement: advice.note,
      comments: reviewsOf(state, doctor)
        .filter(
          ({ feedBack, chiefComplaint, comments }) =>
            complaintIn([feedBack, chiefComplaint, comments].join()) === complaintIn(disease),
        )
        .slice(0, 5)
        .map(review => ({
          handPicUrl: review.patientHeadUrl,
          nickName: review.commentShowPatientInfo,
          commentContent: review.comments,
          commentTime: review.newTime,
        })),
      chatOrderType: latestOrder(state, prescription) ? undefined : 'quickConsult',
    }
  })
})
