import { showToast } from '@/runtime/feedback'
import type { Transfer } from '@/runtime/network'
import type { Endpoint } from '@/server/endpoint'
import { http } from '@/server/http'
import { showRefusal } from '@/server/reply'
import { pictureType, type PictureType } from './pictureType'

/**
 * Sends a picture with the very call that takes it. Rejects when the clinic doesn't take it, after the patient has read
 * why.
 */
export async function postPicture<Reply>(
  path: Endpoint<'file', unknown, Reply>,
  filePath: string,
  formData: Record<string, string>,
  follow?: Transfer,
): Promise<{ type: PictureType; data: Reply }> {
  const file = { filePath, name: 'imageFile', fileType: 'image', formData } as const
  const reply = await http.upload(path, file, follow).catch((reason: unknown) => {
    showRefusal(reason)
    throw reason
  })
  const type = pictureType(reply.code)
  if (type === 5) {
    showToast({ title: reply.message, duration: 2000 })
    throw reply
  }
  return { type, data: reply.data }
}
