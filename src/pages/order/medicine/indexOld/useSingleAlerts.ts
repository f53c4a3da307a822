/*
 * Decides which notice stands before the patient and what its two buttons do. Conditions arrive
 * with baseInfo or from the payment, refusals through purchase.refused; both become a Notice,
 * which show turns into the dialog. A notice with a pharmacy warning goes to a dialog of its own.
 * The answers lead back into the purchase, on to the confirmation or away from the page. Whatever
 * comes into sight is handed to the analytics once consent is settled.
 */
import { computed, ref, shallowRef, watch, type Ref } from 'vue'
import { navigateBackOrReLaunch, openPage } from '@/app/openPage'
import { hideToast, showToast } from '@/runtime/feedback'
import { useWayOn } from '@/runtime/use/useWayOn'
import type { PharmacyWarning, PrescClickCondition } from '@/server/types/singlePurchase'
import type { AlertDialog } from '../alertDialog'
import { claimDiagnosis } from '../claimDiagnosis'
import { callService } from './callService'
import { conditionNotice, refusalNotice, type HerbRefusal, type Notice, type Refused } from './conditions'
import { stressed } from './stress'
import type { Companies } from './useCompanies'
import type { Confirmation } from './useConfirmation'
import type { SingleEvents } from './useSingleEvents'
import type { SinglePurchase } from './useSinglePurchase'

interface Surroundings {
  diagnosisId: string
  purchase: SinglePurchase
  companies: Companies
  confirmation: Confirmation
  events: SingleEvents
  /** Until the patient has consented, all this waits. */
  isConsenting: Readonly<Ref<boolean>>
  askDoctor: () => void
  /** The page goes on by itself, not back to a video consultation. */
  stayAway: () => void
}

