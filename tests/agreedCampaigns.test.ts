/*
 * Follows campaign pages to a prescription, once up to the chat that 开方购药 opens and once after the
 * prescription was withdrawn. The ids are read from the requests the clinic received, since the
 * patient taps names and the test doesn't know the ids beforehand.
 */
import { agreedCampaignsApi } from '@/server/endpoints/agreedCampaigns'
import { expect, journey } from './journey'

journey('a campaign leads to the purchase of a proven prescription', async ({ patient, clinic }) => {
  await clinic.next(agreedCampaignsApi.getSecretPrescActivityPage, { status: 0 })
  await patient.open('pages/active/cipherPrescription2', { from: 'homeBanner' })
  await patient.taps('点击重试')
  await patient.taps('养血安神膏')
  await patient.arrivesAt('pages/active/festivalPrescriptionDetail2', { source: 'homeBanner' })

  await patient.taps('开方购药')
  await patient.logsIn()
  // The first tap only led to the login, so it has to be repeated.
  await patient.taps('开方购药')
  const [asked] = await clinic.requests(agreedCampaignsApi.getActivitySecretPrescDetail)
  const secretPrescId = String(asked.query.itemId)
  // The second part of the id names the doctor: "x-d4" would give "d4".
  const doctorId = secretPrescId.split('-')[1]
  await patient.arrivesAt('pages/secret/fakeChat', { secretPrescId, doctorId, source: 'homeBanner' })
  await patient.sees('您现在是否有以下情况？')
})

journey('a prescription that was taken back leaves its campaign', async ({ patient, clinic }) => {
  await patient.open('pages/active/cipherPrescription')
  await patient.taps('名方1')
  await patient.sees('开方购药')
  const [asked] = await clinic.requests(agreedCampaignsApi.aliActiveSecretPrescInfo)
  const { secretPrescId } = asked.query
  await clinic.state({ agreedTakenBack: [secretPrescId] })
  await patient.open('pages/active/festivalPrescriptionDetail', { secretPrescId: String(secretPrescId) })
  await patient.sees('该处方已下架')
  // Counting doesn't wait, so it comes after the notice is shown.
  expect(await patient.page.getByText('开方购药').count()).toBe(0)
})
