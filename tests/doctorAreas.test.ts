import { doctorAreasApi } from '@/server/endpoints/doctorAreas'
import { expect, journey } from './journey'

journey('a famous doctor is read about, and booked after a login', async ({ patient }) => {
  await patient.remembers({ LOCATION_ACCESS_STATUS: 0 })
  await patient.open('pages/active/studioList')
  await patient.taps('了解医生')
  await patient.sees('医生介绍')
  await patient.taps('关闭')
  await patient.taps('预约')
  await patient.sees('Hi，欢迎登录青禾中医')
})

journey(
  'a volunteer is chosen by department, and the activity goes with the patient',
  async ({ patient, clinic }) => {
    await patient.isLoggedIn()
    await clinic.next(doctorAreasApi.volunteerDoctorList, { delay: 1500, data: { result: [], totalNum: 0 } })
    await patient.open('pages/active/volunteer', { actId: '61', act: 'HelpQingHaiVideoVolunteer' })
    // The patient is faster than the first answer, which then changes nothing.
    await patient.taps('妇科')
    await patient.taps('曹佳宁')
    await patient.arrivesAt('pages/doctorDetail/newDoctorDetail', { act: 'HelpQingHaiVideoVolunteer' })
    const asked = await clinic.requests(doctorAreasApi.volunteerDoctorList)
    expect(asked).toHaveLength(2)
  },
)
