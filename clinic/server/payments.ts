import { randomUUID } from 'node:crypto'
import { isDeepStrictEqual } from 'node:util'

/** What a payment service shows and tells about one payment. */
interface Payment {
  title: string
  /** yuan */
  amount: number
  paid: boolean
  /** Another payment for the same came first: this one takes no money. */
  tooLate: boolean
}

interface Bill {
  title: string
  /** yuan */
  amount: number
  channel: string
  orderId: string
  /** What is bought, where several orders can be for the same. */
  purchase?: string
}

interface Due extends Required<Omit<Bill, 'channel'>> {
  paid: boolean
  /** milliseconds */
  createdAt: number
  /** What the app hands to WeChat Pay or Alipay. */
  orderInfo: unknown
  onPaid(): void
}

/** The payment services' side. Only their word, through the control door, makes an order paid. */
export class Payments {
  #dues: Due[] = []
  /** However many payments are open for a purchase, one is taken. */
  #paidPurchases = new Set<string>()

  /** The `payInfo` of a pay call; empty when nothing is due, and then `onPaid` has run. */
  create({ channel, ...bill }: Bill, onPaid: () => void): string {
    const { amount, orderId, purchase = orderId } = bill
    if (amount <= 0) {
      this.#paidPurchases.add(purchase)
      onPaid()
      return ''
    }
    const id = randomUUID().replaceAll('-', '')
    const due = { ...bill, purchase, paid: false, createdAt: Date.now(), onPaid }
    const add = (orderInfo: unknown) => this.#dues.push({ ...due, orderInfo })
    if (channel === 'alipay') {
      const orderInfo = `out_trade_no=${id}&total_amount=${amount.toFixed(2)}&sign=${randomUUID()}`
      add(orderInfo)
      return JSON.stringify({ credential: { alipay: { orderInfo } } })
    }
    const wx = {
      appId: 'wxqinghe',
      nonceStr: randomUUID(),
      packageValue: 'Sign=WXPay',
      partnerId: '1900000000',
      prepayId: `wx${id}`,
      timeStamp: String(Math.floor(Date.now() / 1000)),
      sign: randomUUID(),
    }
    add({
      appid: wx.appId,
      noncestr: wx.nonceStr,
      package: wx.packageValue,
      partnerid: wx.partnerId,
      prepayid: wx.prepayId,
      timestamp: wx.timeStamp,
      sign: wx.sign,
    })
    return JSON.stringify({ credential: { wx } })
  }

  /** What is due for an order, and whether anybody has paid it. */
  billOf(orderId: string): Pick<Due, 'title' | 'amount' | 'createdAt' | 'paid'> | undefined {
    const dues = this.#dues.filter(due => due.orderId === orderId)
    return dues.find(({ paid }) => paid) ?? dues[0]
  }

  /** The `payInfo` by which a friend pays an order; nothing when none is due. */
  forFriend(orderId: string, channel: string): string | undefined {
    const due = this.#dues.findLast(due => due.orderId === orderId)
    if (!due) return
    const { title, amount, purchase, onPaid } = due
    return this.create({ title, amount, channel, orderId, purchase }, onPaid)
  }

  /** What a payment app does with the order information: shows the payment and, once approved, reports it paid. */
  settle(orderInfo: unknown, approved: boolean): Payment | undefined {
    const due = this.#dues.find(due => isDeepStrictEqual(due.orderInfo, orderInfo))
    if (!due) return
    const { title, amount, purchase } = due
    if (approved && !this.#paidPurchases.has(purchase)) {
      this.#paidPurchases.add(purchase)
      due.paid = true
      due.onPaid()
    }
    const { paid } = due
    return { title, amount, paid, tooLate: !paid && this.#paidPurchases.has(purchase) }
  }

  reset() {
    this.#dues = []
    this.#paidPurchases.clear()
  }
}
