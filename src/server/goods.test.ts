import { expect, it, vi } from 'vitest'
import { toMiniProgram } from '@/app/miniProgram'
import { feedback } from '@/runtime/feedback'
import { buyCommodityToMiniProgram } from './goods'
import { http } from './http'

vi.mock('@/app/miniProgram', () => ({ toMiniProgram: vi.fn() }))

const click = { type: 2, guidanceType: 2, commodityId: 'g1' }
const offSale = { code: 130020, message: '商品已下架' }

it.each([
  ['for sale', undefined, false, true],
  ['off sale, and the mall says so', offSale, false, true],
  ['off sale, and the page says so', offSale, true, false],
  ['of an unreachable clinic', {}, false, false],
])('goods %s', async (_, refusal, showError, opens) => {
  vi.mocked(toMiniProgram).mockClear()
  const answer = refusal ? Promise.reject({ data: refusal, config: { url: '' } }) : Promise.resolve(null)
  vi.spyOn(http, 'get').mockReturnValue(answer)

  const bought = buyCommodityToMiniProgram(click, showError)
  if (showError) {
    await expect(bought).rejects.toEqual(offSale)
    expect(feedback.toast?.title).toBe('商品已下架')
  } else {
    await bought
  }
  expect(vi.mocked(toMiniProgram).mock.calls).toEqual(opens ? [['packages/goods/detail/index?alias=g1']] : [])
})
