/*
 * Checks how configurations found by location id are returned under the caller's own names, with
 * the post to the clinic mocked.
 */
import { expect, it, vi } from 'vitest'
import { http } from './http'
import { getPlatformConfig } from './placement'

vi.mock('./http')

it('names what the clinic answered, without what is broken or was not asked', async () => {
  vi.mocked(http.post).mockResolvedValue({
    configList: [
      { locationId: 'a1', configValue: '[{"title":"三伏贴"}]' },
      { locationId: 'b2', configValue: '[broken' },
      { locationId: 'f9', configValue: '[]' },
    ],
  })
  // Only `a1` survives: `b2` holds broken JSON, `c3` got no answer, and `f9` was never asked for.
  const config = await getPlatformConfig({ a1: 'banners', b2: 'buttons', c3: 'pictures' })
  expect(config).toEqual({ banners: [{ title: '三伏贴' }] })
  expect(vi.mocked(http.post).mock.lastCall?.[1]).toEqual({
    locationParams: [{ locationId: 'a1' }, { locationId: 'b2' }, { locationId: 'c3' }],
  })

  vi.mocked(http.post).mockResolvedValue(null)
  expect(await getPlatformConfig({ a1: 'banners' })).toEqual({})
})
