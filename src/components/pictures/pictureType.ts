import { codesOf } from '@/server/endpoint'
import { uploadsApi } from '@/server/endpoints/uploads'

/** What became of a picture: 0 accepted, 1 to 4 taken but hard to read, 5 not taken. */
export type PictureType = 0 | 1 | 2 | 3 | 4 | 5

/** What is wrong with a picture of type 1 to 5. */
export const ERR_TYPE = ['没有舌头', '图片模糊', '抖动模糊', '光线不足', '上传失败']

const { DARK, SHAKEN, BLURRED, NO_TONGUE, UNGRADED } = codesOf(uploadsApi.updateInquiryImg)
const SUCCESS = 1000

/** How the clinic took a picture, by the code of its reply: it grades tongues. */
const types: Partial<Record<number, PictureType>> = {
  [SUCCESS]: 0,
  [UNGRADED]: 0,
  [NO_TONGUE]: 1,
  [BLURRED]: 2,
  [SHAKEN]: 3,
  [DARK]: 4,
}

export const pictureType = (code: number): PictureType => types[code] ?? 5
