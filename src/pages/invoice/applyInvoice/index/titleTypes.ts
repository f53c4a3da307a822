/** For whom an invoice is. `word` completes the request for a name. */
export const titleTypeList = [
  { label: '企业', value: 0, word: '企业' },
  { label: '个人', value: 1, word: '姓名' },
] as const

export const COMPANY = 0

const states: Partial<Record<number, string>> = { 1: '开票中', 2: '已开票', 3: '已撤回' }
export const getStatusName = (status = 0): string => states[status] ?? '未申请'

const kinds: Partial<Record<number, string>> = { 0: '普通发票-纸质', 1: '普通发票-电子' }
export const getInvoiceTypeNameById = (type = -1): string => kinds[type] ?? ''
