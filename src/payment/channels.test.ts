/*
 * Calls `offer` on one store after several changes: a list that is merely restored keeps the
 * choice, a replaced one resets it.
 */
import { createPinia, setActivePinia } from 'pinia'
import { expect, it } from 'vitest'
import { usePaymentStore } from './channels'

it('keeps the choice until a cashier shows a renewed list', () => {
  setActivePinia(createPinia())
  const store = usePaymentStore()
  expect(store.currentChannel).toBeNull()
  store.offer()
  expect(store.currentChannel).toBe('wx')

  store.setCurrentChannel('alipay')
  store.resetPayments()
  store.offer()
  expect(store.currentChannel).toBe('alipay')

  // Neither name contains "advance", so both channels stay, but `filter` returns a new array and
  // `offer` compares by identity.
  store.filterChannel('advance')
  expect(store.payments).toHaveLength(2)
  expect(store.currentChannel).toBe('alipay')
  store.offer()
  expect(store.currentChannel).toBe('wx')
})
