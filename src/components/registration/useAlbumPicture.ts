/*
 * Paints what the caller shows, saves it to the album and tells how it went. The last painting's
 * content and path are kept, so saving the same again skips the painting.
 */
import { showToast } from '@/runtime/feedback'
import { saveImage } from '@/runtime/media'
import { paint, type Painting } from '@/runtime/painting'
import { useSubmit } from '@/runtime/use/useSubmit'
import { useWaitNote } from '@/runtime/use/useWaitNote'
import { useWayOn } from '@/runtime/use/useWayOn'

/** Puts a picture into the phone's album. What hasn't changed since isn't painted again. */
export function useAlbumPicture<Shown>(draft: (shown: Shown) => Painting, painted?: () => void) {
  const note = useWaitNote()
  const { isHere } = useWayOn()
  let kept = { content: '', path: '' }

  async function pathOf(painting: Painting): Promise<string> {
    // Compared as text, since an equal painting may be a new object each time.
    const content = JSON.stringify(painting)
    if (kept.content !== content) {
      // Assigned only once the painting has succeeded, so a failed one is tried again next time.
      kept = { content, path: await note(paint(painting)) }
      painted?.()
    }
    return kept.path
  }

  return useSubmit(async (shown: Shown) => {
    try {
      const path = await pathOf(draft(shown))
      // Painting takes a while; whoever has left meanwhile gets neither the picture nor a message.
      if (!(await isHere())) return
      await saveImage(path)
      showToast({ title: '保存成功' })
    } catch {
      if (await isHere()) showToast({ title: '保存失败，请稍后重试' })
    }
  })
}
