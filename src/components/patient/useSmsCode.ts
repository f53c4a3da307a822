import { reactive, readonly, ref } from 'vue'
import { hideToast, showModal, showToast } from '@/runtime/feedback'
import { usePage } from '@/runtime/hooks'
import { useSubmit } from '@/runtime/use/useSubmit'
import { useTimer } from '@/runtime/use/useTimer'
import { insuredPaymentsApi } from '@/server/endpoints/insuredPayments'
import { patientsApi } from '@/server/endpoints/patients'
import { http } from '@/server/http'
import { refusal, showRefusal } from '@/server/reply'
import type { SmsCodeRequest } from '@/server/types/patient'
import { isTellphone } from '@/utils/validator'

/** How a code is asked for. Whoever takes over the number of another account confirms it. */
const roads = {
  addPatient: (body: SmsCodeRequest) => http.post(patientsApi.getSmsCode, body),
  changePhone: (body: SmsCodeRequest) => http.post(patientsApi.editSendSmsCode, body),
  /** The number counts for the triage alone. */
  triagePhone: (body: SmsCodeRequest) =>
    body.confirm
      ? roads.changePhone(body)
      : http.post(patientsApi.triagePhoneSmsCode, { telPhone: body.phoneNumber }),
  /** An insurer knows the number already. */
  reservation: ({ phoneNumber }: SmsCodeRequest) =>
    http.post(insuredPaymentsApi.getSmsCode, { tel: phoneNumber, smsCodeType: 'PatientModifyPhone' }),
}

interface Words {
  /** said when a code is on its way */
  sent?: string
  /** asks for the number that a code would go to */
  noNumber?: string
  /** the answer that takes over the number of another account */
  takeOver?: string
}

/** Codes by SMS that prove a phone number, one a minute. */
export function useSmsCode(purpose: keyof typeof roads, { sent, noNumber, takeOver = '确认' }: Words = {}) {
  /** until another code can be asked for; missing when it can */
  const secondsLeft = ref<number>()
  const page = usePage()
  const timer = useTimer()

  function tick() {
    if (secondsLeft.value) return secondsLeft.value--
    secondsLeft.value = undefined
    timer.clear()
  }

  async function request(body: SmsCodeRequest): Promise<void> {
    try {
      await roads[purpose](body)
      secondsLeft.value = 60
      timer.every(1000, tick)
      if (sent) showToast({ title: sent, icon: 'success', duration: 2000 })
    } catch (error) {
      const { name, message } = refusal(error, patientsApi.getSmsCode)
      if (name !== 'IN_USE') return showRefusal(error)
      hideToast()
      const content = message || '该手机号已被使用，是否确认修改，修改后该手机号将更新为您的手机号'
      const { confirm } = await showModal(page, { content, confirmText: takeOver })
      if (confirm) await request({ ...body, confirm: true })
    }
  }
  const { submit } = useSubmit(request)

  /** `fields`: what else the clinic wants to know with this request */
  async function ask(phoneNumber: string, fields: object = {}): Promise<void> {
    if (!phoneNumber && noNumber) return showToast({ title: noNumber })
    if (!isTellphone(phoneNumber)) return showToast({ title: '请输入正确格式的手机号' })
    if (secondsLeft.value === undefined) await submit({ ...fields, phoneNumber })
  }

  return reactive({ secondsLeft: readonly(secondsLeft), ask })
}

export type SmsCode = ReturnType<typeof useSmsCode>
