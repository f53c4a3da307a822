// @vitest-environment node
import { expect, it } from 'vitest'
import type { Endpoint } from '@/server/endpoint'
import { mallApi } from '@/server/endpoints/mall'
import { sign } from '@/server/signing'
import mall from '../area/mall.ts'
import { Clinic } from '../clinic.ts'

const frame = 'test'
const clinic = new Clinic({ VITE_SIGN_TEXT: frame }, [mall])

async function ask<Request, Reply>(path: Endpoint<'get' | 'post', Request, Reply>, data: object) {
  const isSearch = path === mallApi.searchCommodity
  const url = `http://clinic${path}${isSearch ? '' : `?${new URLSearchParams(Object.entries(data))}`}`
  const body = isSearch ? JSON.stringify(data) : undefined
  const headers = sign({ url, body, ticket: '', time: Date.now(), frame })
  const reply = await clinic.web.request(url, { method: isSearch ? 'POST' : 'GET', body, headers })
  const { data: answer }: { data: Reply } = await reply.json()
  return answer
}

it('finds goods for every word that the mall proposes, and for what patients say', async () => {
  const words = [
    await ask(mallApi.getSearchKeywordSetting, { type: 1 }),
    await ask(mallApi.getSearchKeywordSetting, { type: 2 }),
  ]
  const proposed = words.flatMap(list => list?.map(({ keyword }) => keyword) ?? [])
  for (const searchWord of [...proposed, '总是失眠', '嗓子疼', '给爸妈', '便秘', '感冒', '艾草足浴']) {
    const { commodityList = [], resultPageUrl } = await ask(mallApi.searchCommodity, { searchWord })
    expect(resultPageUrl ?? commodityList.length, searchWord).toBeTruthy()
  }
  const { commodityList = [] } = await ask(mallApi.searchCommodity, { searchWord: '痛经' })
  expect(commodityList.map(({ title }) => title).join()).not.toMatch(/颈|肩/)
  expect(await ask(mallApi.searchCommodity, { searchWord: '挖掘机' })).toMatchObject({ commodityList: [] })
})

it('has goods in every category, and pages of them', async () => {
  const { categories = [] } = await ask(mallApi.getCommonCategories, {})
  const pages = await Promise.all(
    categories.map(({ id }) => ask(mallApi.getCommodityPage, { categoryId: id, pageNo: 1, pageSize: 20 })),
  )
  expect(pages.every(({ result = [] }) => result.length)).toBe(true)
  expect(Math.max(...pages.map(({ totalNum = 0 }) => totalNum))).toBeGreaterThan(40)
})
