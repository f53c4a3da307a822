import { computed, onScopeDispose, shallowRef, toValue, watch, type MaybeRefOrGetter } from 'vue'
import { getTicket, onTicketDropped } from '@/app/ticket'
import { APOLOGY, showToast } from '@/runtime/feedback'
import { usePage } from '@/runtime/hooks'
import { isInFront } from '@/runtime/pages'
import { whileTheirs } from '@/runtime/person'
import { useMask } from '@/runtime/use/useMask'
import { useTimer } from '@/runtime/use/useTimer'
import { useWayOn } from '@/runtime/use/useWayOn'
import { LOGGED_OUT, mayPass, refusal, showRefusal } from '@/server/reply'
import { pause } from '@/utils/timing'
import { openOrders, type OpenOrder, type Order } from './openOrders'
import { settle, silence, type Outcome } from './settle'

/** So many milliseconds after the patient the clinic may hear of a payment: so long the next page waits for it. */
const LATEST_NEWS = 8000
/** in milliseconds: a clinic that can't say by then whether an order is paid keeps nobody from another one */
const LONGEST_DOUBT = 10 * 60_000

/** Waits for a part of the purchase. When the patient has given it up meanwhile, nothing after the `await` runs. */
export type Still = <T>(work: Promise<T>) => Promise<T>

interface Course<Wish, Made extends Order> {
  /**
   * What is sold here and by whom, such as "questions d1", whatever the patient chooses about it; nothing until that is
   * known. The phone keeps an order that may be paid under this name, also when it ends the app.
   */
  name: MaybeRefOrGetter<string | undefined>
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
   * Whether the clinic knows that the order is paid; to refuse means no, unless it is busy. It has the last word where the payment
   * app has none, and without its answer nothing else is ordered for ten minutes.
   */
  confirmed: (order: Made) => Promise<boolean>
  /** The patient has cancelled the payment, or it failed. */
  unpaid?: (order: Made, outcome: Outcome) => void
  /**
   * Leads from what is paid to its next page, perhaps before this one has loaded anything. If the patient is still here
   * afterwards, their next tap calls it again. `known` waits until the clinic knows of the payment, for a few seconds at
   * most: before that its records say that nothing was bought.
   */
  next: (order: Made, known: () => Promise<void>) => Promise<unknown>
  /** No other page follows: this one goes on with what is paid. */
  stays?: boolean
  /** What the patient reads, after that they have paid, when `next` fails. */
  late?: string
  /** For so many milliseconds after a tap the pay button does nothing, however soon the clinic answers. */
  rest?: number
}

/**
 * From the pay button to the page that follows the order. It belongs to the purchase in sight: another choice, `end` or
 * another login gives up whatever isn't paid yet. What is paid leads on, and is never paid again: not after a payment of
 * which nobody has heard, nor after the phone has ended the app.
 *
 *     const { pay, busy, isPaid } = useCheckout({
 *       name: `umbrella ${shopId}`,
 *       wish: () => wish.value,
 *       order: async (wish, still) => {
 *         await still(http.get(shopApi.canBuy, { id: wish.id }))
 *         return http.post(shopApi.pay, wish)
 *       },
 *       confirmed: async ({ orderId }) => (await http.get(shopApi.status, { orderId }, { silent: true })).paid,
 *       async next({ orderId }, known) {
 *         await known()
 *         await leaveFor('pages/shop/order', { orderId })
 *       },
 *     })
 */
