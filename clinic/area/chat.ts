/*
 * Serves the chat page: what it shows at its head and foot, its messages, and what patients send.
 * Requests that concern one talk first go through `own`, which finds the conversation for the
 * account, and sending goes on through `openTalk`, which refuses once the consultation is over.
 * Text, pictures and videos are all turned into a saying and end in `hearPatient`. Conversations,
 * the settings of the answers and the chat's style are seeded here into the state that the
 * handlers share.
 */
import { chatApi } from '@/server/endpoints/chat'
import { stepRefusals } from '@/server/endpoints/olderIntake'
import type { ChatBaseInfo } from '@/server/types/chat'
import type { ChatStyle, TalkRequest } from '@/server/types/chatPage'
import { beginTalk, hearPatient } from '../chat/answers.ts'
import { chatPageOf, jumpOf } from '../chat/chatPage.ts'
import type { Conversation, Saying } from '../chat/conversations.ts'
import { ownTalk } from '../chat/ownTalk.ts'
import { pastTalk } from '../chat/pastTalk.ts'
import { voice } from '../chat/sound.ts'
import { area, refuse, type State } from '../clinic.ts'
import { askWhatIsMissing } from '../consultations/olderForm.ts'
import { doctorOf, portrait } from '../doctors/doctor.ts'
import { serviceEntriesOf } from '../doctors/serviceEntries.ts'
import type { Account } from '../people/accounts.ts'
import { patientRecord, patientsOf } from '../people/patients.ts'
import { fileReply } from '../server/fileReply.ts'

declare module '../clinic.ts' {
  interface State {
    /** how the foot of the chat looks */
    // @force the chat in another style: {"chatStyle": {"grayVersion": "VERSION_A"}}
    chatStyle: { grayVersion: ChatStyle }
  }
}

/** What patients and doctors may not settle between themselves. */
const sensitiveWords = ['加微信', '微信号', '转账', '私下']

/**
 * A doctor with a studio makes the talk a group: its members are looked up one by one and keyed by
 * doctor id. Without a studio, or with an empty one, both group flags are false and the map is
 * empty.
 */
function baseInfoOf(state: State, { doctorId, patientId }: Conversation): ChatBaseInfo {
  const doctor = doctorOf(state, doctorId)
  const members = doctor.studio?.map(id => doctorOf(state, id)) ?? []
  return {
    doctorName: doctor.name,
    doctorImg: portrait(doctor),
    patientImg: patientRecord(state.patients[patientId]).headUrl,
    doctorOffline: false,
    groupTopic: members.length > 0,
    showStudioMemberInfo: members.length > 0,
    memberInfoMap: Object.fromEntries(
      members.map(member => [
        member.doctorId,
        { memberId: member.doctorId, memberName: member.name, memberImg: portrait(member) },
      ]),
    ),
  }
}

