/** What these names hold opens, orders or counts something and says nothing of the patient. Any other may. */
const harmless = new Set(
  [
    'id ids activityId addressId articleId batchId bigDataLogId callId cloudOrganId commentId commodityId couponId',
    'couponIds deviceId diagnosisId doctorId dutyId groupBuyId guidanceId herbOrderId inquiryId invoiceId meetId msgId',
    'orderId organId organIds patientId personId pharmacyId prescriptionId recordId reserveId secretPrescId serviceId',
    'smsId snapshotId subjectId topicId trackId videoId videoOrderId extraOrderId projectId',
    'act code errMsg errorCode message phase platform source status type',
    'chatStatus consultStatus couponStatus herbStatus meetStatus orderStatus payStatus reserveStatus ticketStatus',
    'videoStatus alertType clientType commitType couponType entryType jumpType meetType medicineOrderType msgType',
    'orderType prescriptionType serviceType userType quickConsultDoctorType',
    'orderSource secretPrescSource ticketSource',
    'channel orderChannel payChannel content-type deviceModel specificModel mid os sct uniqueuid',
    'version appVersion osVersion',
    'createTime endTime orderTime payTime paySuccessTime sendTime signTime startTime pageNo',
  ].flatMap(names => names.split(' ')),
)

/**
 * A copy in which only the length is left of each text that a patient may have written or that speaks of them: all but
 * those under names known to be harmless.
 */
export function withoutWords(data: unknown, name = ''): unknown {
  if (typeof data === 'string') return harmless.has(name) ? data : data.length
  if (Array.isArray(data)) return data.map(item => withoutWords(item, name))
  if (typeof data !== 'object' || data === null) return data
  return Object.fromEntries(Object.entries(data).map(([name, value]) => [name, withoutWords(value, name)]))
}

/** The same for what an address asks. */
export const addressWithoutWords = (url: string): string =>
  url.replace(/([?&])([^=&#]+)=([^&#]*)/g, (pair, sign: string, name: string, value: string) =>
    harmless.has(name) ? pair : `${sign}${name}=${value.length}`,
  )
