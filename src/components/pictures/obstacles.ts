import type { PictureList } from './usePictures'

/**
 * What keeps pictures from being sent: a fault, or a doubt that the patient may overrule. They choose another one of the
 * group, or send again what the clinic didn't get.
 */
export type Obstacle<Group> =
  { fault: string } | { doubt: string; group: Group } | { doubt: string; failed: readonly PictureList[] }

export const STILL_SENDING = '照片上传中，请加载完成后发送'

/** Nobody shall believe that the doctor has a picture that never got there. */
export function findFailed(lists: readonly PictureList[]): Obstacle<never> | undefined {
  const failed = lists.filter(({ pictures }) => pictures.some(({ type }) => type === 5))
  return failed.length ? { doubt: '有照片未上传成功，是否继续提交？', failed } : undefined
}

/** What is said about the pictures that every doctor of Traditional Chinese Medicine wants. */
export const wanted = {
  tongue: {
    missing: '请添加舌照图片',
    doubt: '您上传的图片包含未合格的舌面照，是否继续提交？',
  },
  tongueBottom: {
    missing: '请添加舌底图片',
    doubt: '您上传的图片包含未合格的舌底照，是否继续提交？',
  },
  face: { missing: '请添加面照图片' },
}
