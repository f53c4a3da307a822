/*
 * Turns taps in the address list into reports, choices and visits to the address form. An ordinary
 * choice hands the address to the waiting order. For an order's detail page it only sets
 * `redirected`, and `redirect` then asks the clinic to change that order's address and goes back.
 * The query is read once, at setup, and decides between these ways.
 */
import { ref } from 'vue'
import { SENSOR_EVENT, sensorTrack } from '@/analytics/sensor'
import { navigateBackOr, openPage, replacePage } from '@/app/openPage'
import type { Routes } from '@/runtime/route'
import { useSubmit } from '@/runtime/use/useSubmit'
import { useWayOn } from '@/runtime/use/useWayOn'
import { addressesApi } from '@/server/endpoints/addresses'
import { http } from '@/server/http'
import { refusal, showRefusal } from '@/server/reply'
import type { AddressRecord } from '@/server/types/address'
import { bringToOrder } from '../returnToOrder'

/** What a tap on an address does depends on what the page was opened for. */
export function useAddressTaps(query: Routes['pages/address/addressList']) {
  const { fromPage = '', diagnosisId = '', patientId = '', shareKey, addressId: usedId } = query
  const isOrder = fromPage === 'orderDetail'
  const orderId = isOrder ? (query.orderId ?? '') : ''
  const { isHere } = useWayOn()

  /** where an order's parcel shall go, while the patient is asked */
  const redirected = ref<AddressRecord>()

  function report(click_select_address: string): void {
    const properties = { outpatient_id: patientId, order_id: orderId, click_select_address }
    sensorTrack(SENSOR_EVENT.SELECT_ADDRESS, properties)
  }

  function choose(address: AddressRecord): void {
    report('选择已有地址')
    if (fromPage === 'myAddress') return
    if (isOrder) {
      // The address that the order already has needs no change, so nothing is asked.
      if (address.addressId !== usedId) redirected.value = address
      return
    }
    bringToOrder(query, address)
  }

  const { submit } = useSubmit(async () => {
    const addressId = redirected.value?.addressId ?? ''
    sensorTrack('edit_address_popup_exposure', { order_id: orderId })
    try {
      const batchId = query.batchId ?? ''
      await http.get(addressesApi.changeHerbOrderAddress, { orderId, batchId, addressId })
    } catch (error) {
      const { name } = refusal(error, addressesApi.changeHerbOrderAddress)
      // TOO_LATE withdraws the pending address; after another refusal it stays, so `redirect` can
      // be tried again. Either way the error goes on to showRefusal.
      if (name === 'TOO_LATE') redirected.value = undefined
      throw error
    }
    // The change stands even if the patient has left the page; only the way back depends on their
    // being here.
    if (await isHere()) void navigateBackOr('pages/order/medicine/orderDetail', { orderId })
  })

  const redirect = () => submit().catch(showRefusal)

  function openForm(more: { sensorEntry: string; addressId?: string }): void {
    // An order that waits for an address gets it from the form.
    const staysBelow = isOrder || fromPage === 'myAddress'
    // Where the list is replaced, turning back from the form doesn't lead to it.
    const open = staysBelow ? openPage : replacePage
    void open('pages/address/editAddress', { diagnosisId, ...more, patientId, fromPage, shareKey })
  }

  function edit({ addressId }: AddressRecord): void {
    report('编辑已有地址')
    openForm({ addressId, sensorEntry: 'addressListEdit' })
  }

  function add(): void {
    report('添加收货地址')
    openForm({ sensorEntry: 'addressListAdd' })
  }

  return { report, choose, edit, add, redirected, redirect }
}
