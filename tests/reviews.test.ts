/*
 * Writes a review of an ended consultation over a line that fails in several ways, and checks that
 * it is shown once sent and can't be written again. The order c1 in the clinic carries the same
 * ids as the query of the page, which ties the two together.
 */
import { reviewsApi } from '@/server/endpoints/reviews'
import { answerLost, expect, journey } from './journey'

const ids = { doctorId: 'd1', patientId: 'p1001', orderId: 'c1' }
const over = {
  ...ids,
  personId: '10001',
  orderType: 'charge',
  status: 'ended',
  price: 80,
  createdAt: 1,
  formDue: false,
  startTime: '',
}
const words = '问得很细，吃了两周药，现在一觉睡到天亮。'

journey(
  'what a patient writes of a consultation arrives once, whatever the line does',
  async ({ patient, clinic }) => {
    await clinic.state({ consultOrders: { c1: over } })
    await patient.isLoggedIn()
    await patient.open('pages/doctorDetail/thumbs', { ...ids, source: 'evaluate' })
    await patient.taps('4星')
    await patient.taps('讲解细致')
    await patient.fills('您可以向医生表达感谢', words)

    await clinic.next(reviewsApi.commitComment, { status: 0, times: 2 })
    await patient.taps('匿名评价')
    // One tap makes two requests: the page repeats a failed one by itself, once.
    await expect.poll(() => clinic.requests(reviewsApi.commitComment)).toHaveLength(2)
    // The phone ends the app before the patient tries again.
    await patient.page.reload()
    // Neither the stars nor the words are entered again, so they have to outlive the reload.
    await patient.sees('满意')
    await clinic.next(reviewsApi.commitComment, answerLost)
    await patient.taps('匿名评价')
    await patient.arrivesAt('pages/inquiry/chat', { doctorId: 'd1', patientId: 'p1001' })

    await patient.open('pages/doctorDetail/patientEvaluateList', { doctorId: 'd1' })
    await patient.taps(words)
    await patient.sees('评价详情')
    // An anonymous review shows the family name and two asterisks.
    await patient.sees('林**')

    await patient.open('pages/doctorDetail/thumbs', { ...ids, source: 'evaluate' })
    await patient.sees('评论已存在')
    await patient.seesNo('匿名评价')
  },
)
