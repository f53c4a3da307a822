import type { ChatPageInfo } from '@/server/types/chatPage'
import type { Talk } from './talk'

interface Moment {
  /** the patient is writing */
  focused: boolean
  /** a short consultation is running */
  isQuickRunning: boolean
  /** the doctor wants to end it */
  doctorAskEnd: boolean
}

/** What the chat page shows around the conversation. */
export function rulesOf({ info = {}, jump, hasOnceChat, isQuick, style }: Talk, moment: Moment) {
  const { focused, isQuickRunning, doctorAskEnd } = moment
  const { tabStatus = 0 } = info.chatOrderStatusTab ?? {}
  const isConsulting = info.orderStatusStr === 'consulting'
  const canLinkVideoPage = Boolean(jump?.canLinkVideoPage)
  /** after a treatment elsewhere the patient may answer once */
  const onceChanceAsk = Boolean(info.outsideDiagnoseCanChat) && hasOnceChat
  const isOpen = info.outsideDiagnoseCanChat ? hasOnceChat : isConsulting && !doctorAskEnd
  const isToBuy = info.outsideDiagnoseCanChat ? !hasOnceChat : !isConsulting

  const offersServices = isToBuy && !canLinkVideoPage
  const showStatusTab = tabStatus > 0
  const visibleQuickBar = isQuick && isQuickRunning
  const showTopToast = !jump && Boolean(info.toastVo?.type) && !isQuick && !isConsulting
  const canComment = info.chatOrderStatusTab?.canComment && !isQuick && !isConsulting && !canLinkVideoPage

  return {
    isConsulting,
    onceChanceAsk,
    /** the patient may send something */
    canWrite: isConsulting || Boolean(info.outsideDiagnoseCanChat),
    /** what the patient can buy or use; the newer styles also show it to whoever may write once */
    showServices: offersServices || (onceChanceAsk && style !== 'DEFAULT'),
    /** the doctor's services stand where the patient would write */
    offersServices,
    showFooter: isOpen || canLinkVideoPage,
    showInput: jump?.consultingWithoutVideo !== false || onceChanceAsk,
    isDisabledChatStatus: info.chatStatus === '0',

    visibleQuickBar,
    // One strip says how the consultation is; a running clock says more.
    showStatusTab: showStatusTab && !visibleQuickBar,
    showTopToast,
    showFestivalNotice:
      !showTopToast && !visibleQuickBar && !canComment && Boolean(info.festivalsNotice?.showNotice),
    /** what the doctor still wants to know */
    showToastVo:
      !focused && Boolean(jump ? jump.needReInquiry : info.showUploadInquiry || info.showUploadTongueFace),
    placeholder: placeholderOf(info),
  }
}

function placeholderOf({ outsideDiagnoseCanChat, chatStatus }: ChatPageInfo): string {
  if (outsideDiagnoseCanChat) return '您当前剩余1次回复机会'
  return chatStatus === '0' ? '医生确认预约后请按时前往' : '输入文字开始对话'
}
