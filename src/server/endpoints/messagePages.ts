import { get } from '../endpoint'
import type { ListReply } from '../types/doctorProfile'
import type { Notice, PennantPage, RefundNote } from '../types/messagePages'

/** What a message in a chat, or a notice, leads to. */
export const messagePagesApi = {
  confirmDoctorUpload: get<{ prescPictureId: string; confirm: boolean }, unknown>(
    '/patientApi/chat/confirmDoctorUplaod',
  ),
  getInnerMsgList: get<{ pageNo: number; pageSize: number }, ListReply<Notice>>(
    '/patientApi/chat/getInnerMsgList',
  ),
  getInnerMsgNewInfo: get<{ msgId: string }, { msgUrl: string }>('/patientApi/chat/getInnerMsgNewInfo'),
  getRefundMsg: get<{ msgId: string }, RefundNote>('/patientApi/chat/getRefundMsg'),
  judgeDoctorUploadExpire: get<{ prescPictureId: string }, { imgUrl: string }>(
    '/patientApi/chat/judgeDoctorUploadExpire',
  ),
  pennantList: get<{ pageNo: number; pageSize: number; orderId: string }, PennantPage>(
    '/patientApi/chat/pennantList',
  ),
}
