import { randomUUID } from 'node:crypto'
import { inquirySheetApi } from '@/server/endpoints/inquirySheet'
import { prescriptionUploadApi } from '@/server/endpoints/prescriptionUpload'
import { questionApi } from '@/server/endpoints/question'
import { uploadApi } from '@/server/endpoints/upload'
import type { Account } from '../accounts.ts'
import { area, refuse } from '../clinic.ts'
import { fileReply } from '../fileReply.ts'

/** Pictures of patients: the clinic signs for a file, the object storage takes it, the app shows it by its address. */
export default area(clinic => {
  const signatures = new Map<string, string>()

  clinic.get(uploadApi.uploadImgGrey, () => true)

  clinic.post(uploadApi.getAuthUFile, ({ account, body }) => {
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
  clinic.post(uploadApi.uploadQuestionImageNew, ({ body }) => ({ url: stored(body.imageKey) }))
  for (const path of [uploadApi.updateTongueInquiryImgNew, uploadApi.updateFaceInquiryImgNew]) {
    clinic.post(path, ({ body }) => ({ url: stored(body.imageKey), clientMate: stored(body.imageKey) }))
  }

  // The older road: the picture comes with the call.
  const keep = ({ account, files }: { account: Account; files: Record<string, File> }) =>
    clinic.files.keep(files.imageFile ?? refuse(40026, '请选择图片'), `${account.personId}-${randomUUID()}`)
  clinic.post(prescriptionUploadApi.uploadPrescImageAPI, visit => ({ imgUrl: keep(visit) }))
  for (const path of [
    questionApi.uploadQuestionImage,
    inquirySheetApi.updateInquiryImg,
    inquirySheetApi.updateFaceInquiryImg,
  ]) {
    clinic.post(path, visit => {
      const url = keep(visit)
      return { imgUrl: { url, clientMate: url } }
    })
  }

  clinic.web.get('/tieshan/file/getFile/stored/:key', ({ req, notFound }) => {
    const file = clinic.files.get(req.param('key'))
    if (!file) return notFound()
    // Whatever a patient sends may be looked at, but never runs as a page of the app's own.
    return fileReply(file, req.header('range'), {
      'content-security-policy': 'sandbox',
      'x-content-type-options': 'nosniff',
    })
  })
})
