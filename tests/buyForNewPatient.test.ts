/*
 * Follows a guest from a doctor's campaign page through the patient form to a paid consultation.
 * The form is confirmed again and again while one more field is filled each time, so the faults
 * must come in the order in which the fields are checked. Saving, correcting and paying follow,
 * and the clinic's state at the end proves that one patient went through it all.
 */
import { patientsApi } from '@/server/endpoints/patients'
import { answerLost, expect, journey, type Patient } from './journey'
import { touch } from './touch'

/** Confirms the form as it stands, which it answers with a fault. */
async function isMissing(patient: Patient, fault: string) {
  await patient.taps('确定')
  await patient.sees(fault)
}

journey('a patient is created, corrected and chosen, and consults a doctor', async ({ patient, clinic }) => {
  await patient.isLoggedIn('guest')
  await patient.open('pages/doctorDetail/newDoctorDetail', { doctorId: 'coupon' })
  await patient.taps('秋冬膏方季')
  await patient.taps('添加')

  await isMissing(patient, '请输入姓名')
  await patient.fills('姓名', '王，小明')
  await isMissing(patient, '请输入正确姓名')
  await patient.fills('姓名', '王小明')
  await isMissing(patient, '请选择性别')
  await patient.taps('男')
  await isMissing(patient, '请选择出生日期')
  await patient.taps('请选择')
  // The form's own button bears the same word, so the last match is taken to hit the one in the
  // date picker.
  await touch(patient.page.getByText('确定').last())
  await patient.sees('1990.01.01')
  await isMissing(patient, '请输入正确格式的手机号')
  // Another account uses this number.
  await patient.fills('手机号', '13910054321')
  await isMissing(patient, '请输入验证码')
  await patient.taps('获取验证码')
  await patient.sees(/^该手机号已被使用/)
  await patient.taps('确认')
  await patient.typesCode()
  await isMissing(patient, '请先阅读并同意相关协议')
  await patient.taps('我已阅读并同意')
  // The patient and the number are with the clinic, the next tap finds them there.
  await clinic.next(patientsApi.addPatient, answerLost)
  // The list of patients fails as well, so the app can't yet find out that the patient was saved.
  // It has to report a failure, and look again at the next tap.
  await clinic.next(patientsApi.getAllPatientList, { status: 0 })
  await isMissing(patient, '请求失败,请稍后再试')
  await patient.taps('确定')

  await patient.sees('王小明')
  await patient.taps('修改患者信息')
  await patient.fills('姓名', '王晓明')
  await patient.taps('确定')
  await patient.sees('信息修改成功')
  await patient.sees('王晓明')

  await patient.phone(phone => phone.set({ payment: 'success' }))
  await patient.taps('确认并支付')
  await patient.arrivesAt('pages/secret/step/patientInfo', { doctorId: 'coupon', patientId: 'p1004' })
  const { addPatient } = patientsApi
  const asked = await clinic.requests(addPatient)
  // The path is compared in full, so requests to other paths don't count. One creation shows that
  // the second tap found the saved patient.
  expect(asked.filter(({ path }) => path === addPatient)).toHaveLength(1)
  // The number has moved from the neighbour's account to the guest's, and the order carries the
  // corrected patient.
  expect(await clinic.state({})).toMatchObject({
    accounts: { guest: { phoneNumber: '13910054321' }, neighbour: { phoneNumber: '' } },
    patients: { p1004: { nickName: '王晓明', birthday: '1990.01.01' } },
    consultOrders: { c60001: { patientId: 'p1004', status: 'paid', price: 80 } },
  })
})
