import { file, get, post, refusing, withData } from '../endpoint'
import type { ChatBaseInfo, ChatMessage, HistoryRequest, MessagePage } from '../types/chat'
import type {
  ChatOnlinePage,
  ChatPageInfo,
  ChatPageJump,
  ChatServices,
  ChatStyle,
  FlowPath,
  TalkRequest,
} from '../types/chatPage'
import { stepRefusals, type NextStep } from './olderIntake'

/** The talk between patients and doctors. */
export const chatApi = {
  chatPageJump: get<{ topicId: string }, ChatPageJump | { pageJumpParam: ChatPageJump }>(
    '/inquiryApi/inquiry/chatPageJump',
  ),
  selectFlowPath: post<{ doctorId: string; patientId: string }, FlowPath>(
    '/inquiryApi/inquiry/selectFlowPath',
  ),
  chatPageBaseInfo: get<TalkRequest, ChatBaseInfo>('/patientApi/chat/chatBaseInfo'),
  chatMessageList: get<HistoryRequest, MessagePage>('/patientApi/chat/chatMessageList'),
  chatMore: get<TalkRequest, ChatOnlinePage>('/patientApi/chat/chatOnlinePage'),
  chatPageOrderInfo: get<TalkRequest, ChatPageInfo>('/patientApi/chat/chatPageOrderInfo'),
  checkChatMsg: post<ChatMessage, { sensitiveWords?: string[] }>('/patientApi/chat/checkChatMsg'),
  clickMsgSound: get<{ msgId: string }, unknown>('/patientApi/chat/clickMsgSound'),
  getDoctorServiceEntryList: get<TalkRequest, ChatServices>('/patientApi/chat/getDoctorServiceEntryList'),
  inquiryBlank: refusing(
    get<TalkRequest & { isVideoOrder?: boolean }, unknown>('/patientApi/chat/inquiryBlank'),
    {
      ...stepRefusals,
      /** It is open, but who comes to a visit is still to be told. */
      TO_VISITOR: withData<NextStep>(140031),
    },
  ),
  judgeUploadLinkEffect: refusing(get<{ msgId: string }, unknown>('/patientApi/chat/judgeUploadLinkEffect'), {
    /** The link has been used, or is too old. */
    USED: 140023,
  }),
  sendChatMsg: post<ChatMessage, { msgId: string }>('/patientApi/chat/sendChatMsg'),
  uploadChatImg: file<unknown>('/patientApi/chat/uploadChatImg'),
  uploadChatImgNew: post<{ topicId: string; imageKey: string; imgUrlJudge: '' }, unknown>(
    '/patientApi/chat/uploadChatImgNew',
  ),
  uploadChatVideo: file<unknown>('/patientApi/chat/uploadChatVideo'),
  chatGray: get<{ featureId: string }, { grayVersion?: ChatStyle }>('/patientApi/common/gray'),
}
