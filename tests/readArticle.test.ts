/*
 * Opens a doctor's article from a list and from scanned codes, and checks what it leads to.
 */
import { doctorProfilesApi } from '@/server/endpoints/doctorProfiles'
import { journey } from './journey'

const article = 'pages/doctorDetail/patientEduDetail'

journey('a patient reads what a doctor has written, and asks more', async ({ patient, clinic }) => {
  await patient.isLoggedIn()
  // Who recommends it is good to know, but the article stands without.
  await clinic.next(doctorProfilesApi.getCommonDoctorInfo, { code: 500, times: 2 })
  await patient.open('pages/doctorPackage/patientEducation', { doctorId: 'd1', enterSource: 5 })
  await patient.taps('月经过多，到底能不能断根')
  // The list was opened with enterSource 5, but hands the article the words for it.
  await patient.arrivesAt(article, { id: 'a-d1-2', enterSource: '微信分享-文章列表' })
  await patient.sees('点击播放医生的语音回答')
  await patient.sees('为什么会反复')
  await patient.taps('问医生')
  await patient.taps('图文问诊')
  await patient.sees('下一步')
})

journey('a scanned code leads to its article, a link to the browser', async ({ patient }) => {
  // The scene joins the doctor and the article with a slash: here doctor d1 and article a-d1-0.
  await patient.open(article, { scene: 'd1/a-d1-0' })
  await patient.sees('医生推荐了一篇文章')
  await patient.open(article, { scene: 'd5/link-d5' })
  await patient.sees('请复制链接后到浏览器查看')
  await patient.taps('取消')
  await patient.taps('分享')
  await patient.sees('微信好友')
})
