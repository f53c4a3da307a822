/*
 * Mounts the upload panel and works it through its buttons, while the picture chooser, the picture
 * upload and the clinic's replies are mocked. `add` queues a choice and taps the button that asks
 * for it; `tap` then waits until the panel has reacted. The tests read toasts, recorded calls and
 * the success callback. Mocks and document are set up anew before each test, so the consent starts
 * unticked.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { createApp, h } from 'vue'
import { feedback } from '@/runtime/feedback'
import { http } from '@/server/http'
import { choosePictures } from './choosePictures'
import { postPicture } from './postPicture'
import UploadMedicalRecord from './UploadMedicalRecord.vue'

// Mocked without a factory, these functions return undefined until a test queues or sets an
// answer.
vi.mock('./choosePictures')
vi.mock('./postPicture')
vi.mock('@/runtime/media', () => ({ lightenImage: async (path: string) => path }))

const report = vi.fn()
const shown = vi.fn()
const success = vi.fn()

async function tap(name: string) {
  const buttons = [...document.querySelectorAll('button')]
  // A name that fits no button clicks nothing and raises no error here; the later expectations
  // have to show it.
  buttons
    .find(button => [button.textContent.trim(), button.getAttribute('aria-label')].includes(name))
    ?.click()
  // A timer fires after the pending promise callbacks, so replies that are already settled and the
  // rendering they cause are done by then.
  await new Promise(resolve => setTimeout(resolve))
}

async function add(...paths: string[]) {
  vi.mocked(choosePictures).mockResolvedValueOnce(paths.map(path => ({ path, size: 1 })))
  await tap('上传病历')
}

beforeEach(() => {
  document.body.replaceChildren(document.createElement('div'))
  createApp(() => h(UploadMedicalRecord, { visible: true, patientId: 'p1', onUploadSuccess: success })).mount(
    document.body.children[0],
  )
  vi.mocked(postPicture).mockReset()
  vi.spyOn(http, 'post').mockImplementation(report.mockReset().mockResolvedValue(null))
  vi.spyOn(http, 'get').mockImplementation(shown.mockReset().mockResolvedValue({}))
  success.mockReset()
})

it('wants one to five pictures and the consent', async () => {
  const faults = []
  // Each round taps send before it changes the list, so the toasts belong to 0, 3, 6 and finally 5
  // pictures. The number is judged before the consent.
  for (const step of [() => add('a', 'b', 'c'), () => add('d', 'e', 'f'), () => tap('删除病历1')]) {
    await tap('确认上传')
    faults.push(feedback.toast?.title)
    await step()
  }
  await tap('确认上传')
  faults.push(feedback.toast?.title)
  expect(faults).toEqual(['请选择图片', '请确认并勾选同意书', '最多只能上传5张图片', '请确认并勾选同意书'])
  expect(postPicture).not.toHaveBeenCalled()
})

it('keeps the pictures until the clinic has all of them and the report', async () => {
  vi.mocked(postPicture).mockImplementation(async (_, path) => ({ type: 0, data: { imgUrl: `/${path}` } }))
  await add('a')
  await add('b', 'c')
  await tap('确认并同意')

  vi.mocked(postPicture).mockRejectedValueOnce({ code: 40026 })
  await tap('确认上传')
  // The first refusal ends the attempt: the other two pictures aren't tried, and no report goes
  // out.
  expect([vi.mocked(postPicture), report, success].map(call => call.mock.calls.length)).toEqual([1, 0, 0])

  report.mockRejectedValueOnce({ data: {} })
  await tap('确认上传')
  expect(success).not.toHaveBeenCalled()

  // Only the answer was lost: the clinic shows them by now.
  const addresses = ['/b', '/c', '/a']
  shown.mockResolvedValue({ entityPrescImages: addresses.map(url => ({ id: url, url })) })
  await tap('确认上传')
  // One report in all, from the second attempt. The pictures added last come first, hence b and c
  // before a.
  expect(report.mock.calls.map(([, sent]) => sent)).toEqual([
    expect.objectContaining({ patientId: 'p1', prescPictureList: addresses }),
  ])
  // One refused upload and three good ones; the third attempt sends no picture again.
  expect(postPicture).toHaveBeenCalledTimes(4)
  expect(success).toHaveBeenCalledOnce()
})
