import { beforeEach, expect, it, vi } from 'vitest'
import { uploadFile as sendFile } from '@/runtime/network'
import { http } from './http'
import { objectStorageUpload, uploadFile } from './uploads'

vi.mock('@/runtime/network')
vi.mock('./http', () => ({ http: { post: vi.fn() } }))

const picture = { path: 'file://tmp/1.png', width: 3, height: 4, type: 'unknown' }

function answer(statusCode: number, data = ''): void {
  vi.mocked(sendFile).mockImplementationOnce(() =>
    Object.assign(Promise.resolve({ statusCode, data, errMsg: 'uploadFile:ok' }), {
      onProgress: (tell: (event: { progress: number }) => void) => tell({ progress: 50 }),
      abort: () => {},
    }),
  )
}

beforeEach(() => {
  vi.mocked(sendFile).mockReset()
  vi.mocked(http.post).mockReset().mockResolvedValue({ sign: 'S', key: 'K' })
})

it('has a picture signed, stores it and announces its key', async () => {
  answer(204)
  const onProgress = vi.fn()
  expect(await objectStorageUpload(picture, 'inquiry', async key => `stored ${key}`, onProgress)).toBe(
    'stored K',
  )
  expect(vi.mocked(http.post).mock.lastCall?.[1]).toMatchObject({
    bucket: 'inquiry',
    fileName: picture.path,
    fileExt: 'png',
    content_type: 'image/png',
  })
  expect(sendFile).toHaveBeenCalledWith({
    url: '/bucket/inquiry',
    filePath: picture.path,
    name: 'file',
    formData: { FileName: 'K', Authorization: 'S' },
    header: { Authorization: 'S', content: 'multipart/form-data' },
  })
  expect(onProgress).toHaveBeenCalledWith(50)
})

it('announces nothing that the storage refused, and goes on with the next picture', async () => {
  answer(403)
  answer(200)
  const announce = vi.fn(async (key: string) => key)
  const [refused, stored] = [0, 1].map(() => objectStorageUpload(picture, 'chatdata', announce))
  await expect(refused).rejects.toEqual({ errMsg: 'uploadFile:fail status 403' })
  expect(await stored).toBe('K')
  expect(announce).toHaveBeenCalledOnce()

  const [signed, sent] = [http.post, sendFile].map(call => vi.mocked(call).mock.invocationCallOrder)
  expect(signed[1]).toBeGreaterThan(sent[0])
})

it.each([
  { status: 200, reply: '{"code":1000,"data":{"imgUrl":"/a.png"}}', yields: { url: '/a.png' } },
  { status: 200, reply: '{"code":40017,"message":"不清晰"}', yields: undefined },
  { status: 500, reply: '{"code":1000,"data":{"imgUrl":"/a.png"}}', yields: undefined },
  { status: 200, reply: '<html>', yields: undefined },
])(
  'takes a multipart upload for done only with its address: $status $reply',
  async ({ status, reply, yields }) => {
    answer(status, reply)
    const tile = { percent: 0 }
    expect(await uploadFile({ url: '/x', filePath: picture.path }, tile)).toEqual(yields)
    expect(tile.percent).toBe(50)
  },
)
