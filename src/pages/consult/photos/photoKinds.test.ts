/*
 * Fills picture lists with given states and checks which obstacle findObstacle names first.
 */
import { effectScope } from 'vue'
import { expect, it, vi } from 'vitest'
import type { PictureType } from '@/components/pictures/pictureType'
import { usePictures } from '@/components/pictures/usePictures'
import { findObstacle, photoKinds } from './photoKinds'

vi.mock('@/runtime/media', () => ({ lightenImage: async (path: string) => path }))

/** Pictures by kind, each as the clinic took it; what comes with "!" is required. */
type Given = Partial<Record<string, PictureType[]>>

function groupsOf(given: Given) {
  return photoKinds.map(kind => {
    // A send that never settles keeps an added picture on its way, which the last test relies on.
    const list = usePictures({ send: () => new Promise(() => {}) })
    const types = given[kind.field] ?? given[`${kind.field}!`] ?? []
    list.restore(types.map(String))
    // The types are set after restoring, since restore is given only strings: 0 passes, 5 has
    // failed, and others such as 2 or 4 raise a doubt.
    list.pictures.forEach((picture, at) => (picture.type = types[at]))
    return { kind, setting: { required: `${kind.field}!` in given }, list }
  })
}

// The order matters in the last two cases. A missing face outranks a blurred tongue, because
// required single pictures are checked before doubts; a dark tongueBottom outranks the missing
// clinicalHistory, which isn't single and is checked after them.
it.each<[string, Given, string | undefined]>([
  ['nothing is required', {}, undefined],
  ['a required picture failed', { 'tonguePicture!': [5] }, '请添加舌照图片'],
  ['one of two got there', { 'clinicalHistory!': [5, 0] }, '有照片未上传成功，是否继续提交？'],
  ['an old record is required', { 'tonguePicture!': [0], 'clinicalHistory!': [] }, '请添加历史病历'],
  [
    'the tongue is blurred and the face is missing',
    { tonguePicture: [2], 'facePicture!': [] },
    '请添加面照图片',
  ],
  [
    'the tongue is dark and an old record is missing',
    { tongueBottom: [4], 'clinicalHistory!': [] },
    '您上传的图片包含未合格的舌底照，是否继续提交？',
  ],
])('when %s', (_, given, words) => {
  effectScope().run(() => {
    const obstacle = findObstacle(groupsOf(given))
    expect(obstacle && ('fault' in obstacle ? obstacle.fault : obstacle.doubt)).toBe(words)
  })
})

it('waits for pictures on their way', () => {
  effectScope().run(() => {
    const groups = groupsOf({})
    // Index 4 is prescPicture, which isn't required here: a busy list holds everything up
    // regardless.
    groups[4].list.add(['a'])
    expect(findObstacle(groups)).toEqual({ fault: '照片上传中，请加载完成后发送' })
  })
})
