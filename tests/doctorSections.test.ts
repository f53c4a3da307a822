import { doctorProfilesApi } from '@/server/endpoints/doctorProfiles'
import { doctorVisitsApi } from '@/server/endpoints/doctorVisits'
import { reviewsApi } from '@/server/endpoints/reviews'
import { expect, journey } from './journey'

const profile = 'pages/doctorDetail/newDoctorDetail'

journey('a patient reads what others say about a doctor, word for word', async ({ patient, clinic }) => {
  const said = '第三天<img src=x onerror="document.title=1">就<b>不疼</b>了'
  const review = { orderId: 'r1', patientId: 'p9', server: 3, newTime: '2024-05-01' }
  const result = [{ ...review, comments: said, commentHighLights: ['不疼'] }]
  await clinic.next(reviewsApi.getCommentList, { data: { result, totalNum: 12_345 } })
  const letters = ['林女士', '何女士', '高先生', '冯女士'].map((patientShowName, at) => ({
    orderId: `l${at}`,
    patientId: `p${at}`,
    patientShowName,
    commentDate: '20240501',
    commentContent: at === 2 ? '孩子的鼻炎好了' : '谢谢医生',
  }))
  await clinic.next(doctorProfilesApi.listThankfulLetter, { data: { result: letters, totalNum: 4 } })
  await patient.open(profile, { doctorId: 'busy' })
  await patient.sees('85.2%')
  await patient.sees('1.2万条')
  await patient.sees(said)
  expect(await patient.page.locator('em', { hasText: /^不疼$/ }).count()).toBe(1)

  await patient.taps('高先生')
  const letter = patient.page.getByRole('dialog').getByText('孩子的鼻炎好了')
  await expect.poll(async () => (await letter.boundingBox())?.x).toBeCloseTo(53, -1)
})

journey('a doctor who is busy says why, and can be visited', async ({ patient, clinic }) => {
  const studioCheck = doctorVisitsApi.openDoctorMeeting
  await clinic.next(studioCheck, { delay: 500, times: 2 })
  await patient.open(profile, { doctorId: 'busy' })
  await patient.sees('今日接诊已满')
  expect(await patient.page.getByRole('button', { name: '今日接诊已满' }).isDisabled()).toBe(true)

  await patient.page.getByRole('button', { name: '预约挂号' }).dblclick()
  await patient.arrivesAt('pages/order/appointment/appointmentInfo', { doctorId: 'busy' })
  await expect.poll(() => clinic.requests(studioCheck)).toHaveLength(1)
})

journey('the first day on which a doctor can be visited is in sight', async ({ patient, clinic }) => {
  const dutyCalendar = Array.from({ length: 14 }, (_, at) => ({
    day: `2024-05-${at + 1}`,
    dayDateStr: '',
    dayOfWeekStr: '',
    dayOfWeekFullStr: '',
    dayOfMonth: `第${at + 1}天`,
    // The first day is full, the ninth is free.
    dutyStatus: { 0: 2, 8: 1 }[at] ?? 0,
    organs: [],
  }))
  await clinic.next(doctorProfilesApi.getNewDoctorDutyInfo, {
    data: { dutyCalendar, showDuty: true, crowDoctor: false, dutyOrganSize: 1 },
  })
  await patient.open(profile, { doctorId: 'd1' })
  await patient.page.getByRole('button', { name: '第9天', pressed: true }).tap()
  await patient.page.getByRole('button', { name: '第9天', pressed: false }).waitFor()
})
