import { settings } from '@/app/settings'
import { md5 } from '@/utils/md5'
import { type InquiryListQuery, doctorProfilesApi } from './endpoints/doctorProfiles'
import { publicInquiriesApi } from './endpoints/publicInquiries'
import { http } from './http'

export const getInquiryLabel = (query: { doctorId: string }) => http.get(doctorProfilesApi.label, query)

/** The end is reached when a page has fewer records than its `pageSize`. */
export function getInquiryList(query: InquiryListQuery) {
  const { doctorId, queryType, from = '' } = query
  if (queryType === 'top') return http.get(doctorProfilesApi.list, query)
  const sign = md5(`${settings.recordListText}${doctorId}_${from}`)
  return http.get(doctorProfilesApi.list, { ...query, from, sign })
}

export const getInquiryDetail = ({ recordId }: { recordId: string }) =>
  http.get(publicInquiriesApi.detail, { recordId, signKey: md5(`${settings.recordText}${recordId}0`) })

/** `msgTimeStamp`: `msgTime` of the last message that is there already; the end is reached with an empty page. */
export const getInquiryMessage = ({
  recordId,
  msgTimeStamp = '-1',
}: {
  recordId: string
  msgTimeStamp?: string
}) =>
  http.get(publicInquiriesApi.message, {
    recordId,
    msgTimeStamp,
    pageSize: 10,
    signKey: md5(`${settings.recordText}${recordId}${msgTimeStamp}`),
  })