/** The talk between patients and doctors. */
export default area(clinic => {
  const { conversations } = clinic
  clinic.seed('conversations', pastTalk)
  clinic.seed('answers', () => ({ pause: 2500, late: ['away'] }))
  clinic.seed('chatStyle', () => ({ grayVersion: 'DEFAULT' }))

  const own = (account: Account, talk: Partial<TalkRequest>) => ownTalk(clinic, account, talk)

  // An account may listen to a topic only if the topic's id ends in "-" and the id of one of its
  // patients. The hyphen matters: without it, patient "12" would also match a topic that ends in
  // "-312".
  clinic.sockets.on(
    'aLi/chatMsg/',
    () => {},
    (account, topicId) =>
      patientsOf(clinic.state, account).some(({ patientId }) => topicId.endsWith(`-${patientId}`)),
  )

  // Opens the talk before it answers, so the topic that the app is sent to has already begun.
  // Which form the app shows depends on the doctor: `newFlowPath` is false for those with
  // `olderForm`.
  clinic.post(chatApi.selectFlowPath, ({ account, body }) => {
    const conversation = own(account, body)
    beginTalk(clinic, conversation)
    const { olderForm } = doctorOf(clinic.state, conversation.doctorId)
    return { newFlowPath: !olderForm, topicId: conversation.topicId }
  })
  clinic.get(chatApi.chatPageJump, ({ account, query, state }) => jumpOf(state, own(account, query)))
  // The app learns its next step from a refusal. `askWhatIsMissing` comes first and its result
  // isn't used, so it can change the outcome only by refusing. If it lets the request pass, the
  // refusal `TO_CHAT` carries the topic and the patient along.
  clinic.get(chatApi.inquiryBlank, ({ account, query }) => {
    const conversation = own(account, query)
    const { topicId, patientId } = conversation
    askWhatIsMissing(clinic.state, account, conversation)
    // An order for a video ends here with an empty success, since `TO_CHAT` would lead the app
    // into the chat.
    if (query.isVideoOrder) return
    refuse(stepRefusals.TO_CHAT, '可以开始对话', { topicId, patientId, isQuick: false })
  })
  clinic.get(chatApi.judgeUploadLinkEffect, () => undefined)

  clinic.get(chatApi.chatGray, ({ query, state }) =>
    // Everybody here is offered invoices.
    query.featureId === 'invoiceViewStyleGray' ? { grayVersion: 'VERSION_A' as const } : state.chatStyle,
  )
  // Both halves of the page in one answer. Where they share a field, the base info wins because it
  // is spread last.
  clinic.get(chatApi.chatMore, ({ account, query, state }) => {
    const conversation = own(account, query)
    return { ...chatPageOf(state, conversation), ...baseInfoOf(state, conversation) }
  })
  clinic.get(chatApi.chatPageOrderInfo, ({ account, query, state }) => chatPageOf(state, own(account, query)))
  clinic.get(chatApi.chatPageBaseInfo, ({ account, query, state }) => baseInfoOf(state, own(account, query)))
  clinic.get(chatApi.getDoctorServiceEntryList, ({ query, state }) => ({
    bannerEntries: [],
    entryServices: serviceEntriesOf(state, doctorOf(state, query.doctorId)),
  }))

  clinic.get(chatApi.chatMessageList, ({ account, query }) => {
    return conversations.read(own(account, query), query)
  })

  // Reports the words it finds and refuses nothing. A message without text gives an empty list.
  clinic.post(chatApi.checkChatMsg, ({ body }) => ({
    sensitiveWords: sensitiveWords.filter(word => body.msgDesc?.includes(word)),
  }))

  /** Only while they talk, or once after a treatment elsewhere. */
  function openTalk(account: Account, topicId?: string): Conversation {
    // With only the topic to go by, `own` has to find the conversation from it. The state of the
    // order is worked out afresh for each message, so a talk that ends while the page is open
    // takes no more of them.
    const conversation = own(account, { topicId })
    const { orderStatusStr, outsideDiagnoseCanChat } = chatPageOf(clinic.state, conversation)
    if (orderStatusStr !== 'consulting' && !outsideDiagnoseCanChat) refuse(140040, '问诊已结束，请重新购买')
    return conversation
  }

  const hear = (talk: Conversation, saying: Saying) => hearPatient(clinic, talk, saying)

  clinic.post(chatApi.sendChatMsg, ({ account, body }) => {
    const { msgId, msgType, msgDesc, topicId } = body
    hear(openTalk(account, topicId), { msgId, msgType, msgDesc })
    return { msgId }
  })

  clinic.post(chatApi.uploadChatImg, ({ account, body, files }) => {
    // This comes before the file is kept, so a picture for a finished talk is refused without
    // being stored.
    const talk = openTalk(account, body.topicId)
    const msgDesc = clinic.files.keep(files.imageFile ?? refuse(40026, '请选择图片'))
    hear(talk, { msgType: 'MsgPic', msgDesc })
  })

  clinic.post(chatApi.uploadChatVideo, ({ account, body, files }) => {
    const talk = openTalk(account, body.topicId)
    const videoUrl = clinic.files.keep(files.videoFile ?? refuse(40026, '请选择视频'))
    // The address of a video travels as JSON in `clientMeta`, while `msgDesc` holds only a label.
    // For pictures, `msgDesc` is the address itself.
    hear(talk, {
      msgType: 'MsgVideo',
      msgDesc: '[视频]',
      clientMeta: JSON.stringify({ videoUrl }),
    })
  })

  clinic.post(chatApi.uploadChatImgNew, ({ account, body }) => {
    const talk = openTalk(account, body.topicId)
    // Here the picture was uploaded beforehand and the body only names its key. A key without an
    // address is refused, so no message goes out with an empty picture.
    const msgDesc = clinic.files.addressOf(body.imageKey) ?? refuse(40026, '图片上传失败，请重新上传')
    hear(talk, { msgType: 'MsgPic', msgDesc })
  })

  // The length in seconds is read from the name after "voice-", which is six characters long.
  // "voice-12.mp3" gives 12, "voice-75.mp3" is cut to 60, and a name without a readable number, or
  // with 0, gives 1.
  clinic.web.get('/_sounds/:file{voice-.+}', ({ req }) =>
    fileReply(voice(Math.min(60, parseInt(req.param('file').slice(6)) || 1)), req.header('range')),
  )
  clinic.get(chatApi.clickMsgSound, ({ account, query, state }) => {
    // The request names only the message, so all conversations are searched. `own` is asked just
    // for the one that holds it, before the message is marked. The rest of its payload is kept.
    for (const conversation of Object.values(state.conversations)) {
      const voice = conversation.messages.find(({ msgId }) => msgId === query.msgId)
      if (voice && own(account, conversation)) voice.msgPayload = { ...voice.msgPayload, msgSoundRead: '1' }
    }
  })
})
