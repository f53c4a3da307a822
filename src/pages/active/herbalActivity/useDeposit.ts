/*
 * Loads a deposit offer for a herbal paste and takes it through payment until the clinic reports
 * it reserved. The link supplies the activity and perhaps a doctor, the record is loaded with
 * them, and doctor, tiers and status are computed from that record, so each reload refreshes them
 * together. Reserving opens the choice of a tier once the clinic's check has passed, and the
 * checkout reloads the record to learn whether a payment has arrived. A load refused for want of a
 * doctor sends the patient to another page.
 */
import { computed, reactive, ref, watch } from 'vue'
import { payTypeList } from '@/payment/channels'
import { useCheckout } from '@/payment/useCheckout'
import { hideToast, showToast } from '@/runtime/feedback'
import { usePage } from '@/runtime/hooks'
import { useRecord } from '@/runtime/use/useRecord'
import { useTimer } from '@/runtime/use/useTimer'
import { useWayOn } from '@/runtime/use/useWayOn'
import { activityOrdersApi } from '@/server/endpoints/activityOrders'
import { couponCampaignsApi } from '@/server/endpoints/couponCampaigns'
import { pasteDepositsApi } from '@/server/endpoints/pasteDeposits'
import { http } from '@/server/http'
import { scannedQuery } from '@/server/qrCode'
import { refusal, showRefusal } from '@/server/reply'
import type { DepositPictures } from '@/server/types/pasteFestival2023'
import { parseJson } from '@/utils/text'

/** The clinic may hear of a payment late: so often it is asked, every two seconds. */
const MOST_QUESTIONS = 5

/** The patient's deposit on a herbal paste: for which doctor, how much, and what it is worth once it is paid. */
export function useDeposit() {
  const { query } = usePage('pages/active/herbalActivity')
  const { leaveFor } = useWayOn()
  const timer = useTimer()
  const link = { act: '', doctorId: '' }
  /** Whom the clinic has found is the patient's doctor from then on. */
  const knownDoctor = (): string => (record.data ? doctorId.value : link.doctorId)

  async function readLink(): Promise<void> {
    const { act, doctorId = '' } = await scannedQuery(query)
    Object.assign(link, { act: act || 'PasteReserve202309', doctorId })
  }

  const record = useRecord(async () => {
    // readLink leaves act non-empty even when the link names none, so later loads don't read the
    // link again. Its await also lets `record` be assigned before knownDoctor reads it, should the
    // first load begin at once.
    if (!link.act) await readLink()
    const { act } = link
    const { fromUser = '' } = query
    const asked = { act, doctorId: knownDoctor(), limitFee: true, fromUser } as const
    const [texts, deposit] = await Promise.all([
      http.get(couponCampaignsApi.getActivityInfo, { act }),
      http.get(pasteDepositsApi.pasteReserveAndPay, asked),
    ])
    return { ...deposit, pictures: parseJson<DepositPictures>(texts) ?? {} }
  })

  const doctorId = computed(() => record.data?.doctorInfo?.doctorId ?? '')
  const tiers = computed(() => record.data?.pasteReserve?.rank ?? [])
  // The status counts by its number: '0' or none at all means not reserved, '1' reserved.
  const isReserved = computed(() => Number(record.data?.pasteReserve?.reserveStatus ?? 0) !== 0)
  const isOver = computed(() => record.data !== undefined && Number(record.data.activityStatus) !== 0)

  /** The festival has doctors for everybody. */
  const isElsewhere = computed(
    () =>
      record.failed &&
      !knownDoctor() &&
      refusal(record.reason, pasteDepositsApi.pasteReserveAndPay).name === 'NO_DOCTOR',
  )
  watch(isElsewhere, isElsewhere => {
    if (!isElsewhere) return
    hideToast()
    void leaveFor('pages/active/gaofang')
  })

  const place = ref<number>()
  // The patient's own choice outranks the clinic's, and without either it is the first tier. With
  // nothing tapped and a choice of 2 it is the third; a tap on place 0 still counts, since ??
  // passes over only null and undefined.
  const tier = computed(() => tiers.value[place.value ?? record.data?.pasteReserve?.choice ?? 0])
  const isChoosing = ref(false)
  watch([isReserved, isOver], ends => ends.includes(true) && (isChoosing.value = false))
  /** why the patient can't pay one */
  const hindrance = ref('')
  watch(isOver, isOver => isOver && !hindrance.value && showToast({ title: '很抱歉，预订活动已结束' }))

  const rankId = computed(() => String(tier.value?.id ?? ''))
  const wish = computed(() =>
    doctorId.value
      ? { doctorId: doctorId.value, rankId: rankId.value, payChannel: payTypeList[0].channel }
      : undefined,
  )

  const { pay, proceed, end, busy, isPaid } = useCheckout({
    name: () => doctorId.value && `deposit ${link.act} ${doctorId.value}`,
    wish: () => wish.value,
    order: wish => http.post(activityOrdersApi.activeOrderPay, { ...wish, act: link.act, orderPrice: '' }),
    refused(error) {
      const { name, message = '' } = refusal(error, activityOrdersApi.activeOrderPay)
      if (name !== 'NOT_FOR_SALE') return showRefusal(error)
      // Set before the reload: should that show that the activity is over, the toast above stays
      // silent because the patient already has a reason.
      hindrance.value = message
      // Perhaps they have one, paid for on another phone.
      void record.load()
    },
    confirmed: async () => {
      await record.load()
      if (record.failed) throw record.reason
      return isReserved.value
    },
    stays: true,
    late: '定金正在到账，请稍后查看',
    async next() {
      // Each question waits first, so five of them take at least ten seconds; the first that finds
      // a reservation ends the loop.
      for (let question = 0; question < MOST_QUESTIONS && !isReserved.value; question++) {
        await timer.pause(2000)
        await record.load()
      }
      if (!isReserved.value) return Promise.reject(record.reason)
      end()
    },
  })

  const reserve = () =>
    isPaid.value
      ? pay()
      : proceed(async ({ doctorId }, still) => {
          // A refusal throws here, so the choice of a tier stays closed.
          await still(http.get(pasteDepositsApi.canBuyActiveOrder, { act: link.act, doctorId }))
          isChoosing.value = true
        })

  function close(): void {
    isChoosing.value = false
    // What is paid is still to be seen here.
    if (!isPaid.value) end()
  }

  return reactive({
    record,
    doctorId,
    tiers,
    tier,
    choose: (index: number) => (place.value = index),
    isReserved,
    isOver,
    isElsewhere,
    hindrance,
    isChoosing,
    reserve,
    // Without a tier there is nothing to buy, but what is already paid may still go on.
    pay: () => void ((tier.value || isPaid.value) && pay()),
    close,
    busy,
    isPaid,
  })
}
