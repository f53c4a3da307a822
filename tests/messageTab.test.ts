import { chatApi } from '@/server/endpoints/chat'
import { conversationListApi } from '@/server/endpoints/conversationList'
import { expect, journey } from './journey'

const talk = (doctorId: string, patientId: string, msgDesc: string, unread: number) => ({
  topicId: `${doctorId}-${patientId}`,
  doctorId,
  patientId,
  unread,
  messages: [
    { msgId: doctorId, msgType: 'MsgText', msgDesc, msgTime: Date.now(), from: doctorId, deleted: 0 },
  ],
})

journey(
  'finds each conversation with what is unread, for all patients and for one',
  async ({ patient, clinic }) => {
    await clinic.state({
      conversations: {
        'd1-p1001': talk('d1', 'p1001', '昨晚睡得怎么样？', 2),
        'studio-p1003': talk('studio', 'p1003', '按时吃饭，少吃甜食', 0),
      },
    })
    await patient.isLoggedIn()
    await patient.open('pages/tabbar/message')
    await patient.sees('昨晚睡得怎么样？')
    const unread = patient.page.getByLabel('2条未读')
    await unread.waitFor()

    // What arrives meanwhile shows without a request, in its row and on the tab.
    await clinic.push('mainUnreadNum', { msgId: 'm9', topicId: 'd1-p1001' })
    await patient.page.getByLabel('3条未读').waitFor()

    // A list that comes late for one patient never replaces another one's.
    await clinic.next(conversationListApi.selectDoctorVO, { delay: 1500 })
    const late = patient.nextAnswer(conversationListApi.selectDoctorVO)
    await patient.taps('林淑芬')
    await patient.taps('周小满')
    await patient.sees('按时吃饭，少吃甜食')
    await late
    await patient.seesNo('昨晚睡得怎么样？')

    await patient.taps('全部')
    await patient.taps('陈静怡')
    await patient.arrivesAt('pages/inquiry/chat', { doctorId: 'd1', patientId: 'p1001' })
    await patient.sees('昨晚睡得怎么样？')
    await expect.poll(() => clinic.requests(chatApi.chatMessageList)).not.toHaveLength(0)
    await patient.sees('购买复诊后和医生说话')

    // What has been read is so also while the next list is missing.
    await clinic.next(conversationListApi.selectDoctorVO, { status: 0 })
    await patient.page.goBack()
    await patient.arrivesAt('pages/tabbar/message')
    await expect.poll(() => unread.or(patient.page.getByLabel('3条未读')).count()).toBe(0)

    // Whoever chooses a patient that was removed elsewhere finds the others' conversations.
    await clinic.state({ patients: { p1003: { personId: 'nobody' } } })
    await patient.taps('周小满')
    await patient.sees('昨晚睡得怎么样？')
  },
)
