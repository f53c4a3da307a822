/*
 * Sends the pictures of a consultation through two forms and compares what the clinic received.
 * Both journeys start from the same paid order, whose form is still due, and set the code by which
 * the clinic judges a tongue picture. They go through refused pictures, failed uploads and the
 * question before a doubtful submission. At the end a form is opened again: the same order still
 * shows its pictures, another order starts empty.
 */
import { post } from '@/server/endpoint'
import { consultFormApi } from '@/server/endpoints/consultForm'
import { olderIntakeApi } from '@/server/endpoints/olderIntake'
import { uploadsApi } from '@/server/endpoints/uploads'
import { expect, journey, type Patient } from './journey'

const commit = consultFormApi.updatePatientInquiryInfo
const picture = {
  name: 'tongue.png',
  mimeType: 'image/png',
  buffer: Buffer.from(
    'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg==',
    'base64',
  ),
}

const paidOrder = {
  orderId: 'c60001',
  personId: '10001',
  patientId: 'p1001',
  doctorId: 'd1',
  orderType: 'charge',
  status: 'paid',
  formDue: true,
}

/** Takes or chooses pictures from the phone. */
async function adds(patient: Patient, label: string, count = 1): Promise<void> {
  // Both halves start together, because the chooser's event is lost if the tap comes before the
  // wait.
  const [chooser] = await Promise.all([patient.page.waitForEvent('filechooser'), patient.taps(label)])
  await chooser.setFiles(Array(count).fill(picture))
}

journey(
  'the doctor gets the pictures of a consultation, and the patient learns what is wrong with them',
  async ({ patient, clinic }) => {
    // The tongue code stays in force until `state` changes it, while a reply given to `next` is
    // used up.
    await clinic.state({ consultOrders: { c60001: paidOrder }, tongue: { code: 40019 } })
    await patient.isLoggedIn()
    await patient.open('pages/consult/photos', { orderId: 'c60001' })
    await patient.phone(phone => phone.set({ permissions: { camera: 'granted', album: 'granted' } }))

    await patient.taps('舌面照片')
    await patient.sees(/相机\/相册权限/)
    // For the first picture it is the confirmation of the permission notice that opens the
    // chooser; later ones open it from their own label.
    await adds(patient, '确认')
    await patient.sees('图片模糊')
    await patient.taps('提交')
    await patient.sees('请添加舌底图片')

    await clinic.state({ tongue: { code: 1000 } })
    // The failure meets the next upload, the one below, and the retry gets an ordinary answer.
    await clinic.next(uploadsApi.updateInquiryImg, { status: 502 })
    await adds(patient, '舌底照片')
    await patient.taps('点击重试')
    await adds(patient, '面部照片')
    await adds(patient, '病历/处方', 3)
    await patient.sees('3/9')
    // `nth` counts from zero, so this waits for the fifth mark: 1 below the tongue + 1 face + 3
    // records. The blurred picture is not in that sum.
    await patient.page.getByLabel('已上传').nth(4).waitFor()

    await patient.taps('提交')
    await patient.sees('您上传的图片包含未合格的舌面照，是否继续提交？')
    await patient.taps('继续提交')
    await patient.arrivesAt('pages/consult/confirmPage', { orderId: 'c60001' })
    const [{ body }] = await clinic.requests(commit)
    // Arrays are compared by position, so the order of the groups counts, and the empty
    // `prescPicture` has to be sent too.
    const groups = [
      ['tonguePicture', 1],
      ['tongueBottom', 1],
      ['facePicture', 1],
      ['clinicalHistory', 3],
      ['prescPicture', 0],
    ]
    expect(body).toMatchObject({
      orderId: 'c60001',
      commitType: 'CONSULT_PIC',
      consultPicParam: {
        picDetailList: groups.map(([picType, length]) => ({
          picType,
          picValues: expect.objectContaining({ length }),
        })),
      },
    })

    await patient.open('pages/consult/photos', { orderId: 'c60001' })
    await patient.sees('3/9')
  },
)

journey(
  'the older form takes the pictures by the object storage and leads into the chat',
  async ({ patient, clinic }) => {
    const ids = { doctorId: 'd1', patientId: 'p1001' }
    await clinic.state({ consultOrders: { c60001: paidOrder }, tongue: { code: 40020 } })
    await patient.isLoggedIn()
    await patient.open('pages/inquiry/step/tonguePic', { ...ids, msgId: 'm1' })
    await patient.phone(phone => phone.set({ permissions: { camera: 'granted', album: 'granted' } }))

    await patient.taps('舌苔照片')
    await adds(patient, '确认')
    await patient.sees('没有舌头')
    await clinic.state({ tongue: { code: 40023 } })
    await adds(patient, '舌底照片')
    await patient.page.getByLabel('已上传').waitFor()
    // The storage refuses the face picture, which is why `facePicture` is an empty list in the
    // body below.
    await clinic.next(post('/bucket/inquiry'), { status: 403 })
    await adds(patient, '面照照片')
    await patient.sees('上传失败')
    await patient.taps('发送给医生')
    await patient.sees('您上传的图片包含未合格的舌面照，是否继续提交？')
    // The button in the question opens the chooser itself, and the new picture takes the place of
    // the refused one.
    await adds(patient, '去上传')
    await patient.seesNo('没有舌头')
    await patient.page.getByLabel('已上传').nth(1).waitFor()

    await patient.taps('发送给医生')
    await patient.arrivesAt('pages/inquiry/chat', ids)
    const [{ body }] = await clinic.requests(olderIntakeApi.fillConsultPic)
    expect(body).toMatchObject({ ...ids, msgId: 'm1', facePicture: '[]', isVideoOrder: false })
    // The list travels as JSON text inside the body. It holds 2 pictures, the retaken one and the
    // one from below the tongue; had the refused one stayed, there would be 3.
    expect(JSON.parse((body as { tonguePicture: string }).tonguePicture)).toHaveLength(2)

    // Another consultation with the same doctor begins without them.
    const next = { ...paidOrder, orderId: 'c60002' }
    await clinic.state({ consultOrders: { c60001: { status: 'ended' }, c60002: next } })
    // Listening starts before the page is opened and is awaited after it. The count of 0 below
    // does not wait, so without the answer drawn it would pass too early.
    const asked = patient.nextAnswer(olderIntakeApi.selfInquiryPatientPic)
    await patient.follows('pages/secret/step/tonguePic', ids)
    await asked
    await patient.sees('舌苔照片')
    expect(await patient.page.getByLabel('删除舌苔照片1').count()).toBe(0)

    await clinic.state({ consultOrders: { c60002: { formDue: false } } })
    await patient.open('pages/secret/step/tonguePic', ids)
    await patient.arrivesAt('pages/inquiry/chat')
  },
)
