/*
 * Serves a public consultation and its messages to callers who sign the request. Both handlers
 * call check before they read anything, with the cursor as part of what is signed.
 */
import { publicInquiriesApi } from '@/server/endpoints/publicInquiries'
import { md5 } from '@/utils/md5'
import { area, refuse } from '../clinic.ts'
import { publicInquiry, publicMessages } from '../doctors/publicInquiries.ts'

/** Consultations that a doctor shows to everybody. Only the app may read them. */
export default area(clinic => {
  const check = ({ recordId = '', signKey }: { recordId?: string; signKey?: string }, cursor: string) =>
    signKey === md5(`${clinic.settings.VITE_RECORD_TEXT}${recordId}${cursor}`) || refuse(403, '签名校验失败')

  clinic.get(publicInquiriesApi.detail, ({ query, state }) => {
    check(query, '0')
    return publicInquiry(state, query.recordId)
  })

  clinic.get(publicInquiriesApi.message, ({ query, state }) => {
    const { recordId, msgTimeStamp = '-1', pageSize } = query
    check(query, msgTimeStamp)
    // Strictly later, so the last msgTime received can be the next cursor. A missing or zero
    // pageSize gives 10 messages.
    const later = publicMessages(state, recordId).filter(
      ({ msgTime }) => Number(msgTime) > Number(msgTimeStamp),
    )
    return { result: later.slice(0, Number(pageSize) || 10) }
  })
})
