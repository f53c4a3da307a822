import { homeSearchApi } from '@/server/endpoints/homeSearch'
import { videoConsultApi } from '@/server/endpoints/videoConsult'
import type { DoctorListItem, SearchQuery } from '@/server/types/doctor'
import { expect, journey, type ClinicDoor, type Patient } from './journey'

const doctor = (number: number): DoctorListItem => ({
  doctorId: `d${number}`,
  doctorName: `${number}号医生`,
  doctorTitle: '主任医师',
  departmentName: '中医内科',
  organName: '青禾国医馆',
  organRankInfo: { name: '' },
  doctorHeadUrl: '',
  doctorOnline: true,
  doctorExtendVO: { famousDoctor: false },
  doctorLabel: [],
  satisfaction: '85.25%',
  responseTimeLevel: '很快',
  serviceCount: 15_500,
  hideSecret: 0,
  serviceList: [{ type: 1, label: '图文问诊', price: 50, switchStatus: true }],
})

/** The clinic answers the coming searches with so many doctors, ten a page. */
async function hasDoctors(clinic: ClinicDoor, count: number) {
  for (let first = 1; first <= count; first += 10) {
    const result = Array.from({ length: Math.min(10, count - first + 1) }, (_, place) =>
      doctor(first + place),
    )
    const data = { pageNo: Math.ceil(first / 10), totalNum: count, result }
    await clinic.next({ path: homeSearchApi.doctorList, data })
  }
}

/** A patient who has used the app before: nothing is asked at the start. */
const returns = (patient: Patient) =>
  patient.page.addInitScript(() => {
    const kept = {
      acceptAgreement: true,
      userAgreementVersion: 1,
      xiaoMiModel: true,
      LOCATION_ACCESS_STATUS: 0,
    }
    for (const [name, value] of Object.entries(kept)) {
      localStorage.setItem(`qinghe.${name}`, JSON.stringify(value))
    }
  })

const searches = async (clinic: ClinicDoor) =>
  (await clinic.requests(homeSearchApi.doctorList)).map(({ body }) => body as SearchQuery)

journey(
  'a department shows its doctors to the last, and then leads to the search',
  async ({ patient, clinic }) => {
    await returns(patient)
    const department = { items: [{ depId: '7', depLabel: '睡眠科' }], number: 1 }
    await clinic.next({ path: homeSearchApi.famousDoctornfo, data: { department }, times: 9 })
    await hasDoctors(clinic, 1)
    await patient.open('/pages/index/index')
    await patient.sees('85.3%')
    await patient.sees('1.6万')

    await hasDoctors(clinic, 23)
    await patient.taps('睡眠科')
    for (const last of ['10号医生', '20号医生', '23号医生']) {
      await patient.page.getByText(last, { exact: true }).scrollIntoViewIfNeeded()
    }
    await patient.sees('没有找到心仪的医生？')

    await patient.taps('23号医生')
    await patient.page.waitForURL(/newDoctorDetail\?doctorId=d23&trackEntryType=indexDoctorList/)
    await patient.page.goBack()
    await patient.sees('没有找到心仪的医生？')
    expect((await searches(clinic)).map(({ office, pageNo }) => `${office} ${pageNo}`)).toEqual([
      '-1 1',
      '7 1',
      '7 2',
      '7 3',
    ])

    await patient.taps('立即查看')
    await patient.page.waitForURL(/search\/search\?departmentId=7/)
  },
)

journey(
  'the doctors wait for the home data alone, and a hot word is searched as it shows',
  async ({ patient, clinic }) => {
    await returns(patient)
    const hotSearchKeyList = ['失眠', '咳嗽'].map(keyWord => ({
      keyWord,
      pagePath: `/pages/home/search/search?keyword=${encodeURIComponent(keyWord)}`,
    }))
    await clinic.next({ path: homeSearchApi.getHotSearchKey, data: { hotSearchKeyList } })
    await clinic.next({ path: videoConsultApi.getVideoServiceInfoApi, code: 500, message: '系统繁忙' })
    await hasDoctors(clinic, 1)
    await patient.open('/pages/index/index')
    await patient.sees('1号医生')
    const paths = (await clinic.requests('/patientApi/')).map(({ path }) => path)
    const order = [
      homeSearchApi.famousDoctornfo,
      videoConsultApi.getVideoServiceInfoApi,
      homeSearchApi.doctorList,
    ]
    expect(paths.filter(path => order.includes(path))).toEqual(order)

    await patient.page.locator('[aria-hidden=false]', { hasText: '咳嗽' }).waitFor()
    await patient.taps('搜索')
    await patient.page.waitForURL(url => decodeURIComponent(url.hash).endsWith('keyword=咳嗽'))
  },
)
