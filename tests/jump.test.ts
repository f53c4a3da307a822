import { journey } from './journey'

const path = '/patientApi/userCenter/getUserTabJumpTo'

journey('a link takes the patient where the clinic wants them', async ({ patient, clinic }) => {
  const arrives = (route: string) =>
    patient.page.locator(`[data-route="${route}"]:not([aria-hidden])`).waitFor()

  await clinic.next({ path, data: { path: '/pages/tabbar/message' } })
  await patient.open('/pages/jump/index')
  await arrives('pages/tabbar/message')

  await clinic.next({ path, data: { path: '/pages/inquiry/chat?topicId=1' } })
  await patient.open('/pages/jump/index')
  await arrives('pages/inquiry/chat')

  await clinic.next({ path, data: { path: null } })
  await patient.open('/pages/jump/index')
  await arrives('pages/index/index')
})
