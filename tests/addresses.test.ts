/*
 * Takes patients through the address form and the address list, which also serves orders as the
 * place to choose from. `patient` acts on the pages and looks at them, while `clinic` prepares
 * answers and shows requests and records. An answer given to `clinic.next` must be set before the
 * tap or page that sends its request. Several journeys are disturbed midway, by a lost answer, a
 * reload or a step back, and check that the patient still ends up in the right place.
 */
import { addressesApi } from '@/server/endpoints/addresses'
import { mapApi } from '@/server/endpoints/map'
import { VIDEO_ORDER_STATUS } from '@/server/types/videoOrder'
import { talk } from './consultation'
import { answerLost, expect, journey, type ClinicDoor } from './journey'

const list = 'pages/address/addressList'
const form = 'pages/address/editAddress'

interface Kept {
  addresses: Record<string, Record<string, unknown>>
}
/**
 * An empty change only reads. It is asked anew for each check, as the records move on with the
 * journey.
 */
const addresses = async (clinic: ClinicDoor) => ((await clinic.state({})) as Kept).addresses

journey('an address is added with the map, changed, found and deleted', async ({ patient, clinic }) => {
  await patient.isLoggedIn()
  await patient.open(list, { fromPage: 'myAddress' })
  await patient.taps('添加收货地址')
  await patient.taps('完成')
  await patient.sees('请填写姓名')
  await patient.fills('请填写收货人姓名', '王小明')
  // Refused for its second digit, 2. The eight digits filled in below pass, so this form takes
  // more than `isTellphone` does.
  await patient.fills('请填写收货电话', '12800138000')
  await patient.taps('完成')
  await patient.sees('请填写正确的手机号')
  await patient.fills('请填写收货电话', '91234567')
  await patient.taps('请填写小区、街道、建筑名等')
  await patient.sees('请先选择所在地区')
  await patient.taps('请选择省、市、区')
  await patient.taps('确定')
  await patient.fills('请填写小区、街道、建筑名等', '阳光')
  await patient.taps('阳光花园')
  await patient.sees('记得完善门牌号')
  // The blanks go when it is saved: the address has to end in "5号楼".
  await patient.fills('门牌号', ' 5 号楼 ')
  await patient.taps('默认收货地址')
  // The save loses its answer and the request for the list after it fails as well, so the page
  // can't tell whether the address was kept.
  await clinic.next(addressesApi.editAddress, answerLost)
  await clinic.next(addressesApi.addressList, { status: 0 })
  await patient.taps('完成')
  await clinic.hasCut(addressesApi.addressList)
  await patient.sees('请求失败,请稍后再试')
  // The phone ends the app over it.
  await patient.page.reload()
  // Nothing is filled in again, so the form must have outlived the reload.
  await patient.taps('完成')
  await patient.arrivesAt(list)

  await patient.open(list, { fromPage: 'myAddress' })
  await patient.sees('王小明')
  const { a1003, a1002, a1004 } = await addresses(clinic)
  // The repeated 完成 must not add the address once more, which would be a1004.
  expect(a1004).toBeUndefined()
  expect(a1003).toMatchObject({
    userPhone: '91234567',
    city: '北京,北京,东城区',
    address: expect.stringMatching(/^阳光花园 .+ 5号楼$/),
    addressTitle: '阳光花园',
    longitude: expect.stringMatching(/^\d+\.\d+$/),
    defaultByUser: true,
  })
  expect(a1002).toMatchObject({ defaultByUser: false })

  // A word more, and it is no longer the place on the map.
  await patient.taps('编辑')
  await patient.fills('详细地址', '阳光花园东门')
  await patient.taps('完成')
  await patient.sees('北京 北京 东城区 阳光花园东门 5号楼')
  expect((await addresses(clinic)).a1003).toMatchObject({ longitude: '', addressTitle: '阳光花园东门' })

  await patient.fills('输入名字、电话号码搜索', '9123')
  // With 林淑芬 gone from the list, the next 编辑 opens a1003, which is the one to delete.
  await patient.seesNo('林淑芬')
  await patient.taps('编辑')
  await clinic.next(addressesApi.deleteAddress, answerLost)
  await patient.taps('删除')
  await patient.taps('确定')
  await patient.sees('没有查询到相关结果')
  expect(await addresses(clinic)).not.toHaveProperty('a1003')
})

journey('a pasted text fills the form, and the map the rest', async ({ patient, clinic }) => {
  await patient.isLoggedIn()
  await patient.open(form, { addressId: 'a1002' })
  const paste = (text: string) => patient.fills('智能填写', text).then(() => patient.taps('识别填入'))
  await paste('今天天气不错')
  await patient.sees(/抱歉,未识别您的收货地址/)
  // What the text doesn't say stays as it is.
  await paste('13700137000')
  // Polled, as the form is filled some time after the tap; once the number is there, the other
  // fields can be read directly.
  await expect.poll(() => patient.page.getByLabel('手机号码').inputValue()).toBe('13700137000')
  expect(await patient.page.getByLabel('姓名').inputValue()).toBe('林淑芬')
  expect(await patient.page.getByLabel('详细地址').inputValue()).toContain('阳光花园')

  await paste('张三 13800138000 广东省东莞市鸿福路200号')
  await patient.sees('选择详细地址')
  await patient.fills('请输入详细地址', '路')
  await expect.poll(() => patient.page.getByText(/路\d+号$/).count()).toBe(20)
  // The clinic doesn't know where it is: the former region would be wrong.
  await clinic.next(mapApi.transform, { code: 40020, message: '暂不支持该地区' })
  await patient.taps('阳光花园')
  await patient.sees('请选择省、市、区')
  expect(await patient.page.getByLabel('姓名').inputValue()).toBe('张三')
  expect(await patient.page.getByLabel('门牌号').inputValue()).toBe('')
})

