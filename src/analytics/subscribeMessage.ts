import type { Result } from '@/runtime/result'
import { topPage } from '@/runtime/pages'
import { questionApi } from '@/server/endpoints/question'
import { http } from '@/server/http'
import { trackApiError, trackApiSuccess } from './trackKit'

const api = 'requestSubscribeMessage'

/** The patient answered whether the clinic may send them messages: by template "accept", "reject" or neither. */
export function trackWxSubscribeSuccess(
  result: Result & Record<string, string>,
  templateIds: string[] = [],
  startMs: number,
): void {
  trackApiSuccess(api, Date.now() - startMs, result, { tmplIds: templateIds })
  const authResults = templateIds
    .filter(templateId => ['accept', 'reject'].includes(result[templateId]))
    .map(templateId => ({ templateId, agree: result[templateId] === 'accept' }))
  const report = { authPagePath: topPage()?.route, authResults }
  void http.post(questionApi.subscribeMsgAuthResult, report)
}

/** The question itself failed. */
export function trackWxSubscribeError(result: Result, templateIds: string[] = [], startMs: number): void {
  trackApiError(api, Date.now() - startMs, result, { tmplIds: templateIds })
}
