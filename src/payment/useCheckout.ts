import { computed, onScopeDispose, shallowRef, watch } from 'vue'
import { getTicket, onTicketDropped } from '@/app/ticket'
import { APOLOGY, showToast } from '@/runtime/feedback'
import { useMask } from '@/runtime/use/useMask'
import { useTimer } from '@/runtime/use/useTimer'
import { useWayOn } from '@/runtime/use/useWayOn'
import { LOGGED_OUT, refusal, showRefusal } from '@/server/reply'
import { retryAsync } from '@/utils/retry'
import { settle, type Outcome } from './settle'

/** What every pay call answers. */
interface Order {
  /** false: no order was made, and `payInfo` says why */
  success?: boolean
  /** for the payment app; empty when nothing is left to pay */
  payInfo?: string
}

/** Waits for a part of the purchase. When the patient has given it up meanwhile, nothing after the `await` runs. */
export type Still = <T>(work: Promise<T>) => Promise<T>

interface Course<Wish, Made extends Order> {
  /** What the patient sees and would buy now. Once it changes, what was begun for the former wish is given up. */
  wish: () => Wish | undefined
  /**
   * May they buy, and the pay call. Yields nothing when there is no order, and the patient knows why. `asked` waits like
   * `still`, but for an answer of the patient's own, with the page open to them.
   */
  order: (wish: Wish, still: Still, asked: Still) => Promise<Made | undefined>
  /** Answers the clinic's refusals; the others are for `showRefusal`, which answers all by default. */
  refused?: (error: unknown, wish: Wish, still: Still) => unknown
  /**
   * Fails until the clinic knows that the order is paid. With it the clinic has the last word on a payment that is said
   * to have failed, and is asked once more before anything else is ordered.
   */
  confirmed?: (order: Made) => Promise<unknown>
  /** The patient has cancelled the payment, or it failed. */
  unpaid?: (order: Made, outcome: Outcome) => void
  /** Leads from what is paid to its next page. If the patient is still here afterwards, their next tap calls it again. */
  next: (order: Made, wish: Wish) => Promise<unknown>
  /** No other page follows: this one goes on with what is paid. */
  stays?: boolean
  /** For so many milliseconds after a tap the pay button does nothing, however soon the clinic answers. */
  rest?: number
}

/**
 * From the pay button to the page that follows the order. It belongs to the purchase in sight: another choice, `end` or
 * another login gives up whatever isn't paid yet. What is paid leads on, and is never paid again.
 *
 *     const { pay, busy, isPaid } = useCheckout({
 *       wish: () => wish.value,
 *       order: async (wish, still) => {
 *         await still(http.get(shopApi.canBuy, { id: wish.id }))
 *         return http.post(shopApi.pay, wish)
 *       },
 *       next: order => leaveFor('pages/shop/order', { orderId: order.orderId }),
 *     })
 */
