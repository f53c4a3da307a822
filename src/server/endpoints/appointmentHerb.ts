import { get, post } from '../endpoint'
import type {
  AddressForm,
  AddressRecord,
  ForPrescription,
  OneAddress,
  OrderAddressChange,
} from '../types/address'
import type {
  BatchProposal,
  DiagnosisDetail,
  ExtraFeeOrder,
  HerbOrderDetail,
  HerbOrderPostInfo,
  OneParcel,
  OrderServiceCard,
} from '../types/herbOrder'
import type {
  DiagnosisServiceContent,
  DiagnosisServiceItem,
  DiagnosisServiceStatus,
  DoctorAdviceOrderInfo,
} from '../types/herbCare'
import type { AppointmentSlots, DutyCalendar, DutyCalendarRequest, DutyDoctor } from '../types/dutyCalendar'
import type { DoctorListItem } from '../types/doctor'
import type { ConsultStatusDetail, ConsultStatusRequest } from '../types/order'
import type {
  AdvancePayment,
  AdvancePaymentReply,
  AdvanceQuestion,
  PayAdvanceInfo,
} from '../types/payAdvance'
import type {
  OneRegistration,
  RefundReasons,
  RegistrationDetail,
  RegistrationOrder,
  RegistrationPageRequest,
  RegistrationPayPage,
  RegistrationPayRequest,
  RegistrationPlace,
  RegistrationTimeOption,
} from '../types/registration'
import type {
  BuyHerbBaseInfo,
  BuyHerbFee,
  BuyHerbOrder,
  BuyHerbPayRequest,
  ConfirmReply,
  ConfirmRequest,
  ExpressVO,
  HerbChooseInfo,
  PurchaseChoice,
} from '../types/singlePurchase'

type OneOrder = Pick<OneParcel, 'orderId'>
type OneExtraFee = { extraOrderId: string }

