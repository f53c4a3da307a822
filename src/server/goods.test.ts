/*
 * Checks when a tap on goods ends in the mall. `http.get` is replaced to answer or refuse at will,
 * and `toGoods` is a stub whose calls tell which goods were opened.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { toGoods } from '@/app/miniProgram'
import { feedback } from '@/runtime/feedback'
import { definePages, reLaunch } from '@/runtime/pages'
import { buyCommodityToMiniProgram } from './goods'
import { http } from './http'

// Vitest hoists this above the imports, so `goods.ts` gets the stub too.
vi.mock('@/app/miniProgram', () => ({ toGoods: vi.fn() }))
beforeEach(() => void vi.clearAllMocks())

const click = { type: 2, guidanceType: 2, commodityId: 'g1' }
const offSale = { code: 130020, message: '商品已下架' }

it.each([
  ['for sale', undefined, false, true],
  ['off sale, and the mall says so', offSale, false, true],
  ['off sale, and the page says so', offSale, true, false],
  ['of an unreachable clinic', {}, false, false],
])('goods %s', async (_, refusal, showError, opens) => {
  // The empty refusal `{}` is truthy and therefore rejects as well; only `undefined` lets the
  // request succeed.
  const answer = refusal ? Promise.reject({ data: refusal, config: { url: '' } }) : Promise.resolve(null)
  vi.spyOn(http, 'get').mockReturnValue(answer)

  const bought = buyCommodityToMiniProgram(click, showError)
  if (showError) {
    await expect(bought).rejects.toMatchObject({ data: offSale })
    expect(feedback.toast?.title).toBe('商品已下架')
  } else {
    await bought
  }
  expect(vi.mocked(toGoods).mock.calls).toEqual(opens ? [['g1']] : [])
})

it('leads only to the goods that were tapped last, and nobody who has moved on', async () => {
  const answers: (() => void)[] = []
  vi.spyOn(http, 'get').mockImplementation(() => new Promise<never>(done => answers.push(done as () => void)))
  // Empties the list while answering, so a later call answers only the requests made since.
  const answer = () => answers.splice(0).forEach(done => done())
  const first = buyCommodityToMiniProgram(click)
  const second = buyCommodityToMiniProgram({ ...click, commodityId: 'g2' })
  answer()
  await Promise.all([first, second])
  expect(vi.mocked(toGoods).mock.calls).toEqual([['g2']])

  const third = buyCommodityToMiniProgram(click)
  // The relaunch changes the top page while the third request is open, so its answer must open
  // nothing, though no newer tap exists.
  definePages([{ path: 'a' }], async () => ({}))
  await reLaunch('/a')
  answer()
  await third
  expect(toGoods).toHaveBeenCalledOnce()
})
