import { randomUUID } from 'node:crypto'
import { codesOf } from '@/server/endpoint'
import { uploadsApi } from '@/server/endpoints/uploads'
import { area, refuse } from '../clinic.ts'
import type { Account } from '../people/accounts.ts'
import { fileReply } from '../server/fileReply.ts'

declare module '../clinic.ts' {
  interface State {
    /** how the clinic grades pictures of tongues: a test sets another code */
    // @force pictures of tongues are hard to read: {"tongue": {"code": 40019}}; 40017 dark, 40018 shaken, 40019 blurred, 40020 no tongue
    tongue: { code: number }
  }
}

const { DARK, SHAKEN, BLURRED, NO_TONGUE } = codesOf(uploadsApi.updateInquiryImg)
const grades: Partial<Record<number, string>> = {
  [DARK]: '光线不足，请在明亮处重新拍摄',
  [SHAKEN]: '照片抖动模糊，请拿稳手机重新拍摄',
  [BLURRED]: '照片不清晰，请重新拍摄',
  [NO_TONGUE]: '未识别到舌头，请伸出舌头重新拍摄',
}

/** Pictures of patients: the clinic signs for a file, the object storage takes it, the app shows it by its address. */
export default area(clinic => {
  const signatures = new Map<string, string>()
  clinic.seed('tongue', () => ({ code: 1000 }))

  /** A picture that a doctor can hardly read is kept all the same: the patient decides. */
  function graded<Answer>(answer: Answer): Answer {
    const { code } = clinic.state.tongue
    return code === 1000 ? answer : refuse(code, grades[code] ?? '', answer)
  }

  clinic.get(uploadsApi.uploadImgGrey, () => true)

  clinic.post(uploadsApi.getAuthUFile, ({ account, body }) => {
    const key = `${account.personId}-${randomUUID()}.${body.fileExt}`
    const sign = `clinic ${randomUUID()}`
    signatures.set(key, sign)
    return { key, sign }
  })

  for (const bucket of ['chatdata', 'inquiry']) {
    clinic.unsigned<Record<string, string>, unknown>(
      'POST',
      `/bucket/${bucket}`,
      ({ body, files, header }) => {
        const { FileName = '', Authorization } = body
        const isAllowed =
          Authorization === header('authorization') && Authorization === signatures.get(FileName)
        if (!isAllowed || !files.file)
          return Response.json({ ErrMsg: 'signature not match' }, { status: 403 })
        signatures.delete(FileName)
        clinic.files.keep(files.file, FileName)
        return new Response(null, { status: 200 })
      },
    )
  }

  const stored = (key: string) => clinic.files.addressOf(key) ?? refuse(40026, '图片上传失败，请重新上传')
  const joined = (key: string) => ({ url: stored(key), clientMate: stored(key) })
  clinic.post(uploadsApi.updateTongueInquiryImgNew, ({ body }) => graded(joined(body.imageKey)))
  clinic.post(uploadsApi.updateFaceInquiryImgNew, ({ body }) => joined(body.imageKey))

  // The older road: the picture comes with the call.
  const keep = ({ account, files }: { account: Account; files: Record<string, File> }) =>
    clinic.files.keep(files.imageFile ?? refuse(40026, '请选择图片'), `${account.personId}-${randomUUID()}`)
  clinic.post(uploadsApi.uploadPrescImage, visit => ({ imgUrl: keep(visit) }))
  clinic.post(uploadsApi.uploadEntityImage, visit => ({ imgUrl: keep(visit) }))
  const named = (visit: Parameters<typeof keep>[0]) => {
    const url = keep(visit)
    return { url, clientMate: url }
  }
  const sent = (visit: Parameters<typeof keep>[0]) => ({ imgUrl: named(visit) })
  clinic.post(uploadsApi.updateInquiryImg, visit => graded(sent(visit)))
  clinic.post(uploadsApi.updateFaceInquiryImg, sent)
  clinic.post(uploadsApi.uploadQuestionImage, named)

  clinic.web.get('/tieshan/file/getFile/stored/:key', ({ req, notFound }) => {
    const key = req.param('key')
    // "-192-192-10" asks for a small one: here the browser makes it small.
    const file = clinic.files.get(key) ?? clinic.files.get(key.replace(/(-\d+){2,3}$/, ''))
    if (!file) return notFound()
    // Whatever a patient sends may be looked at, but never runs as a page of the app's own.
    return fileReply(file, req.header('range'), {
      'content-security-policy': 'sandbox',
      'x-content-type-options': 'nosniff',
    })
  })
})
