/** The way of an order, as the patient sees it. */
export const stepNames = ['药师审方', '药房备药', '药品配送', '确认收货'] as const

interface OrderStatus {
  title: string
  /** how many steps are reached; nothing while money comes back */
  reached?: number
}

const statuses: Partial<Record<string, OrderStatus>> = {
  已支付: { title: '待药师审方', reached: 1 },
  已审方: { title: '完成审方待备药', reached: 1 },
  已接单: { title: '药房准备药品中', reached: 2 },
  已包装: { title: '完成包装待揽件', reached: 2 },
  配送中: { title: '药品配送中', reached: 3 },
  已签收: { title: '药品已签收', reached: 4 },
  退款中: { title: '退款中（预计48小时到账）' },
  已退款: { title: '已退款' },
}

/** The clinic may know others: none of the steps is reached then. */
export const statusOf = (orderStatus = ''): OrderStatus => statuses[orderStatus] ?? { title: '', reached: 0 }
