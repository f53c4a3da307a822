import { showToast } from '@/runtime/feedback'
import { saveImage } from '@/runtime/media'
import { paint, type Painting } from '@/runtime/painting'
import { useSubmit } from '@/runtime/use/useSubmit'
import { useWaitNote } from '@/runtime/use/useWaitNote'

/** Puts a picture into the phone's album. What hasn't changed since isn't painted again. */
export function useAlbumPicture<Shown>(draft: (shown: Shown) => Painting, painted?: () => void) {
  const note = useWaitNote()
  let kept = { content: '', path: '' }

  return useSubmit(async (shown: Shown) => {
    const painting = draft(shown)
    const content = JSON.stringify(painting)
    try {
      if (kept.content !== content) {
        kept = { content, path: await note(paint(painting)) }
        painted?.()
      }
      await saveImage(kept.path)
      showToast({ title: '保存成功' })
    } catch {
      showToast({ title: '保存失败，请稍后重试' })
    }
  })
}
