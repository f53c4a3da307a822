/*
 * Accompanies patients who have bought medicine: advice on taking it, contact with the assistant,
 * reminders, an emergency call and the questions that come with an order. Handlers that work on
 * one order get its parcel through parcelOf with the account, and read doctor, patient and form of
 * the medicine from there. What the patient has switched on or asked for is kept per order in the
 * shared herbCare state, which careOf creates when first needed. The status request brings these
 * settings together with the parcel's stage.
 */
import { herbCareApi } from '@/server/endpoints/herbCare'
import { formateDate } from '@/utils/time'
import { questionCountOf, withMedicine } from '../chat/followUps.ts'
import { area, refuse } from '../clinic.ts'
import { doctorOf, portrait } from '../doctors/doctor.ts'
import { boughtOf, isOpen, parcelOf, parcelsOf, stageOf } from '../herbs/parcel.ts'
import { sheetOf } from '../herbs/sheet.ts'
import { pictureOf } from '../pictures/addresses.ts'

/** What a patient has made of the care that belongs to an order. */
interface Care {
  /**
   * Starts as true, so reminders are on until the patient switches them off.
   */
  reminds: boolean
  /**
   * Once true it stays so, which allows one emergency call per order.
   */
  called: boolean
}

declare module '../clinic.ts' {
  interface State {
    /** by the id of the medicine order */
    herbCare: Record<string, Care>
  }
}

const NOTICES = '719b1287acb1435f8e98acfa868a8b86'
const pids = [4, 3, 1, 7, 8]

/** How patients take their medicine, and what the clinic does for them meanwhile. */
export default area(clinic => {
  clinic.seed('herbCare', () => ({}))
  clinic.seed('placements', () => ({
    [NOTICES]: [
      { drugType: '饮片\n代煎', eatBan: '忌生冷、辛辣、油腻', eatNotice: '每日一剂，早晚饭后温服' },
      { drugType: '颗粒', eatBan: '忌生冷、浓茶', eatNotice: '每次一袋，开水冲匀后温服' },
    ],
  }))
  // Stores the defaults at the first access and returns the stored object itself, so callers can
  // change a setting by assigning to it. They pass the id of a parcel that parcelOf found for the
  // account, and not the id from the request.
  const careOf = (orderId: string): Care =>
    (clinic.state.herbCare[orderId] ??= { reminds: true, called: false })

  clinic.get(herbCareApi.getDoctorAdviceOrderInfo, ({ account, query, state }) => {
    const parcel = parcelOf(state, account, query.orderId)
    const doctor = doctorOf(state, parcel.prescription.doctorId)
    const { form, pharmacy } = boughtOf(state, parcel)
    // Empty if the form isn't known: the decoction text is then left out and the picture falls
    // back to '中药'. A form containing '饮片' gets the text, others don't.
    const herbTypeStr = form?.drugTypeName ?? ''
    return {
      doctorInfo: {
        doctorId: doctor.doctorId,
        doctorName: doctor.name,
        doctorTitle: doctor.title,
        department: doctor.fields[0],
        headerUrl: portrait(doctor),
      },
      prescriptionInfo: {
        ...sheetOf(state, account, parcel.prescription),
        hideHerbStr: `共${Object.keys(parcel.prescription.herbs).length}味药材`,
        decoctionUsageText: herbTypeStr.includes('饮片')
          ? '冷水浸泡半小时，大火煮开后小火煎30分钟，两煎合并分两次服。'
          : undefined,
      },
      pharmacyInfo: {
        pharmacyName: pharmacy?.pharmacyName,
        herbTypeStr,
        herbPicUrl: pictureOf('cover', herbTypeStr || '中药'),
      },
      orderStatusStr: stageOf(state, parcel),
    }
  })
  clinic.post(herbCareApi.getHowToUseConfig, ({ body, state }) => {
    const { name } = doctorOf(state, body.doctorId)
    return {
      type: 'doctor',
      content: `<p><b>${name}医生提醒您：</b></p><p>服药期间早睡，少吃生冷；感冒发热时先停药，再问医生。</p>`,
      qrCode: pictureOf('code', '医生助理'),
    }
  })
  clinic.post(herbCareApi.getContactAssistant, ({ body, state }) => ({
    icon_url: pictureOf('sign', '医生助理'),
    bg_color: '#fff6f2',
    page_title: '联系医生助理',
    page_img: pictureOf('poster', `${doctorOf(state, body.doctorId).name}医生的助理`, 750, 720),
    phone: clinic.settings.VITE_HOTLINE,
    phone_text: '拨打助理电话',
  }))

  clinic.get(herbCareApi.getDiagnosisServiceContent, () => ({
    enumPids: [2, ...pids],
    questionTimesPerWeek: withMedicine.remainFollowUpQuestions,
  }))
  // Starts from the account's paid orders and splits them into parcels before filtering, because
  // doctor and patient are known only from each parcel's prescription. One order can therefore
  // give several rows, or none.
  clinic.get(herbCareApi.listDiagnosisService, ({ account, query, state }) =>
    Object.values(state.herbOrders)
      .filter(({ paidAt, personId }) => paidAt && personId === account.personId)
      .flatMap(order => parcelsOf(state, order))
      .filter(
        ({ prescription: { doctorId, patientId } }) =>
          doctorId === query.doctorId && patientId === query.patientId,
      )
      .map(parcel => ({
        herbOrderId: parcel.herbOrderId,
        buyHerbTime: formateDate(parcel.order.paidAt, 'm'),
        herbStatus: boughtOf(state, parcel).form?.drugTypeName,
        diagnosis: parcel.prescription.disease,
      })),
  )
  clinic.get(herbCareApi.diagnosisServiceStatus, ({ account, query, state }) => {
    const parcel = parcelOf(state, account, query.orderId)
    const { reminds, called } = careOf(parcel.herbOrderId)
    // Urging is offered while the parcel's stage still counts as open and only if it hasn't been
    // urged before.
    const mayUrge = isOpen(stageOf(state, parcel)) && !parcel.facts.urged
    return {
      serviceId: parcel.herbOrderId,
      doctorId: parcel.prescription.doctorId,
      patientId: parcel.prescription.patientId,
      enumPids: pids,
      remindStatus: reminds ? 1 : 0,
      callStatus: called ? 1 : 0,
      remainQuestionTimes: Number(questionCountOf(state, parcel.prescription).remainFollowUpQuestions ?? 0),
      urgeDeliver: mayUrge ? 1 : 0,
    }
  })
  clinic.post(herbCareApi.updateMedicineRemind, ({ account, body, state }) => {
    // Only the number 1 switches reminders on; any other value switches them off.
    careOf(parcelOf(state, account, body.serviceId).herbOrderId).reminds = body.switchStatus === 1
  })
  clinic.post(herbCareApi.emergencyCallApply, ({ account, body, state }) => {
    const care = careOf(parcelOf(state, account, body.serviceId).herbOrderId)
    // A second request is refused before anything changes, and the app can see the first one as
    // callStatus 1.
    if (care.called) refuse(40010, '您已申请过紧急回呼')
    care.called = true
  })
})
