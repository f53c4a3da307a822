/*
 * Checks which terms a patient is asked to agree to, and which waiting call goes on afterwards.
 * Agreements pass through the consent store and storage.
 */
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, it, vi } from 'vitest'
import { effectScope } from 'vue'
import { storage } from '@/runtime/storage'
import { keepAgreement } from '@/store/consent'
import { useHomeDialogs } from './useHomeDialogs'

vi.mock('@/analytics/pageStatus')

/**
 * A new Pinia forgets what stores hold in memory; storage keeps its content.
 */
const restart = () => setActivePinia(createPinia())
/**
 * The scope owns the watcher and computed value, as no component is there.
 */
const open = () => effectScope().run(useHomeDialogs)!

beforeEach(() => {
  storage.clear()
  restart()
})

const first = { updated: false, version: 1 }
it.each([
  { patient: 'somebody new', newest: undefined, asks: first },
  { patient: 'somebody new whose clinic names a version', newest: 3, asks: { updated: true, version: 3 } },
  { patient: 'who agreed to this version', agreedTo: 1, newest: 1, asks: undefined },
  { patient: 'who agreed to an older one', agreedTo: 1, newest: 2, asks: { updated: true, version: 2 } },
])('asks $patient for the right terms', ({ agreedTo, newest, asks }) => {
  if (agreedTo) keepAgreement(agreedTo)
  restart()
  const dialogs = open()
  dialogs.offerAgreement(newest)
  void dialogs.consent()
  // Without an open dialog this is undefined, whatever `agreement` holds.
  expect(dialogs.current && dialogs.agreement).toEqual(asks)
})

it('lets only the latest show of the page go on when the patient has agreed', async () => {
  const dialogs = open()
  const goesOn = vi.fn()
  void dialogs.consent().then(() => goesOn('first'))
  // Replaces the first call's `goOn`, so that call never completes.
  void dialogs.consent().then(() => goesOn('second'))
  keepAgreement(1)
  dialogs.acceptAgreement()
  await vi.waitFor(() => expect(goesOn).toHaveBeenCalledExactlyOnceWith('second'))
  // Returns at once, now that the patient has agreed.
  await dialogs.consent()
})
