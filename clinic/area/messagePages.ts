/*
 * Answers the pages that a chat message or a notice opens: notices, a doctor's pennants, a refund,
 * a found medical record and an audio page. Notices and found records are kept in the clinic's
 * shared state and seeded here. Whatever belongs to a person is reached through their patients:
 * `messageOf` searches only the conversations of the account's patients, and a found record is
 * compared with the same list. A record can be opened for confirmation while `isTheirs` is unset;
 * the answer sets it, which closes the record.
 */
import { html } from 'hono/html'
import { messagePagesApi } from '@/server/endpoints/messagePages'
import type { DoctorTip } from '@/server/types/doctorProfile'
import type { Notice, Pennant } from '@/server/types/messagePages'
import { formateDate } from '@/utils/time'
import { area, refuse } from '../clinic.ts'
import { doctorOf, portrait } from '../doctors/doctor.ts'
import { pennantsOf } from '../doctors/pennants.ts'
import { pageOf } from '../doctors/search.ts'
import type { Account } from '../people/accounts.ts'
import { patientsOf } from '../people/patients.ts'
import { refundOf } from '../visits/charges.ts'

declare module '../clinic.ts' {
  interface State {
    notices: Notice[]
    /** records of other hospitals that a doctor found, by id: whose they may be, and what the patient said */
    foundRecords: Record<string, { patientId: string; imgUrl: string; isTheirs?: boolean }>
  }
}

/**
 * A tip without a patient's name is shown with an empty one, so the page gets a string in either
 * case.
 */
const shown = ({ tipImg, patientName = '', tipName, tipRemark, time }: DoctorTip): Pennant => ({
  giftImgUrl: tipImg,
  patientName,
  giftName: tipName,
  giftRemark: tipRemark,
  createTimeStr: time,
})

/** What a message in a chat, or a notice, leads to. */
export default area(clinic => {
  // Twelve notices are more than a short page holds, so paging can be seen. `at % 3` is 0 for n1,
  // n4, n7 and n10: these lead to a page, the others have an empty `msgUrl`.
  clinic.seed('notices', () =>
    Array.from({ length: 12 }, (_, at) => ({
      msgId: `n${at + 1}`,
      sendTime: `2026-12-${20 - at} 09:00`,
      msgTitle: at % 2 ? '问诊须知' : '春节期间的配送安排',
      msgText: at % 2 ? '拍舌照请在自然光下进行，不要开美颜。' : '节日期间中药照常煎制，部分地区晚一天送达。',
      msgUrl: at % 3 ? '' : '/pages/personal/about',
    })),
  )
  clinic.seed('foundRecords', () => ({
    pic1: {
      patientId: 'p1001',
      imgUrl: '/tieshan/file/getFile/sepic/fe_static/image/medical-record-sample.svg',
    },
  }))

  clinic.get(messagePagesApi.getInnerMsgList, ({ query, state }) => pageOf(state.notices, query))
  clinic.get(messagePagesApi.getInnerMsgNewInfo, ({ query, state }) => {
    const notice = state.notices.find(({ msgId }) => msgId === query.msgId) ?? refuse(40010, '通知不存在')
    return { msgUrl: notice.msgUrl ?? '' }
  })

  clinic.get(messagePagesApi.pennantList, ({ query, state }) => {
    const { orderId = '' } = query
    const given = state.pennants.find(pennant => pennant.orderId === orderId)
    // The pennant given for the order decides whose page this is, then the order itself, and d1
    // stands in when neither is found.
    const doctor = doctorOf(state, (given ?? state.consultOrders[orderId])?.doctorId ?? 'd1')
    const pennants = pennantsOf(state, doctor)
    return {
      doctorImgUrl: portrait(doctor),
      doctorName: doctor.name,
      first: shown(given ?? pennants[0]),
      items: pageOf(pennants.map(shown), query),
    }
  })

  /** A message that stands in one of the person's own conversations. */
  function messageOf(account: Account, msgId = '') {
    const patients = patientsOf(clinic.state, account).map(({ patientId }) => patientId)
    for (const talk of Object.values(clinic.state.conversations)) {
      // Gives false for somebody else's conversation and undefined when the id isn't in it; both
      // let the loop go on to the next one.
      const message =
        patients.includes(talk.patientId) && talk.messages.find(message => message.msgId === msgId)
      if (message) return { message, talk }
    }
    return refuse(40010, '消息不存在')
  }

  clinic.get(messagePagesApi.getRefundMsg, ({ account, query, state }) => {
    const { message, talk } = messageOf(account, query.msgId)
    const { orderId = '' } = message
    const visit = state.visits[orderId]
    // An order id that belongs to a visit gets the refund worked out by `refundOf`, a consultation
    // its whole price. If the message names neither, `money` stays undefined and the page shows an
    // empty amount instead of ¥0.00; a price of 30 becomes ¥30.00.
    const money = visit ? refundOf(state, visit) : state.consultOrders[orderId]?.price
    return {
      patientName: state.patients[talk.patientId].nickName,
      doctorName: doctorOf(state, talk.doctorId).name,
      orderPrice: money === undefined ? '' : `¥${money.toFixed(2)}`,
      refundTime: formateDate(Number(message.msgTime), 'm'),
      refundDesc: `${visit ? '预约已取消' : '医生未能接诊'}，款项原路退回`,
    }
  })

  clinic.get(messagePagesApi.judgeDoctorUploadExpire, ({ account, query, state }) => {
    const record = state.foundRecords[query.prescPictureId ?? '']
    // An unknown picture id leaves `record` undefined, which matches no patient, so it's refused
    // just like a record of somebody else.
    const isOwn = patientsOf(state, account).some(({ patientId }) => patientId === record?.patientId)
    // Compared with undefined because false is an answer too: a patient who said that the record
    // isn't theirs isn't asked again.
    if (!isOwn || record.isTheirs !== undefined) refuse(40010, '该病历已确认或已失效')
    return { imgUrl: record.imgUrl }
  })
  clinic.get(messagePagesApi.confirmDoctorUpload, ({ account, query, state }) => {
    const record = state.foundRecords[query.prescPictureId ?? '']
    if (!patientsOf(state, account).some(({ patientId }) => patientId === record?.patientId))
      refuse(40010, '该病历已确认或已失效')
    // The query carries text, so only the word 'true' counts as yes; anything else is stored as
    // false.
    record.isTheirs = query.confirm === 'true'
  })

  clinic.web.get('/vidozeravuro/alipay-audio.html', context => {
    // This route gets a bare web context without an account, so the ticket in the query has to
    // name the person. An unknown or absent ticket ends in a 404 before any conversation is
    // searched.
    const { ticket = '', msgId } = context.req.query()
    const account = clinic.state.accounts[clinic.state.tickets[ticket]]
    if (!account) return context.notFound()
    const { message } = messageOf(account, msgId)
    return context.html(
      html`<!doctype html><meta charset="utf-8" /><audio controls src="${message.msgDesc ?? ''}"></audio>`,
    )
  })
})
