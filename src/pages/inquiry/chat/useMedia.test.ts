/*
 * Sends three pictures at once through `useMedia` over a bad connection and checks that the clinic
 * keeps each one once. `kept` plays the clinic: uploads push into it, and the history is read from
 * it in pages of two. Time is faked, so older history can be loaded while an upload is still
 * running.
 */
import { effectScope, reactive } from 'vue'
import { afterEach, expect, it, vi } from 'vitest'
import { useLastingConversation } from '@/components/chat/useLastingConversation'
import { http } from '@/server/http'
import type { ChatMessage } from '@/server/types/chat'
import { newTalk } from './talk'
import { useMedia } from './useMedia'

vi.mock('@/analytics/trackKit')
vi.mock('@/app/permissions', async load => ({
  ...(await load<object>()),
  showPermissionHint: async () => true,
}))
vi.mock('@/runtime/feedback', async load => ({
  ...(await load<object>()),
  // The third choice of the sheet: a picture from the album.
  showActionSheet: async () => 2,
}))
vi.mock('@/runtime/hooks', async load => ({ ...(await load<object>()), usePage: () => ({}) }))
vi.mock('@/runtime/media', async load => ({
  ...(await load<object>()),
  chooseImage: async () => [{ path: 'file:/tongue.jpg', size: 1 }],
  checkImage: async () => {},
}))

afterEach(() => void vi.useRealTimers())

// A fate is what befalls an upload: empty succeeds, 'lost' never reaches the clinic, 'answer lost'
// is kept there though the sender sees a failure. Only the last kind must not be sent again.
it.each([
  [4, '', 'lost', ''],
  [4, 'answer lost', 'answer lost', 'lost'],
  [4, 'lost', '', 'answer lost'],
  [0, 'answer lost', 'answer lost', 'lost'],
])('after %i pictures brings three once each, whose first tries go: %j, %j, %j', async (former, ...fates) => {
  vi.useFakeTimers()
  const picture = (): ChatMessage => ({
    msgId: `clinic${kept.length}`,
    msgType: 'MsgPic',
    msgDesc: '/tongue.jpg',
    msgTime: Date.now(),
    from: 'p1',
  })
  const kept: ChatMessage[] = []
  // A page of the history holds two pictures: there are older ones.
  for (let at = 0; at < former; at++) {
    kept.push(picture())
    // Gives the pictures different times, by which the history is paged.
    vi.advanceTimersByTime(1000)
  }
  // The clinic's `false` keeps pictures off the object storage, so they take the mocked `upload`.
  vi.spyOn(http, 'get').mockResolvedValue(false)
  vi.spyOn(http, 'upload').mockImplementation(async () => {
    await new Promise(sent => setTimeout(sent, 500))
    // When the three fates are used up, `shift` yields undefined and further tries succeed.
    const fate = fates.shift()
    if (fate !== 'lost') kept.push(picture())
    if (fate) throw { data: {}, errMsg: 'uploadFile:fail' }
    return { code: 1000, message: '', data: undefined }
  })

  const talk = reactive(newTalk({ doctorId: 'd1', patientId: 'p1' }))
  const page = { talk, canWrite: () => true, shown: () => {}, clicked: () => {} }
  const opened = effectScope().run(() => {
    const conversation = useLastingConversation([''], async before =>
      kept.filter(({ msgTime }) => !before || Number(msgTime) < Number(before)).slice(-2),
    )
    return { conversation, ...useMedia({ ...page, conversation }) }
  })
  if (!opened) throw new Error('The scope is over.')
  const { conversation, chooseMedia } = opened
  await conversation.refresh()
  for (let at = 0; at < 3; at++) void chooseMedia()
  // An upload takes 500 ms, so at 100 the older pictures arrive in the middle of the first one.
  // They mustn't be taken for its arrival.
  await vi.advanceTimersByTimeAsync(100)
  await conversation.loadOlder()
  await vi.runAllTimersAsync()
  expect(kept).toHaveLength(former + 3)
  // Equal to the clinic's list: no local copy is left over, nothing stands twice and the order is
  // the same.
  expect(conversation.messages.value).toEqual(kept)
})
