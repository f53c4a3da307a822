import { isTellphone } from '@/utils/validator'

/** Mobile numbers of Hong Kong, Macau and Taiwan. */
const elsewhere = /^([4-9]\d{7}|6[68]\d{5}|09\d{8})$/

/** Deliveries go wherever Chinese mobile numbers are. */
export const isReceiverPhone = (text: string): boolean => isTellphone(text) || elsewhere.test(text)
