import { showModal } from '@/runtime/feedback'
import { topPage } from '@/runtime/pages'
import type { PictureList } from './usePictures'

/** Another patient was chosen after the pictures: nobody's doctor is to judge by somebody else's. */
export async function askWhosePictures(photos: PictureList, name = '该患者'): Promise<void> {
  if (!photos.pictures.length) return
  const { cancel } = await showModal(topPage(), {
    content: `已添加的照片也是${name}的吗？`,
    confirmText: '是，保留',
    cancelText: '不是，删除',
  })
  if (cancel) photos.restore([])
}