export function useCheckout<Wish extends { payChannel: string | null }, Made extends Order>({
  name,
  wish,
  order,
  refused = showRefusal,
  confirmed,
  unpaid,
  next,
  stays,
  late = '下一页暂时打不开',
  rest = 0,
}: Course<Wish, Made>) {
  const page = usePage()
  const { isHere } = useWayOn()
  const mask = useMask(6000)
  const timer = useTimer()
  /** what the patient waits for; a tap meanwhile does nothing */
  const underWay = shallowRef<object>()
  const paid = shallowRef<OpenOrder<Made>>()
  /** It may be paid although the payment app has said otherwise or nothing, or because a friend was asked. */
  const isInDoubt = shallowRef(false)
  /** the last order that has led on, by its id */
  let followed: string | undefined
  /** what a login took with it when it ended */
  let loggedOut: object | undefined

  const purchase = () => toValue(name) ?? ''
  const asOpen = (order: Made): OpenOrder<Made> => ({ ...order, purchase: purchase(), madeAt: Date.now() })
  const findOpen = () => openOrders.find<Made>(purchase())
  const isOpen = ({ orderId }: OpenOrder) => findOpen()?.orderId === orderId

  /** Whoever has gone on meanwhile isn't kept from anything. */
  function coverLong(title: string): void {
    if (isInFront(page)) mask.cover(title, 20_000)
  }

  function giveUp(): void {
    if (!underWay.value) return
    if (!getTicket()) loggedOut = underWay.value
    underWay.value = undefined
    mask.uncover()
  }

  function end(): void {
    giveUp()
    paid.value = undefined
    isInDoubt.value = false
  }

  // The same wish, told once more, is no other.
  watch(() => JSON.stringify(wish()), giveUp, { flush: 'sync' })
  onScopeDispose(onTicketDropped(end))
  onScopeDispose(end)

  /** A step of the purchase, such as a check before the price is shown: one at a time. */
  async function proceed(work: (wish: Wish, still: Still) => Promise<unknown>, rest = 0): Promise<void> {
    const wanted = wish()
    if (underWay.value || !(wanted || paid.value)) return
    const step = (underWay.value = {})
    const still: Still = part =>
      new Promise((resolve, reject) => {
        const goOn = async (settled: () => void) => {
          const isStillHere = await isHere()
          if (underWay.value !== step) return
          if (isStillHere) settled()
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

    const rested = timer.pause(rest)
    mask.cover('加载中...')
    const mayOrder = !(paid.value || findOpen()) || (await isFree(still))
    if (mayOrder && wanted) {
      await work(wanted, still)
        .catch(error => refused(error, wanted, still))
        .catch(showRefusal)
    }
    if (underWay.value === step) mask.uncover()
    await still(rested)
    giveUp()
  }

  /** What is paid leads on, and as long as nobody knows whether it is, nothing else is ordered. */
  async function isFree(still: Still): Promise<boolean> {
    try {
      const former = paid.value ?? (await still(findPaid(findOpen()?.newsUntil)))
      if (former) await leadOn(former)
      return !former
    } catch (error) {
      showRefusal(error)
      if (refusal(error).code !== LOGGED_OUT)
        showToast({ title: '暂时查不到上一笔支付的结果，请稍后再试', duration: 3000 })
      return false
    }
  }

  /** The open order, once it is known to be paid. */
  async function findPaid(until = 0): Promise<OpenOrder<Made> | undefined> {
    const former = findOpen()
    const isPaid = former && (former.isPaid || (await isKnown(former, until)))
    if (isPaid && isOpen(former)) paid.value = former
    // Whoever asked at the same time may have had the answer first.
    return paid.value
  }

  async function isKnown(order: OpenOrder<Made>, until: number): Promise<boolean> {
    const answer = confirmed(order).catch(error => {
      const { code, message } = refusal(error)
      const isBusy = message && mayPass(error)
      if ((Number(code) > 0 && !isBusy) || !isRecent(order)) return false
      throw error
    })
    if (Date.now() >= until || (await answer.catch(() => false))) return answer
    await whileTheirs(pause(2000))
    return isKnown(order, until)
  }

  async function buy(wanted: Wish, still: Still): Promise<void> {
    const asked: Still = async answer => {
      mask.uncover()
      const given = await still(answer)
      mask.cover('加载中...')
      return given
    }
    const answer = await still(order(wanted, still, asked))
    if (!answer) {
      // Perhaps an open order has turned out to be paid.
      if (paid.value) await leadOn(paid.value)
      return
    }
    const made = asOpen(answer)
    const { success, payInfo } = made
    if (success === false) {
      showToast({ title: payInfo || APOLOGY, duration: 2000 })
      return
    }

    const step = underWay.value
    isInDoubt.value = false
    if (payInfo) {
      openOrders.keep(made)
      mask.uncover()
    }
    const report = whileTheirs(settle(payInfo, wanted.payChannel))
    const outcome = await Promise.race([report, whileTheirs(silence())])
    if (isPayment(outcome)) {
      if (payInfo) openOrders.keep({ ...made, isPaid: true })
      // A sheet that was closed meanwhile, and perhaps opened for something else, isn't paid.
      if (underWay.value === step) paid.value = made
      return leadOn(made)
    }
    if (outcome === 'silence') void report.then(heard => isPayment(heard) && takeLate(made))
    if (outcome === 'cancel') openOrders.forget(made)
    else if (payInfo && underWay.value === step) {
      isInDoubt.value = true
      const newsUntil = Date.now() + LATEST_NEWS
      openOrders.keep({ ...made, newsUntil })
      coverLong('正在获取支付状态')
      const found = await still(findPaid(Date.now() + LATEST_NEWS / 2).catch(() => undefined))
      showToast({ title: found ? '支付成功' : '未查询到支付结果' })
      if (found) return leadOn(found)
      // Whoever hasn't paid goes on meanwhile.
      void whileTheirs(pause(2000)).then(() => resume(newsUntil - Date.now()))
    }
    unpaid?.(made, outcome === 'cancel' ? outcome : 'fail')
  }

  /** The payment app has answered after all, perhaps while the patient was about to pay once more. */
  function takeLate(made: OpenOrder<Made>): void {
    if (paid.value || followed === made.orderId) return
    giveUp()
    openOrders.keep({ ...made, isPaid: true })
    paid.value = made
    void resume()
  }

  async function leadOn(order: OpenOrder<Made>): Promise<void> {
    followed = order.orderId
    isInDoubt.value = false
    // The clinic may hear of a payment late, and whoever has paid has nothing else to do here.
    coverLong(order.payInfo === '' ? '加载中...' : '正在获取支付状态')
    /** Nobody has to be led on again. */
    let isOver = !order.payInfo
    const known = async () => {
      if (order.payInfo === '') return
      const answer = isKnown(order, Date.now() + LATEST_NEWS).catch(() => false)
      isOver = (await Promise.race([answer, pause(LATEST_NEWS)])) || isOver
      // Whoever has left meanwhile is led on when they are back.
      if (!(await isHere())) return Promise.reject()
    }
    const isStuck = await next(order, known).then(
      () => !stays && isHere(),
      error => {
        if (error instanceof Error) reportError(error)
        return true
      },
    )
    mask.uncover()
    if (isStuck) void tellPaid(order)
    else if (isOver || (stays && !paid.value && (await isHere()))) openOrders.forget(order)
    else void forgetOnceKnown(order)
  }

  /** Whoever comes back before the clinic knows what they have just paid is led on again. */
  async function forgetOnceKnown(order: OpenOrder<Made>): Promise<void> {
    const isOver = await isKnown(order, Date.now() + LATEST_NEWS).catch(() => false)
    if (isOver) openOrders.forget(order)
  }

  async function tellPaid(order = paid.value): Promise<void> {
    if (!order || !(await isHere())) return
    const what = order.payInfo === '' ? '下单' : '支付'
    showToast({ title: `${what}成功，${late}`, duration: 3000 })
  }

  const pay = () => proceed(buy, rest)

  /**
   * The patient comes to the page, or back to it. Whether something is paid, and leads on; with `patience`, in
   * milliseconds, the clinic is asked until it says so.
   */
  async function resume(patience = 0): Promise<boolean> {
    const found = paid.value ?? (await findPaid(Date.now() + patience).catch(() => undefined))
    if (found && (await isHere())) void pay()
    return found !== undefined
  }
  watch(
    purchase,
    () => {
      const former = findOpen()
      // Whoever has just paid may be back before the clinic has heard of it.
      if (former && former.newsUntil === undefined && isRecent(former)) {
        former.newsUntil = Date.now() + LATEST_NEWS
        openOrders.keep(former)
      }
      void resume((former?.newsUntil ?? 0) - Date.now())
    },
    { immediate: true },
  )

  /** Somebody else may pay the order. */
  function leaveOpen(order: Made): void {
    openOrders.keep({ ...asOpen(order), newsUntil: 0 })
    isInDoubt.value = true
  }

  return {
    pay,
    proceed,
    end,
    busy: computed(() => underWay.value !== undefined),
    resume,
    leaveOpen,
    isInDoubt,
    /** The next page is still to come: the button only leads there. */
    isPaid: computed(() => paid.value !== undefined),
    /** For a page that stays at first: what follows in the end doesn't open, but nobody may think that they haven't paid. */
    tellPaid: () => tellPaid(),
  }
}

const isRecent = ({ madeAt }: OpenOrder) => Date.now() < madeAt + LONGEST_DOUBT

const isPayment = (outcome: Outcome | 'silence') => outcome === 'success' || outcome === 'paid'
