import { showToast } from '@/runtime/feedback'
import { playFilm, previewImage } from '@/runtime/media'
import type { DispenseVideoInfo } from '@/server/types/herbOrder'

export const isPicture = ({ type }: Pick<DispenseVideoInfo, 'type'>): boolean => Number(type) === 1

/** Shows a film or picture of how medicine was made, on the whole screen. */
export function playDispensing(film: Pick<DispenseVideoInfo, 'type' | 'url' | 'picUrl'>): void {
  if (isPicture(film)) void previewImage({ urls: [film.picUrl] })
  else if (film.url) void playFilm({ url: film.url, poster: film.picUrl })
  else showToast({ title: '视频已失效，暂不支持播放', duration: 2000 })
}
