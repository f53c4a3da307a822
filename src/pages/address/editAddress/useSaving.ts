/*
 * Runs the saving or deletion of an address and then decides where the patient goes. Both pass
 * through one `submit`, which shows the refusal they may end in. A patient who has left meanwhile
 * isn't moved: the bus only announces that addresses have changed. Otherwise the way leads back,
 * to the order or to the address list.
 */
import { forgetAddress } from '@/components/medicine/keptAddress'
import { showModal, showToast } from '@/runtime/feedback'
import { bus } from '@/runtime/bus'
import { usePage } from '@/runtime/hooks'
import { getCurrentPages, navigateBack } from '@/runtime/pages'
import type { Routes } from '@/runtime/route'
import { useSubmit } from '@/runtime/use/useSubmit'
import { useWaitNote } from '@/runtime/use/useWaitNote'
import { useWayOn } from '@/runtime/use/useWayOn'
import { showRefusal } from '@/server/reply'
import type { AddressForm } from '@/server/types/address'
import { deleteAddress, saveAddress } from '../requests'
import { goBack, openList, returnToOrder } from '../returnToOrder'

/** Saves or deletes an address, one at a time, and takes the patient back to where it is wanted. */
export function useSaving(query: Routes['pages/address/editAddress']) {
  const { diagnosisId = '', fromPage } = query
  /** missing until a new address is saved */
  let { addressId = '' } = query
  const page = usePage()
  const { isHere } = useWayOn()
  const noteWait = useWaitNote()

  const { submit, busy } = useSubmit((work: () => Promise<unknown>) => work().catch(showRefusal))

  /** `complete` yields what is to be saved, or nothing when the patient has to put something right first. */
  const save = (complete: () => Promise<Omit<AddressForm, 'addressId'> | undefined>) =>
    submit(async () => {
      const form = await noteWait(complete())
      if (!form) return
      // Keeps the id that a new address gets, so that a second save or a deletion means this
      // address and not another new one.
      addressId = await noteWait(saveAddress({ ...form, addressId, diagnosisId }))
      if (!(await isHere())) return bus.emit('addressesChanged')
      // The order of these tests counts: an order's detail page is returned to without an event,
      // and a diagnosisId outranks both origins below.
      if (fromPage === 'orderDetail') return goBack(query)
      if (diagnosisId) bus.emit('CHANGE_ADDRESS', { addressId })
      else if (fromPage === 'videoChatStatus') bus.emit('CHANGE_ADDRESS_VIDEO', { addressId })
      else if (fromPage === 'myAddress') return goBack(query)
      return returnToOrder(query)
    })

  const remove = () =>
    submit(async () => {
      const { confirm } = await showModal(page, { content: '确认要删除该地址吗？', confirmText: '确定' })
      if (!confirm) return
      await noteWait(deleteAddress({ addressId, diagnosisId }))
      if (forgetAddress(addressId)) bus.emit('CHANGE_ADDRESS', { addressId: '' })
      showToast({ title: '删除成功' })
      if (!(await isHere())) return bus.emit('addressesChanged')
      // With the list right below, one step back is enough; otherwise it has to be opened.
      const isOverList = getCurrentPages().at(-2)?.route === 'pages/address/addressList'
      return isOverList ? navigateBack(1) : openList(query)
    })

  return { save, remove, busy }
}