journey('nobody is proposed into a name that is being typed', async ({ patient, clinic }) => {
  const name = '请填写收货人姓名'
  await patient.isLoggedIn()
  await clinic.next(addressesApi.echoAddressUser, { delay: 1500 })
  // Listens before the page opens, or the response could pass unnoticed.
  const proposal = patient.page.waitForResponse(/echoAddressUser/)
  await patient.open(form, { diagnosisId: 'dx1' })
  await patient.holdsWord(name, "wang'xiao'ming")
  await proposal
  // Gives the page time to act on the proposal while the word is still being composed; checked at
  // once, a late overwrite would go unseen.
  await patient.page.evaluate(() => new Promise(shown => setTimeout(shown, 300)))
  await patient.page.keyboard.insertText('王小明')
  await expect.poll(() => patient.page.getByPlaceholder(name).inputValue()).toBe('王小明')
})

journey('an order goes elsewhere once the patient has agreed', async ({ patient, clinic }) => {
  const { changeHerbOrderAddress } = addressesApi
  await patient.isLoggedIn()
  await patient.open(list, {
    fromPage: 'orderDetail',
    orderId: '60003',
    batchId: '60003-b3',
    addressId: 'a1002',
  })
  // The order already goes to a1002, so there is nothing to confirm.
  await patient.taps('林淑芬')
  await patient.seesNo('请确认地址')
  await patient.taps('周明远')
  await patient.sees('请确认地址')
  await clinic.next(changeHerbOrderAddress, { code: 200002, message: '包裹已发出' })
  await patient.taps('确认修改')
  await patient.sees('包裹已发出')
  await patient.seesNo('请确认地址')
  await patient.taps('周明远')
  await patient.taps('确认修改')
  // Takes the latest request, as the refused one went to the same endpoint before. The prepared
  // refusal held for one answer only.
  await expect
    .poll(async () => (await clinic.requests(changeHerbOrderAddress)).at(-1))
    .toMatchObject({
      query: { orderId: '60003', batchId: '60003-b3', addressId: 'a1001' },
      code: 1000,
    })
})

journey('the address pages lead back to the order that opened them', async ({ patient, clinic }) => {
  const order = 'pages/order/medicine/index'
  await patient.isLoggedIn()

  await patient.open(order, { diagnosisId: '7' })
  await patient.follows(list, { diagnosisId: '7' })
  await patient.taps('周明远')
  await patient.arrivesAt(order, { diagnosisId: '7' })
  await patient.follows(list, { diagnosisId: '7' })
  await patient.taps('编辑')
  await patient.taps('完成')
  // Saving leads straight to the order, past the list from which the form was opened.
  await patient.arrivesAt(order, { diagnosisId: '7' })

  const { orderId } = await clinic.moveVideo({ ...talk, videoStatus: VIDEO_ORDER_STATUS.SUCCESS_APPOINTMENT })
  await patient.phone(phone => phone.set({ permissions: { camera: 'granted', record: 'granted' } }))
  await patient.open('pages/videoChat/order/status', { orderId })
  await patient.taps('编辑地址')
  await patient.taps('编辑')
  await patient.taps('删除')
  await patient.taps('确定')
  // No diagnosis is named here; `fromPage` marks the way back to the video order.
  await patient.arrivesAt(list, { diagnosisId: '', fromPage: 'videoChatStatus' })
  await patient.taps('周明远')
  await patient.arrivesAt('pages/videoChat/order/status', { orderId })
  await patient.sees(/^周明远/)
})

journey('an order learns of an address that is saved once its form is left', async ({ patient, clinic }) => {
  const order = 'pages/order/medicine/index'
  await patient.isLoggedIn()
  await patient.open(order, { diagnosisId: 'dx1' })
  await patient.follows(list, { diagnosisId: 'dx1' })
  await patient.taps('编辑')
  await patient.fills('姓名', '赵小满')
  // The answer comes only after the step back, so the order is on screen already when the address
  // changes.
  await clinic.next(addressesApi.editAddress, { delay: 1500 })
  await patient.taps('完成')
  await patient.page.goBack()
  await patient.arrivesAt(order, { diagnosisId: 'dx1' })
  await patient.sees(/赵小满/)
})

journey('a choice finds its order, though the phone has ended the app meanwhile', async ({ patient }) => {
  await patient.isLoggedIn()
  // Opened by itself, the list has no order page beneath to go back to: the order must be opened
  // from the ids given here.
  await patient.open(list, { diagnosisId: 'dx1', patientId: 'p1001' })
  await patient.taps('周明远')
  await patient.arrivesAt('pages/order/medicine/index', { diagnosisId: 'dx1' })
  await patient.sees(/周明远/)

  await patient.open('pages/doctorDetail/buyService', { doctorId: 'd4' })
  await patient.taps('新人问诊券')
  await patient.arrivesAt('pages/personal/chooseCoupon')
  await patient.page.reload()
  await patient.sees('已选1张，可优惠￥20')
  // The coupon is chosen already, so this tap takes the choice back, and the purchase page must
  // show that none is left.
  await patient.taps('新人问诊券')
  await patient.taps('确认')
  await patient.arrivesAt('pages/doctorDetail/buyService', { doctorId: 'd4' })
  await patient.sees('点击选券')
})
