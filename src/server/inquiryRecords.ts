import { settings } from '@/app/settings'
import { md5 } from '@/utils/md5'
import { endpoint } from './endpoint'
import { http } from './http'
import type { InquiryRecordList, InquirySummary } from './types/doctorProfile'

/** Consultations that a doctor shows to everybody. The clinic wants most questions with a digest of their own. */
const inquiryRecordApi = {
  label: endpoint<{ doctorId: string }, InquirySummary>('/patientApi/v2/doctor/inquiryLabel'),
  list: endpoint<ListQuery & { sign?: string }, InquiryRecordList>('/patientApi/v2/doctor/inquiryList'),
  detail: '/patientApi/v2/doctor/inquiryDetail',
  message: '/patientApi/v2/doctor/inquiryMessage',
}

interface ListQuery {
  doctorId: string
  /** "top": the few on the doctor's profile */
  queryType: 'top' | 'list'
  /** empty for all */
  label: string
  /** `itemId` of the last record that is there already */
  from?: string
}

export const getInquiryLabel = (query: { doctorId: string }) => http.get(inquiryRecordApi.label, query)

/** The end is reached when a page has fewer records than its `pageSize`. */
export function getInquiryList(query: ListQuery) {
  const { doctorId, queryType, from = '' } = query
  if (queryType === 'top') return http.get(inquiryRecordApi.list, query)
  const sign = md5(`${settings.recordListText}${doctorId}_${from}`)
  return http.get(inquiryRecordApi.list, { ...query, from, sign })
}

export const getInquiryDetail = ({ recordId }: { recordId: string }) =>
  http.get(inquiryRecordApi.detail, { recordId, signKey: md5(`${settings.recordText}${recordId}0`) })

/** `msgTimeStamp`: `msgTime` of the last message that is there already; the end is reached with an empty page. */
export const getInquiryMessage = ({
  recordId,
  msgTimeStamp = '-1',
}: {
  recordId: string
  msgTimeStamp?: string
}) =>
  http.get(inquiryRecordApi.message, {
    recordId,
    msgTimeStamp,
    pageSize: 10,
    signKey: md5(`${settings.recordText}${recordId}${msgTimeStamp}`),
  })
