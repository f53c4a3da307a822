// @vitest-environment node
import { expect, it } from 'vitest'
import type { Endpoint } from '@/server/endpoint'
import { doctorProfilesApi } from '@/server/endpoints/doctorProfiles'
import { searchApi } from '@/server/endpoints/search'
import { sign } from '@/server/signing'
import type { DoctorListItem, SearchQuery } from '@/server/types/doctor'
import type { DepartmentNode } from '@/store/search'
import consultOrders from '../area/consultOrders.ts'
import doctorProfiles from '../area/doctorProfiles.ts'
import doctorsArea from '../area/doctors.ts'
import registrations from '../area/registrations.ts'
import search from '../area/search.ts'
import studioVisits from '../area/studioVisits.ts'
import { Clinic } from '../clinic.ts'
import { departmentTree, diseaseTree } from './departments.ts'
import { hotWords } from './words.ts'
import { servicePrice } from './onSale.ts'
import { findDoctors } from './search.ts'
import { everydayWords } from './seed/everydayWords.ts'

/**
 * The clinic is set up with this text and `ask` signs with it, so both sides must go on sharing
 * one value.
 */
const frame = 'test'
/**
 * One clinic serves all the tests below, so whatever a test changed in its state would be seen by
 * the tests after it.
 */
const clinic = new Clinic({ VITE_SIGN_TEXT: frame }, [
  doctorsArea,
  search,
  doctorProfiles,
  consultOrders,
  registrations,
  studioVisits,
])

/**
 * Goes through the clinic's own `web` and hands on only `data`, so a reply without it shows up in
 * the caller's expectations, not here.
 */
async function ask<Request, Reply>(
  path: Endpoint<'get' | 'post', Request, Reply>,
  data: object,
): Promise<Reply> {
  // The doctor search takes its query as a JSON body; the other endpoints read theirs from the
  // address.
  const isSearch = path === searchApi.doctorList
  const url = `http://clinic${path}${isSearch ? '' : `?${new URLSearchParams(Object.entries(data))}`}`
  const body = isSearch ? JSON.stringify(data) : undefined
  // The signature covers the address and body exactly as they are sent, so both must be complete
  // before this step.
  const headers = sign({ url, body, ticket: '', time: Date.now(), frame })
  const reply = await clinic.web.request(url, { method: isSearch ? 'POST' : 'GET', body, headers })
  return (await reply.json()).data
}

/**
 * 300 is more than the 250 doctors there are, so one page holds every hit unless a test sets its
 * own page size.
 */
const find = (query: Partial<SearchQuery>) =>
  ask(searchApi.doctorList, { pageNo: 1, pageSize: 300, local: '{}', ...query })

/**
 * A parent comes before its leaves, so it wins where both bear the label. An unknown label gives
 * undefined, which JSON drops: the search would then run without that condition.
 */
const idOf = (tree: DepartmentNode[], label: string) =>
  tree.flatMap(node => [node, ...(node.leaf ?? [])]).find(({ it }) => it.depLabel === label)?.it.depId

const office = (label: string) => ({ office: idOf(departmentTree, label) })
const disease = (label: string) => ({ disease: idOf(diseaseTree, label) })

// The counts follow from the seeded doctors and change with them. The last case shows that words
// divided by a space must all fit the same doctor.
it.each([
  ['all', {}, 250],
  ['a department', office('儿科'), 23],
  ['a large department', office('内科'), 200],
  ['a disease that nobody treats', disease('硬皮病'), 0],
  ['volunteers', { priceType: 14, activityNum: 85 }, 25],
  ['a name', { query: '陈静怡' }, 1],
  ['a name and a disease of others', { query: '陈静怡 痔疮' }, 0],
])('finds %s', async (_, query, count) => {
  expect(await find(query)).toMatchObject({ totalNum: count })
})

it('narrows a search with each condition', async () => {
  // Each condition comes with what the card must show for it. A card names the doctor's field but
  // not its department, so for the first one only the falling count tells.
  const limits: [Partial<SearchQuery>, (doctor: DoctorListItem) => boolean][] = [
    [office('内科'), () => true],
    [{ title: 2 }, ({ doctorTitle }) => /^(主任|副主任)医师$/.test(doctorTitle)],
    [
      { priceType: 2 },
      ({ serviceList = [] }) =>
        serviceList.some(({ type, price }) => type === 1 && Number(price) >= 50 && Number(price) <= 100),
    ],
    [{ area: '110000' }, ({ organName = '' }) => /北京|^青禾国医馆$/.test(organName)],
    [{ fastFilterLabel: ['10'] }, ({ photoFacade }) => photoFacade === 1],
  ]
  let query: Partial<SearchQuery> = {}
  let former = 250
  for (const [at, [limit]] of limits.entries()) {
    query = { ...query, ...limit }
    const { result = [], totalNum } = await find(query)
    expect(totalNum).toBeLessThan(former)
    // Needed because `every` is true of an empty list, so a search without hits would pass the
    // check below.
    expect(totalNum).toBeGreaterThan(0)
    former = totalNum
    // Conditions add up, so the third search is held against the first three checks, not just its
    // own.
    for (const [, holds] of limits.slice(0, at + 1)) expect(result.every(holds)).toBe(true)
  }
})

