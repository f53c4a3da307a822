import { computed, reactive, ref, watch } from 'vue'
import { countHit } from '@/analytics/clicks'
import { openPage } from '@/app/openPage'
import { showToast } from '@/runtime/feedback'
import { useRecord } from '@/runtime/use/useRecord'
import { useSubmit } from '@/runtime/use/useSubmit'
import { useWayOn } from '@/runtime/use/useWayOn'
import { pasteFestival2023Api } from '@/server/endpoints/pasteFestival2023'
import { patientsApi } from '@/server/endpoints/patients'
import { http } from '@/server/http'
import { showRefusal } from '@/server/reply'

const activityName = 'PasteReserve202310'
/** of a patient whom the clinic can call, whatever else it doesn't know yet */
const HAS_PHONE = ['0', '2']

const count = (event: string) => countHit(`wechatPasteReserve202310Page${event}`)

/**
 * The coupons that everybody gets at the festival, once the clinic knows their phone number. `isFree`: the patient is
 * doing nothing else here that an offer would cover.
 */
export function useRights(requireLogin: () => boolean, isFree: () => boolean) {
  const { isHere } = useWayOn()
  const record = useRecord(() => http.get(pasteFestival2023Api.queryActivityRights, { activityName }))
  const isReceived = computed(() => record.data !== undefined && record.data.status !== 0)
  const isOpen = ref(false)

  // They offer themselves once in a visit, unless the patient has found them before.
  const unwatch = watch([isOpen, () => record.data], async ([, rights]) => {
    if (!isOpen.value && !rights) return
    unwatch()
    if (rights?.showDialog && (await isHere()) && isFree()) isOpen.value = true
  })
  watch(isOpen, isOpen => isOpen && count('TicketShow'))

  function open(): void {
    count(isReceived.value ? 'TicketHeaderToUse' : 'TicketHeaderReceive')
    isOpen.value = true
  }

  function close(event: 'TicketToUse' | 'TicketClose'): void {
    count(event)
    isOpen.value = false
  }

  async function askForPhone(): Promise<void> {
    // Whoever has closed the offer meanwhile does something else.
    if (!(await isHere()) || !isOpen.value) return
    count('PhoneAlertShow')
    await openPage('pages/personal/perfectInformation', { from: 'gaofang' })
  }

  const { submit: receive, busy } = useSubmit(async () => {
    count('TicketReceive')
    if (!requireLogin()) return
    try {
      const { type } = await http.get(patientsApi.jumpToWhere, {})
      if (!HAS_PHONE.includes(String(type))) return await askForPhone()
      await http.post(pasteFestival2023Api.sendActivityRights, { activityName })
    } catch (error) {
      return showRefusal(error)
    }
    showToast({ title: '领取成功', duration: 3000 })
    count('TicketReceiveSuccess')
    // Known already, however long the clinic takes to say so.
    record.data = { ...record.data, status: 1 }
    void record.load()
  })

  return reactive({ record, isReceived, isOpen, open, close, receive, busy })
}

export type Rights = ReturnType<typeof useRights>