/** Appointments, medicine orders, delivery addresses, payments by another person. */
export const appointmentHerbApi = {
  deleteAddressURL: get<OneAddress, unknown>('/patientApi/address/deleteAddress'),
  /** answers the address's id */
  editAddressURL: post<AddressForm, string | undefined>('/patientApi/address/editAddress'),
  getAddressInfoByAddressIdURL: get<OneAddress, AddressRecord>(
    '/patientApi/address/getAddressInfoByAddressId',
  ),
  addressListURL: get<ForPrescription, AddressRecord[]>('/patientApi/address/getAddressList'),
  applyAdvance: get('/patientApi/advance/applyAdvance'),
  payAdvance: post<AdvancePayment, AdvancePaymentReply | undefined>('/patientApi/advance/payAdvance'),
  payAdvanceInfo: get<AdvanceQuestion, PayAdvanceInfo>('/patientApi/advance/payAdvanceInfo'),
  buyHerbBaseInfoURL: get<Partial<PurchaseChoice>, BuyHerbBaseInfo>('/patientApi/buyHerb/baseInfo'),
  checkHerbOrderPaid: get('/patientApi/buyHerb/checkHerbOrderPaid'),
  buyHerbConfirmURL: post<ConfirmRequest, ConfirmReply | undefined>('/patientApi/buyHerb/confirm'),
  buyHerbFeeURL: post<PurchaseChoice, BuyHerbFee | undefined>('/patientApi/buyHerb/fee'),
  herbChooseURL: get<PurchaseChoice, HerbChooseInfo>('/patientApi/buyHerb/herbChoose'),
  herbOrderPayURL: post<BuyHerbPayRequest, BuyHerbOrder | undefined>('/patientApi/buyHerb/herbOrderPay'),
  expressListURL: get<
    { pharmacyId: string; selectedCompany: string; areaId?: string; diagnosisId: string },
    { expressVOS?: ExpressVO[] } | undefined
  >('/patientApi/buyHerb/moreExpressList'),
  shareDiagnosis: post<
    { shareKey: string; timestamp: number; diagnosisId: string },
    { shareImageUrl?: string } | undefined
  >('/patientApi/buyHerb/shareDiagnosis'),
  getDPConsultStatus: get<ConsultStatusRequest, ConsultStatusDetail[]>(
    '/patientApi/buyInquiry/getDPConsultStatus',
  ),
  diagnosisServiceStatusURL: get<OneOrder, DiagnosisServiceStatus>(
    '/patientApi/diagnosis/diagnosisServiceStatus',
  ),
  emergencyCallApplyURL: post<{ serviceId: string }, unknown>('/patientApi/diagnosis/emergencyCallApply'),
  diagnosisInfoURL: get<{ diagnosisId: string; firstPresc: '1'; oc: 'alipay' }, DiagnosisDetail | undefined>(
    '/patientApi/diagnosis/getDiagnosisInfo',
  ),
  getDiagnosisServiceContent: get<{ diagnosisId: string }, DiagnosisServiceContent>(
    '/patientApi/diagnosis/getDiagnosisServiceContent',
  ),
  listDiagnosisService: get<{ doctorId: string; patientId: string }, DiagnosisServiceItem[]>(
    '/patientApi/diagnosis/listDiagnosisService',
  ),
  updateMedicineRemindURL: post<{ serviceId: string; switchStatus: 0 | 1 }, unknown>(
    '/patientApi/diagnosis/updateMedicineRemind',
  ),
  getDoctorSimpleInfo: get<{ doctorId: string }, DutyDoctor>('/patientApi/doctor/getDoctorSimpleInfo'),
  getAppointmentOrderDetail: get<Partial<OneRegistration>, RegistrationDetail | undefined>(
    '/patientApi/duty/appointmentOrderDetail',
  ),
  appointmentPayURL: post<RegistrationPayRequest, RegistrationOrder>('/patientApi/duty/appointmentPay'),
  getAppointmentPayPage: get<RegistrationPageRequest, RegistrationPayPage>(
    '/patientApi/duty/appointmentPayPage',
  ),
  /** Partner clinics ask for no reason. */
  appointmentRefund: post<OneRegistration & { reason?: string }, unknown>(
    '/patientApi/duty/appointmentRefund',
  ),
  /** answers what the patient is told */
  appointmentRemind: post<{ doctorId: string; dutyId: string; appointKey: string }, string>(
    '/patientApi/duty/appointmentRemind',
  ),
  appointmentRemindNew: post<
    { doctorId: string; dutyInfo: { dutyId: string; doctorMeet?: boolean }[] },
    string
  >('/patientApi/duty/appointmentRemindNew'),
  changeAppointmentTimeApi: get('/patientApi/duty/changeAppointmentTime'),
  confirmSelectTime: get<RegistrationPlace & { selectTime: string }, unknown>(
    '/patientApi/duty/confirmSelectTime',
  ),
  dutyList: get<DutyCalendarRequest, DutyCalendar>('/patientApi/duty/duty'),
  getAppointmentRefundReason: get<OneRegistration, RefundReasons>(
    '/patientApi/duty/getAppointmentRefundReason',
  ),
  getAppointmentTimeList: get<
    { doctorId: string; dutyId: string; customerOrgan: boolean; appointKey: string },
    AppointmentSlots
  >('/patientApi/duty/getAppointmentTimeList'),
  getAppointmentTimesApi: get('/patientApi/duty/getAppointmentTimes'),
  getSelectTime: get<RegistrationPlace, RegistrationTimeOption[]>('/patientApi/duty/getSelectTime'),
  payOrderDetail: get<OneExtraFee, ExtraFeeOrder>('/patientApi/extra/order/orderDetail'),
  payExtra: post<{ orderId: string; channel: string }, { payInfo?: string } | undefined>(
    '/patientApi/extra/order/payExtra',
  ),
  payExtraStatus: get<OneExtraFee, { payed: boolean }>('/patientApi/extra/order/payExtraStatus'),
  unPayOrderInfo: get<OneExtraFee, ExtraFeeOrder>('/patientApi/extra/order/unPayOrderInfo'),
  changeHerbOrderAddress: get<OrderAddressChange, unknown>('/patientApi/herbOrder/changeHerbOrderAddress'),
  confirmHerbBatchShip: post<{ orderId: string; herbBatchShipData: BatchProposal }, unknown>(
    '/patientApi/herbOrder/confirmHerbBatchShip',
  ),
  getHerbBatchShipInfoList: get<OneOrder, BatchProposal | undefined>(
    '/patientApi/herbOrder/getHerbBatchShipInfoList',
  ),
  getHerbOrderChangeAddressStatus: get<OneParcel, unknown>(
    '/patientApi/herbOrder/getHerbOrderChangeAddressStatus',
  ),
  getHerbOrderClaimInfo: get('/patientApi/herbOrder/getHerbOrderClaimInfo'),
  herbOrderDetailURL: get<OneOrder, OrderServiceCard | undefined>('/patientApi/herbOrder/getHerbOrderDetail'),
  getHerbOrderPostInfo: get<OneParcel, HerbOrderPostInfo>('/patientApi/herbOrder/getHerbOrderPostInfo'),
  getHerbOrderStatusApi: get('/patientApi/herbOrder/getHerbOrderStatus'),
  /** Without `deliver` it only says what asking for speed would mean. */
  deliverURL: post<OneOrder & { deliver: boolean }, string>('/patientApi/herbOrder/postUrgeDeliver'),
  allPatientListURL: get('/patientApi/userCenter/getAllPatientList'),
  jumpToWhereURL: get('/patientApi/userCenter/jumpToWhere'),
  getDoctorAdviceOrderInfoAPI: get<OneOrder, DoctorAdviceOrderInfo>(
    '/patientApi/v2/herbOrder/getDoctorAdviceOrderInfo',
  ),
  getNewOrderDetail: get<OneParcel, HerbOrderDetail>('/patientApi/v2/herbOrder/getHerbOrderDetail'),
  /** doctors to consult from afar, when the registration with this one is over */
  suggestApi: post<{ local: string; doctorId: string }, { result?: DoctorListItem[] } | undefined>(
    '/patientApi/v3/search/doctor/refund/suggest',
  ),
}