it('shows each doctor once, page by page to the last', async () => {
  const seen = new Set<unknown>()
  let pageNo = 0
  let hasNextPage: boolean | undefined = true
  while (hasNextPage) {
    const page = await find({ ...office('儿科'), pageNo: ++pageNo, pageSize: 10 })
    for (const { doctorId } of page.result ?? []) seen.add(doctorId)
    hasNextPage = page.hasNextPage
  }
  // 23 doctors at 10 a page make pages of 10, 10 and 3. A doctor shown twice would leave the set
  // smaller than 23.
  expect([pageNo, seen.size]).toEqual([3, 23])
})

it('says the same of a doctor on the card, on the profile and at the till', async () => {
  // The numbers by which `servicesOf` marks these services on the card; both places must agree.
  const kinds = { charge: 1, chargePhone: 6, video: 5 }
  const { result = [] } = await find({})
  for (const { doctorId: id, serviceList = [], serviceCount } of result) {
    const doctorId = String(id)
    const onCard = (type: number) => serviceList.find(service => service.type === type)
    const { entryServices = [], serviceSum } = await ask(doctorProfilesApi.getDoctorServiceEntryList, {
      doctorId,
    })
    expect(serviceSum).toBe(serviceCount)
    for (const { serviceType, servicePrice: price, open } of entryServices) {
      if (serviceType === 'appointment') {
        const { dutyCalendar = [] } = await ask(doctorProfilesApi.getNewDoctorDutyInfo, { doctorId })
        // The card gives registration type 4 when the doctor has studio hours and 3 otherwise,
        // never both.
        const registration = onCard(3) ?? onCard(4)
        expect(registration?.switchStatus).toBe(open)
        const isFree = dutyCalendar.some(({ dutyStatus }) => dutyStatus === 1)
        // Registration on the hospital's own site counts as open although no day is free here. The
        // id is compared along with the result so that a failure names the doctor.
        expect([doctorId, isFree]).toEqual([doctorId, open && !registration?.externalJumpUrl])
      } else if (serviceType !== 'followUp') {
        const atTill = servicePrice(clinic.state, doctorId, serviceType)
        // The card carries the price as a number, the profile as text: 30 and "30". Without a
        // price both are empty.
        expect([onCard(kinds[serviceType])?.price, price]).toEqual([atTill ?? '', String(atTill ?? '')])
        expect(open).toBe(atTill !== undefined)
      }
    }
  }
})

it('finds what everyday words mean, the doctors who treat it first', async () => {
  // The pattern is greedy and runs from the first mark to the last, so a single marked word is
  // matched only where nothing else is marked. It gives undefined when there is no mark, as for a
  // department's name.
  const firstFor = async (query: string) => {
    const [first] = (await find({ query })).result ?? []
    return [first?.departmentName, /<em>.*<\/em>/.exec(first?.description ?? '')?.[0]]
  }
  expect(await firstFor('咳嗽')).toEqual(['肺病科', '<em>咳嗽</em>'])
  expect(await firstFor('孩子咳嗽')).toEqual(['小儿肺病科', '<em>小儿咳嗽</em>'])
  expect(await firstFor('晚上睡不着 怎么办')).toEqual(['脑病科', '<em>失眠</em>'])
  expect(await firstFor('失眼')).toEqual(['脑病科', '<em>失眠</em>'])
  expect(await firstFor('掉头发')).toEqual(['毛发白斑科', '<em>脱发</em>'])
  expect(await firstFor('胃有点疼')).toEqual(['脾胃病科', expect.stringContaining('胃')])
  expect(await firstFor('肝')).toEqual(['肝病科', '<em>肝</em>'])
  expect(await firstFor('消化内科')).toEqual(['脾胃病科', undefined])

  const words = [...hotWords, ...Object.values(everydayWords).flatMap(said => said.split(' '))]
  // Collecting the words that find nobody, instead of counting them, makes a failure list them.
  const unknown = words.filter(word => !findDoctors(clinic.state, { text: word }).length)
  expect(unknown).toEqual([])
})
