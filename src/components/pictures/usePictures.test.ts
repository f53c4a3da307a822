/*
 * Checks the list behind the picture pickers: its order, its queue of uploads, and what survives
 * leaving the page. `open` creates a list in its own effect scope with a `send` that never ends by
 * itself, so a test settles each upload through `take` or `refuse`. Stopping the scope plays the
 * part of leaving the page. After each step `settled` has to be awaited before the next upload can
 * be expected in `uploads`.
 */
import { effectScope } from 'vue'
import { expect, it, vi } from 'vitest'
import { feedback } from '@/runtime/feedback'
import type { Transfer } from '@/runtime/network'
import { choosePictures } from './choosePictures'
import { usePictures, type SentPicture } from './usePictures'

vi.mock('@/runtime/media', () => ({ lightenImage: async (path: string) => path }))
vi.mock('./choosePictures')

/**
 * Waits for a timer, which fires after the promise callbacks already pending, so the queue has
 * moved on by then.
 */
const settled = () => new Promise(resolve => setTimeout(resolve))

/** A list of pictures, and the uploads whose end the test decides. */
function open(options: Partial<Parameters<typeof usePictures>[0]> = {}) {
  // In the order in which `send` was called, which differs from the order of the list: index 0 is
  // the first upload started.
  const uploads: { path: string; follow: Transfer; take: (sent: SentPicture) => void; refuse: () => void }[] =
    []
  const send = (path: string, follow: Transfer) =>
    new Promise<SentPicture>((take, refuse) => uploads.push({ path, follow, take, refuse: () => refuse({}) }))
  const scope = effectScope()
  const list = scope.run(() => usePictures({ send, ...options }))
  // `scope.run` yields undefined for a stopped scope; the check also narrows the type for the code
  // below.
  if (!list) throw new Error('The scope is over.')
  const shown = () => list.pictures.map(({ source }) => source)
  return { list, shown, scope, uploads }
}
const taken = { type: 0, url: '/a.jpg', previewUrl: '/a.jpg' } as const

it('sends one after another and is busy until every picture has ended', async () => {
  const { list, shown, uploads } = open()
  list.add(['a', 'b'])
  await settled()
  list.add(['c'])
  // A later choice goes in front, yet it is sent last: the uploads run a, b, c.
  expect(shown()).toEqual(['c', 'a', 'b'])
  expect(uploads.map(({ path }) => path)).toEqual(['a'])

  uploads[0].follow.onProgress?.(40)
  expect(list.pictures[1].percent).toBe(40)
  // The refusal marks a as type 5 and doesn't stop the queue; b is sent next.
  uploads[0].refuse()
  await settled()
  uploads[1].take(taken)
  await settled()
  expect(list.busy).toBe(true)
  uploads[2].take({ ...taken, type: 2 })
  await settled()
  expect(list.busy).toBe(false)
  expect(list.pictures.map(({ type }) => type)).toEqual([2, 5, 0])

  // The retry is a fourth upload, and its result lands in the old entry for a, which keeps its
  // place.
  list.retry(list.pictures[1])
  expect(list.busy).toBe(true)
  await settled()
  uploads[3].take(taken)
  await settled()
  expect(list.pictures[1]).toMatchObject({ path: 'a', type: 0, url: '/a.jpg', isUploaded: true })
})

it('sends nothing that was deleted, replaced or left behind', async () => {
  const { list, shown, scope, uploads } = open({ replaces: true })
  list.add(['a', 'b', 'c'])
  await settled()
  list.remove(list.pictures[1])
  expect(shown()).toEqual(['a', 'c'])
  // With `replaces` a new choice drops a and c. The upload of a is aborted, and c never starts.
  list.add(['d', 'e'])
  expect(shown()).toEqual(['d', 'e'])
  expect(uploads[0].follow.signal?.aborted).toBe(true)
  uploads[0].refuse()
  await settled()
  scope.stop()
  // The end of d would let e start, but the scope is over, so the queue stays where it is.
  uploads[1].refuse()
  await settled()
  expect(uploads.map(({ path }) => path)).toEqual(['a', 'd'])
})

it('keeps pictures where the kind wants it until all are there', () => {
  vi.useFakeTimers()
  const { list, shown } = open({ staysWhileBusy: true })
  list.add(['a'])
  // The upload of a can't have ended yet, so the removal is ignored.
  list.remove(list.pictures[0])
  expect(shown()).toEqual(['a'])
  // `settled` relies on a real `setTimeout`; with fake timers left on, the next test would wait
  // forever.
  vi.useRealTimers()
})

it('goes on with every picture for a patient who comes back to the page', async () => {
  const first = open()
  first.list.openAs('order 1', ['/given.jpg'])
  first.list.add(['a', 'b', 'c'])
  await settled()
  first.uploads[0].take({ ...taken, type: 2 })
  await settled()
  first.uploads[1].refuse()
  await settled()
  first.scope.stop()
  // This upload fails only after the page was left, so c counts as unsent, not as failed.
  first.uploads[2].refuse()
  await settled()

  const second = open()
  second.list.openAs('order 1')
  expect(second.list.pictures).toMatchObject([
    { source: 'a', type: 2, url: '/a.jpg' },
    { source: 'b', type: 5 },
    { source: 'c', isUploaded: false },
    { source: '/given.jpg' },
  ])
  await settled()
  // Only c is sent by itself. The failed b is shown again with type 5 but not retried.
  expect(second.uploads.map(({ path }) => path)).toEqual(['c'])

  // Settling ends what was kept under this key, so the third list starts from the pictures it is
  // given.
  second.list.settle()
  const third = open()
  third.list.openAs('order 1', ['/sent.jpg'])
  expect(third.shown()).toEqual(['/sent.jpg'])
})

it('takes none of more pictures than there is room for, and says how many there may be', async () => {
  const { list, shown } = open()
  const chooses = (...paths: string[]) => {
    vi.mocked(choosePictures).mockResolvedValueOnce(paths.map(path => ({ path, size: 1 })))
    return list.choose(5)
  }
  await chooses('a', 'b', 'c')
  await chooses('d', 'e', 'f')
  // Of 5 places 3 are taken, so the chooser is asked for 2. The mock returns 3 all the same, and
  // the whole choice is turned down.
  expect(choosePictures).toHaveBeenLastCalledWith(2)
  expect([shown(), feedback.toast?.title]).toEqual([['a', 'b', 'c'], '最多上传5张'])
  await chooses('d', 'e')
  expect(shown()).toEqual(['d', 'e', 'a', 'b', 'c'])
})