/** What stands in the way of a purchase, and what each answer does. */
export function useSingleAlerts({
  diagnosisId,
  purchase,
  companies,
  confirmation: { confirmOrder },
  events,
  isConsenting,
  askDoctor,
  stayAway,
}: Surroundings) {
  const { baseInfo, sale, refused, choose } = purchase
  const { leaveFor } = useWayOn()

  const alertDialog = shallowRef<AlertDialog & Pick<Notice, 'missing'>>()
  /** The pharmacy can't make the medicine, and the patient has two other ways. */
  const warning = shallowRef<Refused & { warning: PharmacyWarning }>()
  /** stands in place of the price */
  const priceText = ref<string>()

  const isOwn = () => Boolean(baseInfo.value?.patientPrescription)

  /** A message takes the page's place. */
  function leaveWith(msg: string): void {
    // The page is told to stay away from the call before the navigation starts.
    stayAway()
    void leaveFor('pages/order/medicine/expired', { msg })
  }

  function showLatestAgreed(): void {
    const { secretPrescriptionInfo, patientId, doctorId } = baseInfo.value ?? {}
    const secretPrescId = secretPrescriptionInfo?.secretPrescriptionId
    void openPage('pages/secret/fakeChat', { secretPrescId, patientId, doctorId })
  }

  /** The first line that fits an answer says what it does. */
  function confirm({ kind, right = '' }: Notice, { postCompany = '', pharmacyId = '' } = {}): unknown {
    // The order of these lines matters: a button's label can outrank the kind of notice, and the
    // test for an own prescription comes late, so the special kinds above it also work there. If
    // no line fits, the alert has just closed.
    if (right === '致电客服') return callService()
    if (kind === 'wxPresc') return claimDiagnosis(diagnosisId, purchase.reload)
    if (right === '等待顺丰调配' || kind === 'warning_level_popover') return confirmOrder()
    // With pharmacyId "7" this chooses that pharmacy and an empty herbStatus; without one it
    // chooses herbStatus 0 and an empty pharmacyId.
    if (kind === 'refused') return choose({ herbStatus: pharmacyId ? '' : 0, pharmacyId })
    if (right === '咨询医生' || right === '复诊调方') return askDoctor()
    if (kind === 'same_address_different_express') return choose({ postCompany })
    if (isOwn()) return navigateBackOrReLaunch()
    if (kind === 'secret_expire') return showLatestAgreed()
  }

  // The counterpart of confirm for the left button. A plain cancel ends with the alert closed,
  // while a label that no line names leads to the doctor.
  function cancel({ kind, left }: Notice): unknown {
    if (kind === 'wxPresc') return leaveWith('该处方不属于您，暂不可支付')
    // The patient keeps the courier and goes on, so the condition is dropped from the confirmation
    // and isn't raised a second time.
    if (kind === 'same_address_different_express') return confirmOrder(true)
    if (kind === 'warning_level_popover' || left === '取消') return
    if (left === '我要买饮片') return choose({ herbStatus: 0 })
    if (left === '更换快递') return companies.changeCompany()
    return askDoctor()
  }

  const close = () => (alertDialog.value = undefined)

  function show(notice: Notice, confirmed: () => unknown, cancelled: () => unknown = () => undefined): void {
    // Closing comes first because an answer may open the next alert at once, and closing
    // afterwards would wipe that one out.
    const then = (way: () => unknown) => () => {
      close()
      way()
    }
    const { kind, text, right, left, ...rest } = notice
    alertDialog.value = {
      ...rest,
      type: kind,
      text: stressed(text),
      confirm: { text: right, run: then(confirmed) },
      cancel: { text: left, run: then(cancelled) },
    }
  }

  /** Why something can't be chosen. */
  function explain(text?: string): void {
    if (text) show({ kind: 'reason', text, right: '我知道了' }, () => undefined)
  }

  // Also called by the payment when the clinic objects at the confirmation. A hidden price takes
  // the condition's own text, or "--" if that is empty; a notice of the kind delPresc shows "--"
  // too.
  function showCondition(condition: PrescClickCondition): void {
    const notice = conditionNotice(condition, isOwn())
    if (condition.hideOrderMoney) priceText.value = condition.orderMoneyShowText || '--'
    else if (notice.kind === 'delPresc') priceText.value = '--'
    show(
      notice,
      () => confirm(notice, condition),
      () => cancel(notice),
    )
  }

  // Two refusals need no dialog: PAID_FOR leaves the page with the message, and VISIT_TAKEN shows
  // a toast and takes the visit out of the purchase. The others become a notice.
  function showRefused(reply: HerbRefusal): void {
    const { name, message = '' } = reply
    if (name === 'PAID_FOR') return leaveWith(message)
    if (name === 'VISIT_TAKEN') {
      showToast({ title: message, duration: 2000 })
      return void purchase.takeVisit(false)
    }
    const notice = refusalNotice(reply, isOwn())
    // There is just one way on from here, so the left button keeps the default that does nothing
    // but close.
    if (name === 'NOT_YOURS') return show(notice, navigateBackOrReLaunch)
    // The notice says the same.
    hideToast()
    if (notice.warning) warning.value = { ...notice, warning: notice.warning }
    else
      show(
        notice,
        () => confirm(notice, notice),
        () => cancel(notice),
      )
  }

  function closeWarning(label = '关闭'): void {
    // The answer is reported before the warning is cleared, since its name is needed for the
    // event.
    if (warning.value) events.answered(warning.value, label)
    warning.value = undefined
  }

  /** The first way is another drug form, the second one perhaps another pharmacy. */
  function answerWarning(isFirst: boolean, label: string): void {
    // These are read before closeWarning, which empties the warning.
    const { warning: about, pharmacyId = '' } = warning.value ?? {}
    // For the second button with change_pharmacy and pharmacyId "7" the choice is herbStatus 1 at
    // "7". In the other cases it is herbStatus 0 with no pharmacy.
    const isElsewhere = !isFirst && about?.alertType === 'change_pharmacy'
    closeWarning(label)
    void choose(isElsewhere ? { herbStatus: 1, pharmacyId } : { herbStatus: 0, pharmacyId: '' })
  }

  watch(baseInfo, base => {
    // The old text goes first, because showCondition may set a new one right after.
    priceText.value = undefined
    if (base?.prescClickConditionVo?.intercept) showCondition(base.prescClickConditionVo)
  })
  watch(refused, reply => reply && showRefused(reply))
  // Consent is watched as well as the forms, so a text held back while the patient was consenting
  // appears as soon as they have answered.
  watch([() => sale.value.forms, isConsenting], ([{ levelToastText }]) => {
    if (levelToastText && !isConsenting.value) showToast({ title: levelToastText, duration: 2000 })
  })
  // An alert raised during consent counts as seen when the consent ends. If both dialogs are set,
  // the warning is the one reported.
  events.follow(computed(() => (isConsenting.value ? undefined : (warning.value ?? alertDialog.value))))

  return {
    alertDialog,
    warning,
    priceText,
    show,
    close,
    explain,
    showCondition,
    answerWarning,
    closeWarning,
  }
}

export type SingleAlerts = ReturnType<typeof useSingleAlerts>