export function useCheckout<Wish extends { payChannel: string | null }, Made extends Order>({
  wish,
  order,
  refused = showRefusal,
  confirmed,
  unpaid,
  next,
  stays,
  rest = 0,
}: Course<Wish, Made>) {
  const { isHere } = useWayOn()
  const mask = useMask(6000)
  const timer = useTimer()
  /** what the patient waits for; a tap meanwhile does nothing */
  const underWay = shallowRef<object>()
  const paid = shallowRef<{ order: Made; wish: Wish }>()
  /** It may be paid although the payment app has reported a failure, or because a friend was asked. */
  const doubtful = shallowRef<typeof paid.value>()
  /** what a login took with it when it ended */
  let loggedOut: object | undefined

  function giveUp(): void {
    if (!underWay.value) return
    if (!getTicket()) loggedOut = underWay.value
    underWay.value = undefined
    mask.uncover()
  }

  function end(): void {
    giveUp()
    paid.value = undefined
    doubtful.value = undefined
  }

  watch(wish, giveUp, { flush: 'sync' })
  onScopeDispose(onTicketDropped(end))
  onScopeDispose(end)

  /** A step of the purchase, such as a check before the price is shown: one at a time. */
  async function proceed(work: (wish: Wish, still: Still) => Promise<unknown>, pause = 0): Promise<void> {
    const wanted = wish()
    if (underWay.value || !wanted) return
    const step = (underWay.value = {})
    const still: Still = part =>
      new Promise((resolve, reject) => {
        const goOn = (settled: () => void) => {
          if (underWay.value !== step) return
          if (isHere()) settled()
          else giveUp()
        }
        part.then(
          result => goOn(() => resolve(result)),
          reason => {
            if (loggedOut === step && refusal(reason).code === LOGGED_OUT) showRefusal(reason)
            else goOn(() => reject(reason))
          },
        )
      })

    const rested = timer.pause(pause)
    mask.cover('加载中...')
    await (doubtful.value ? resolveDoubt(() => work(wanted, still), still) : work(wanted, still))
      .catch(error => refused(error, wanted, still))
      .catch(showRefusal)
    if (underWay.value === step) mask.uncover()
    await still(rested)
    giveUp()
  }

  /** What was in doubt, once the clinic knows that it is paid. It may hear of a payment a little later. */
  async function findPaid(tries: number): Promise<typeof paid.value> {
    const { value: former } = doubtful
    if (!former || !confirmed) return
    const isPaid = await retryAsync(() => confirmed(former.order), tries, 2000).then(
      () => true,
      () => false,
    )
    if (isPaid && doubtful.value === former) {
      doubtful.value = undefined
      paid.value = former
    }
    // Whoever asked at the same time may have had the answer first.
    return paid.value
  }

  async function resolveDoubt(goOn: () => Promise<unknown>, still: Still): Promise<void> {
    const former = await still(findPaid(1))
    await (former ? leadOn(former) : goOn())
  }

  async function buy(wanted: Wish, still: Still): Promise<typeof paid.value> {
    const asked: Still = async answer => {
      mask.uncover()
      const given = await still(answer)
      mask.cover('加载中...')
      return given
    }
    const made = await still(order(wanted, still, asked))
    // Perhaps what was in doubt has turned out to be paid.
    if (!made) return paid.value
    const { success, payInfo } = made
    if (success === false) {
      showToast({ title: payInfo || APOLOGY, duration: 2000 })
      return
    }
    const step = underWay.value
    if (payInfo) mask.uncover()
    const outcome = await settle(payInfo, wanted.payChannel)
    const bought = { order: made, wish: wanted }
    if (outcome === 'fail' && confirmed && underWay.value === step) {
      doubtful.value = bought
      mask.cover('正在获取支付状态', 20_000)
      const found = await still(findPaid(5))
      showToast({ title: found ? '支付成功' : '未查询到支付结果' })
      if (found) return found
    }
    if (outcome === 'cancel' || outcome === 'fail') {
      unpaid?.(made, outcome)
      return
    }
    // A sheet that was closed meanwhile, and perhaps opened for something else, isn't paid.
    if (underWay.value === step) {
      paid.value = bought
      doubtful.value = undefined
    }
    return bought
  }

  async function leadOn({ order, wish }: NonNullable<typeof paid.value>): Promise<void> {
    // The clinic may hear of a payment late, and whoever has paid has nothing else to do here.
    mask.cover(order.payInfo ? '正在获取支付状态' : '加载中...', 20_000)
    const isStuck = await next(order, wish).then(
      () => !stays,
      error => {
        if (error instanceof Error) reportError(error)
        return true
      },
    )
    mask.uncover()
    if (isStuck) tellPaid(order)
  }

  function tellPaid(order = paid.value?.order): void {
    if (!order || !isHere()) return
    showToast({ title: `${order.payInfo ? '支付' : '下单'}成功，下一页暂时打不开`, duration: 3000 })
  }

  const pay = () =>
    proceed(async (wanted, still) => {
      const bought = paid.value ?? (await buy(wanted, still))
      if (bought) await leadOn(bought)
    }, rest)

  /** The patient comes back to the page. Whether something is paid, and leads on. */
  async function resume(tries = 1): Promise<boolean> {
    const found = paid.value ?? (await findPaid(tries))
    if (found) void pay()
    return found !== undefined
  }

  /** Somebody else may pay the order. */
  function leaveOpen(order: Made): void {
    const wanted = wish()
    if (wanted) doubtful.value = { order, wish: wanted }
  }

  return {
    pay,
    proceed,
    end,
    busy: computed(() => underWay.value !== undefined),
    resume,
    leaveOpen,
    /** An order may be paid without the page knowing of it. */
    isInDoubt: computed(() => doubtful.value !== undefined),
    /** The next page is still to come: the button only leads there. */
    isPaid: computed(() => paid.value !== undefined),
    /** For a page that stays at first: what follows in the end doesn't open, but nobody may think that they haven't paid. */
    tellPaid: () => tellPaid(),
  }
}
