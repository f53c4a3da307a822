/*
 * Walks the whole way of a new patient in one run: login, coupon, search, payment, medical form,
 * chat, prescription, address and medicine order. Each stage builds on what the earlier ones left
 * behind, so the taps cannot be reordered freely. The helpers cover what taps on the page alone
 * cannot: choosing files and paying in the phone's sheet. At the end the clinic's state, not just
 * the screen, proves both orders.
 */
import { expect, journey, type Patient } from './journey'

/**
 * The tiles are handled one after another, each with its own file chooser. The wait at the end is
 * for the third 已上传 mark, as nth counts from 0, so a caller must bring the marks to at least
 * three.
 */
async function photographs(patient: Patient, ...tiles: string[]): Promise<void> {
  for (const tile of tiles) {
    // The wait for the chooser starts along with the tap; started after it, the event could
    // already be gone.
    const [chooser] = await Promise.all([patient.page.waitForEvent('filechooser'), patient.taps(tile)])
    await chooser.setFiles('docs/home.png')
  }
  await patient.page.getByLabel('已上传').nth(2).waitFor()
}

/** Pays in the phone's own sheet, whose button bears the name of the page's. */
async function pays(patient: Patient): Promise<void> {
  await patient.sees('取消支付')
  // The page's button has the same words, so the last match is taken to reach the sheet's.
  await patient.page.getByText('确认支付', { exact: true }).last().tap()
}

/** The longest way there is: a busy machine takes its time for it. */
const LONG = 240_000

journey(
  'somebody new comes from the first start to the paid medicine',
  { timeout: LONG },
  async ({ patient, clinic }) => {
    await clinic.state({ answers: { pause: 50 } })
    await patient.open('pages/index/index')
    await patient.phone(phone =>
      phone.set({
        account: 'anna',
        permissions: { location: 'granted', camera: 'granted', album: 'granted' },
      }),
    )
    await patient.taps('同意')
    await patient.taps('确定')

    // The gift of the first page takes something off the first consultation.
    await patient.taps('去领取')
    await patient.taps('同意协议')
    await patient.taps('微信账号登录')
    await patient.taps('允许')
    await patient.seesNo('Hi，欢迎登录青禾中医')
    await patient.taps('去领取')
    await patient.taps('一键领取')
    await patient.sees('立即使用')
    await patient.taps('返回')
    await patient.sees(/问诊券待使用/)

    await patient.taps('搜索医生')
    await patient.fills('根据疾病、医院、姓名找医生', '睡不着')
    await patient.taps('搜索')
    await patient.taps('尹秀兰')
    await patient.taps('去问诊')
    await patient.sees('-￥20')
    await patient.taps('确认支付')
    await pays(patient)

    await patient.fills('姓名', '安娜')
    await patient.fills('证件号', '110105199003070244')
    await patient.taps('继续')
    for (const step of ['地区', '身高体重']) {
      await patient.sees(step)
      await patient.taps('继续')
    }
    await patient.fills('手机号', '13812345678')
    await patient.taps('获取验证码')
    await patient.typesCode()
    await patient.taps('确认')
    await patient.fills('请填写病情描述', '晚上躺下两三个小时睡不着，白天没精神')
    await patient.taps('继续')
    for (const question of ['是否有重大既往病史', '是否有过敏史']) {
      await patient.sees(question)
      // The same answer can stand under an earlier question too, so the last one is taken.
      await patient.page.getByText('没有', { exact: true }).last().tap()
    }
    await patient.taps('非特殊时期')
    await patient.taps('下一步')
    for (const answer of ['怕冷', '没有异常', '入睡困难', '胃口好', '每天成形']) await patient.taps(answer)
    await patient.fills('请写下药名和用法', '无')
    await patient.taps('下一步')
    await patient.taps('舌面照片')
    await photographs(patient, '确认', '舌底照片', '面部照片')
    await patient.taps('提交')
    await patient.taps('我已阅读并同意')
    await patient.taps('确认信息')

    // The doctor has read the form, and prescribes after one more question.
    await patient.sees(/您填的资料我看过了/)
    await patient.fills('输入文字开始对话', '有半年了，入睡难')
    await patient.taps('发送')
    await patient.taps('查看治疗方案')
    await patient.taps('添加地址')
    await patient.taps('请选择省、市、区')
    await patient.taps('确定')
    await patient.fills('请填写小区、街道、建筑名等', '阳光')
    await patient.taps('阳光花园')
    await patient.fills('门牌号', '5号楼301')
    await patient.taps('完成')
    await patient.sees(/^安娜 138/)
    await patient.taps('去支付')
    await patient.taps('确认并支付')
    await patient.taps('同意并支付')
    await pays(patient)
    await patient.sees('待药师审方')
    // An empty change leaves the clinic's state as it is and serves to read it.
    expect(await clinic.state({})).toMatchObject({
      consultOrders: { c60001: { personId: 'anna', price: 60, status: 'paid' } },
      herbOrders: { 70001: { personId: 'anna' } },
    })
  },
)
