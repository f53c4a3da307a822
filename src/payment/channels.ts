import { defineStore } from 'pinia'
import { ref, shallowRef } from 'vue'

export interface PaymentChannel {
  /** as the server knows it */
  channel: string
  payment: string
}

/** All that the app can pay with, whatever a cashier leaves out. */
export const payTypeList: readonly PaymentChannel[] = [
  { channel: 'wx', payment: '微信支付' },
  { channel: 'alipay', payment: '支付宝支付' },
]

/** How the patient wants to pay. The choice lasts from one purchase to the next until the list is renewed. */
export const usePaymentStore = defineStore('payment', () => {
  const payments = shallowRef<readonly PaymentChannel[]>(payTypeList)
  /** null until a cashier has shown the channels: a free purchase is paid through none */
  const currentChannel = ref<string | null>(null)
  let offered: readonly PaymentChannel[] | undefined

  /** A cashier came into sight: on a list that is new to the patient, the first channel is chosen. */
  function offer(): void {
    if (offered === payments.value) return
    offered = payments.value
    resetCurrentChannel()
  }

  function setCurrentChannel(channel: string): void {
    currentChannel.value = channel
  }

  /** Leaves out the channels whose name contains the text. */
  function filterChannel(text: string): void {
    payments.value = payments.value.filter(({ channel }) => !channel.includes(text))
  }

  function resetPayments(): void {
    payments.value = payTypeList
  }

  function resetCurrentChannel(): void {
    currentChannel.value = payments.value[0]?.channel ?? null
  }

  return {
    payments,
    currentChannel,
    offer,
    setCurrentChannel,
    filterChannel,
    resetPayments,
    resetCurrentChannel,
  }
})
