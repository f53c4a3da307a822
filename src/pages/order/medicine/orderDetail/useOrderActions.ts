/*
 * Runs what the patient can start from the order page: dividing a shipment, urging, changing the
 * address, tracking, invoices and service. Requests started by a tap go through submit, which
 * shows a failure, and their results land in the one shared dialog. An order's id is taken before
 * a request and compared afterwards where the patient may have switched meanwhile. Actions that
 * change the order load the record again.
 */
import { ref, watch } from 'vue'
import { openLink, openPage } from '@/app/openPage'
import { useSubmit } from '@/runtime/use/useSubmit'
import { useWaitNote } from '@/runtime/use/useWaitNote'
import { useWayOn } from '@/runtime/use/useWayOn'
import { herbOrdersApi } from '@/server/endpoints/herbOrders'
import { http } from '@/server/http'
import { refusal, showRefusal } from '@/server/reply'
import type { BatchInfo, BatchProposal, LeadingButton } from '@/server/types/herbOrder'
import { openOrderService } from './openOrderService'
import { useInvoice } from './useInvoice'
import type { Order } from './useOrder'

/** What lies over the page; one at a time. */
type Dialog =
  | { kind: 'track' }
  | { kind: 'proposal'; orderId: string; proposal: BatchProposal }
  | { kind: 'batches'; batches: BatchInfo[] }
  | { kind: 'urge'; orderId: string; text: string }
  | { kind: 'message'; text: string }

/** What the patient can do with an order. The clinic decides what is offered. */
export function useOrderActions(order: Order, report: (area: string) => void) {
  const { record, orderId } = order
  const { isHere } = useWayOn()
  const dialog = ref<Dialog>()
  const close = () => {
    dialog.value = undefined
  }
  const { invoiceText, openInvoice } = useInvoice(order, text => (dialog.value = { kind: 'message', text }))

  /** One at a time. A refusal is read by the patient, and another order's answer by nobody. */
  const note = useWaitNote()
  // The catch settles the work, so a failure in any step skips the steps after it and goes no
  // further than this. A refusal with a code also reloads the record.
  const { submit } = useSubmit((work: () => Promise<unknown>) =>
    note(work()).catch((error: unknown) => {
      showRefusal(error)
      // The order has gone on since the page was loaded.
      if (refusal(error).code) void record.load()
    }),
  )

  function propose(asked: string, proposal: BatchProposal | undefined): void {
    if (proposal && asked === orderId.value) dialog.value = { kind: 'proposal', orderId: asked, proposal }
  }
  // A freshly loaded order can bring its own proposal, which opens without a tap when the clinic
  // sets displayPopupWindow.
  watch(
    () => record.data?.herbOrderBatchShipVO,
    shipping => shipping?.displayPopupWindow && propose(orderId.value, shipping.herbBatchShipData),
  )

  const divide = () =>
    submit(async () => {
      const asked = orderId.value
      propose(asked, await http.get(herbOrdersApi.getHerbBatchShipInfoList, { orderId: asked }))
    })

  // The id comes from the dialog, not from the order now in sight. The dialog closes after the
  // request succeeds, so a refused division leaves the proposal open.
  const confirmDivision = (asked: string, herbBatchShipData: BatchProposal) =>
    submit(async () => {
      await http.post(herbOrdersApi.confirmHerbBatchShip, { orderId: asked, herbBatchShipData })
      close()
      await record.load()
    })

  const urge = () =>
    submit(async () => {
      const asked = orderId.value
      // With deliver false this only fetches the question to show; confirmUrge sends true.
      const text = await http.post(herbOrdersApi.deliver, { orderId: asked, deliver: false })
      if (asked === orderId.value)
        dialog.value = { kind: 'urge', orderId: asked, text: text || '是否确认加急调配？' }
    })

  // Closes before the request, unlike confirmDivision, so after a refusal the patient starts again
  // from the button.
  const confirmUrge = (asked: string) =>
    submit(async () => {
      close()
      await http.post(herbOrdersApi.deliver, { orderId: asked, deliver: true })
      await record.load()
    })

  const redirect = (batchId = '') =>
    submit(async () => {
      close()
      report('修改地址')
      const asked = orderId.value
      // The reply isn't used: the call matters because a refusal throws, and the address list then
      // doesn't open.
      await http.get(herbOrdersApi.getHerbOrderChangeAddressStatus, { orderId: asked, batchId })
      if (!(await isHere()) || asked !== orderId.value) return
      const { prescriptionInfo, expressTrack } = record.data ?? {}
      await openPage('pages/address/addressList', {
        fromPage: 'orderDetail',
        orderId: asked,
        patientId: prescriptionInfo?.patientInfo?.patientId,
        addressId: expressTrack?.addressId,
        batchId,
        shareKey: '',
      })
    })

  /** Of several parcels the patient first chooses one; when none can go elsewhere, the clinic says why. */
  function chooseParcel(): void {
    const { batchShip, expressTrackList = [] } = record.data?.herbOrderBatchShipVO ?? {}
    // batchId comes after the spread, so the parcel's own id wins over one inside
    // herbBatchShipInfo.
    const batches = expressTrackList.map(({ batchId, herbBatchShipInfo }) => ({
      ...herbBatchShipInfo,
      batchId,
    }))
    // With two parcels of which one can move, the list opens. If neither can, the first one's id
    // goes to redirect, whose request brings the clinic's answer. An undivided order passes an
    // empty id.
    const canMove = batches.some(({ canModifyAddress }) => canModifyAddress)
    if (batchShip && canMove) dialog.value = { kind: 'batches', batches }
    else void redirect(batchShip ? batches[0]?.batchId : '')
  }

  function lead(area: string, button: LeadingButton | undefined): void {
    report(area)
    if (button?.jumpPage) void openLink(button.jumpPage)
  }

  // The keys are those that footerButtons expects. Here redirect means chooseParcel; the redirect
  // returned below takes the parcel already chosen.
  const acts = {
    divide,
    buyAgain: () => lead('再次购药', record.data?.buttonInfoVO?.showPurchaseAgain),
    contact: () => lead('联系医生', record.data?.buttonInfoVO?.contactDoctorInfo),
    urge,
    track: () => {
      report('物流详情')
      dialog.value = { kind: 'track' }
      // The page below the parcel's way is no older than that.
      void record.load()
    },
    redirect: chooseParcel,
    // openInvoice throws what it can't explain itself, and submit shows that.
    invoice: () => submit(() => openInvoice(report)),
  }
  const askService = () => submit(() => openOrderService(orderId.value, isHere))

  return { acts, dialog, close, confirmDivision, confirmUrge, redirect, invoiceText, askService }
}

export type OrderActions = ReturnType<typeof useOrderActions>
