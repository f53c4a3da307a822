import { requestSubscribeMessage } from '@/runtime/accounts'
import type { Result } from '@/runtime/result'
import { topPage } from '@/runtime/pages'
import { type MessageTemplates, consultFormApi } from '@/server/endpoints/consultForm'
import { http } from '@/server/http'
import { trackApiError, trackApiSuccess } from './trackKit'

const api = 'requestSubscribeMessage'

/** The patient answered whether the clinic may send them messages: by template "accept", "reject" or neither. */
function trackWxSubscribeSuccess(
  result: Result & Record<string, string>,
  templateIds: string[] = [],
  startMs: number,
): void {
  trackApiSuccess(api, Date.now() - startMs, result, { tmplIds: templateIds })
  const authResults = templateIds
    .filter(templateId => ['accept', 'reject'].includes(result[templateId]))
    .map(templateId => ({ templateId, agree: result[templateId] === 'accept' }))
  const report = { authPagePath: topPage()?.route, authResults }
  void http.post(consultFormApi.subscribeMsgAuthResult, report)
}

/** The question itself failed. */
function trackWxSubscribeError(result: Result, templateIds: string[] = [], startMs: number): void {
  trackApiError(api, Date.now() - startMs, result, { tmplIds: templateIds })
}

/** in milliseconds, for the clinic to say what it would like to send */
const LONGEST_WAIT = 5000

/** Asks the patient whether the clinic may send messages about what this page does. Whatever the answer, the page goes on. */
export async function offerMessages(): Promise<void> {
  const authPagePath = topPage()?.route ?? ''
  const { needAuthorization, templateIdList } = await Promise.race([
    http.get(consultFormApi.getTemplateIdList, { authPagePath }).catch((): MessageTemplates => ({})),
    new Promise<MessageTemplates>(resolve => setTimeout(resolve, LONGEST_WAIT, {})),
  ])
  if (!needAuthorization) return
  const start = Date.now()
  await requestSubscribeMessage(templateIdList ?? []).then(
    result => trackWxSubscribeSuccess(result, templateIdList, start),
    (failure: Result) => trackWxSubscribeError(failure, templateIdList, start),
  )
}
