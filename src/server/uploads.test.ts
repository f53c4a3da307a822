/*
 * Takes a picture through signing, storing and announcing, with the clinic, the network and the
 * image reader replaced. One test has the storage accept the file, the other has it refuse.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { uploadFile } from '@/runtime/network'
import { http } from './http'
import { objectStorageUpload } from './uploads'

const path = 'file://tmp/1.png'

vi.mock('@/runtime/network')
vi.mock('@/runtime/media', () => ({
  // An unknown type makes the upload take the extension from the path, here "png".
  imageInfo: async (path: string) => ({ path, width: 3, height: 4, type: 'unknown' }),
}))
vi.mock('./http', () => ({ http: { post: vi.fn() } }))

const answer = (statusCode: number) =>
  vi.mocked(uploadFile).mockResolvedValueOnce({ statusCode, data: '', errMsg: 'uploadFile:ok' })

// `void` matters: the mock is itself a function, and Vitest would call a function returned from
// `beforeEach` as a cleanup.
beforeEach(() => void vi.mocked(http.post).mockReset().mockResolvedValue({ sign: 'S', key: 'K' }))

it('has a picture signed, stores it and announces its key', async () => {
  answer(204)
  const follow = { onProgress: vi.fn() }
  expect(await objectStorageUpload(path, 'inquiry', async key => `stored ${key}`, follow)).toBe('stored K')
  expect(vi.mocked(http.post).mock.lastCall?.[1]).toMatchObject({
    bucket: 'inquiry',
    fileName: path,
    fileExt: 'png',
    content_type: 'image/png',
  })
  expect(uploadFile).toHaveBeenCalledWith(
    {
      url: '/bucket/inquiry',
      filePath: path,
      name: 'file',
      formData: { FileName: 'K', Authorization: 'S' },
      header: { Authorization: 'S', content: 'multipart/form-data' },
    },
    follow,
  )
})

it('announces nothing that the storage refused', async () => {
  // The upload resolves even with 403, so the failure below comes from the check of the status.
  answer(403)
  const announce = vi.fn()
  await expect(objectStorageUpload(path, 'chatdata', announce)).rejects.toEqual({
    errMsg: 'uploadFile:fail status 403',
  })
  expect(announce).not.toHaveBeenCalled()
})
