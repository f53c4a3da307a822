/*
 * Turns the alerts that come with a price or an order into dialogs whose buttons carry the next
 * step: a new price, a claim, the chat, another page, or just closing. `showServerAlert` takes the
 * clinic's alert, has its dialog built, shows it and reports it to the events. Several answers are
 * written into the plan's shared `answers` before the price is asked for again. One dialog is held
 * at a time, and a change of `plan.pricing` drops it if it came from the clinic; dialogs that
 * others pass to `show` outlive that.
 */
import { computed, ref, shallowRef, watch } from 'vue'
import { openPage, replacePage } from '@/app/openPage'
import { showToast } from '@/runtime/feedback'
import { getCurrentPages, navigateBack } from '@/runtime/pages'
import type { Routes } from '@/runtime/route'
import { useLatest } from '@/runtime/use/useLatest'
import { useWayOn } from '@/runtime/use/useWayOn'
import { herbPurchaseApi } from '@/server/endpoints/herbPurchase'
import { http } from '@/server/http'
import { showRefusal } from '@/server/reply'
import type { HerbOrderAlert } from '@/server/types/buyHerb'
import type { AlertDialog, Answer } from '../alertDialog'
import { claimDiagnosis } from '../claimDiagnosis'
import { FOR_PATIENTS } from '../header'
import { openDoctorChat } from '../openDoctorChat'
import type { BuyEvents } from './useBuyEvents'
import type { BuyPlan } from './useBuyPlan'
import type { Receiver } from './useReceiver'

interface Surroundings {
  query: Routes['pages/order/medicine/index']
  receiver: Receiver
  buyPlan: BuyPlan
  events: BuyEvents
  /** The page goes on by itself, not back to a video consultation. */
  stayAway: () => void
}

/** What the clinic has to say about the plan, and what each answer does. */
export function useHerbAlerts({ query, receiver, buyPlan, events, stayAway }: Surroundings) {
  const { diagnosisId = '', shareKey = '' } = query
  const { plan, answers, choose, forbid } = buyPlan
  const { isHere } = useWayOn()
  const latest = useLatest()
  /** The last alert. Its kind still counts after the patient has closed it. */
  const alertDialog = shallowRef<AlertDialog>()
  const isAlertOpen = ref(false)
  // Open state and dialog are kept apart: closing only hides the dialog, so `showAgain` and
  // `hideFee` still find it.
  const alertInSight = computed(() => (isAlertOpen.value ? alertDialog.value : undefined))
  /** the clinic's last word on the plan */
  let told: AlertDialog | undefined
  /** Nobody reads the price of what was withdrawn. */
  const hideFee = computed(() => alertDialog.value?.type === 'DIAGNOSIS_WITHDRAW')

  const person = () => ({
    doctorId: plan.value?.doctorInfo?.doctorId,
    patientId: plan.value?.personId,
  })

  function show(dialog: AlertDialog): void {
    alertDialog.value = dialog
    isAlertOpen.value = true
  }
  const close = () => (isAlertOpen.value = false)

  /** On the only page the question stays. */
  const goBackOnePage = () => {
    if (getCurrentPages().length > 1) void navigateBack(1)
  }

  // Closes first, so that the answered question doesn't stand over the new price. `fromAlert`
  // names the kind of alert that led here.
  function reprice(fromAlert?: string): Promise<unknown> {
    close()
    return choose({}, { fromAlert })
  }

  async function goToChat(): Promise<void> {
    if (!(await isHere())) return
    stayAway()
    openDoctorChat({ ...person(), quickType: plan.value?.chatOrderInfo?.quickType })
  }

  // The address is awaited before the price is asked for. A failed load doesn't stop the
  // repricing, because `loadReceiver` catches the error and shows it itself.
  const claimAndReprice = () =>
    claimDiagnosis(diagnosisId, async () => {
      await receiver.loadReceiver()
      await reprice('DIAGNOSIS_NEED_CLAIM')
    })

  /** The doctor can help where the plan can't be bought: in the chat, on the doctor's page, or not at all. */
  async function askDoctor({ alertLeftButton, alertRightButton }: HerbOrderAlert): Promise<Answer> {
    // A failed request counts as no scene, and a chat scene without a topicId is treated alike:
    // both end at the last return, the button that goes back.
    const { scene, topicId } = await http
      .get(herbPurchaseApi.querySceneOfDoctorPatient, { diagnosisId }, { ...FOR_PATIENTS, silent: true })
      .catch(() => ({ scene: undefined, topicId: undefined }))
    if (scene === 'HAS_CHAT_TOPIC' && topicId) {
      const ask = () => http.post(herbPurchaseApi.sendAdjustDiagnosisMsg, { topicId }, FOR_PATIENTS)
      // With two handlers on one `then`, the chat opens only after the message was sent; if
      // sending fails, the patient reads the refusal and stays here.
      return { text: alertRightButton, run: () => ask().then(goToChat, showRefusal) }
    }
    if (scene === 'NO_CHAT_TOPIC') {
      const { doctorId } = person()
      const openDoctor = () => {
        stayAway()
        void replacePage('pages/doctorDetail/newDoctorDetail', { doctorId })
      }
      return { text: alertRightButton, run: openDoctor }
    }
    return { text: alertLeftButton, run: goBackOnePage }
  }

  // Asynchronous only because `askDoctor` waits for the server. Kinds with two answers put the
  // left text on cancel and the right one on confirm; a single answer is a confirm with the left
  // text, unless `askDoctor` finds a way to the doctor.
  async function alertDialogFor(alert: HerbOrderAlert, type: string): Promise<AlertDialog> {
    const { alertName: name = '', alertMsg: text, alertLeftButton: left, alertRightButton: right } = alert
    const dialog = { type, name, text }
    switch (type) {
      case 'NO_ADDR': {
        const addAddress = () => {
          close()
          void openPage('pages/address/editAddress', {
            diagnosisId,
            patientId: plan.value?.personId ?? '',
            shareKey,
          })
        }
        return { type, text, center: true, confirm: { text: left, run: addAddress } }
      }
      case 'MULTI_DIAGNOSIS_PART_CAN_BUY':
        return { ...dialog, strong: true, confirm: { text: left, run: () => reprice(type) } }
      case 'BY_OTHER_PERSON_DIAGNOSIS_PHONE':
      case 'BY_OTHER_PERSON_DIAGNOSIS_NAME': {
        const accept = () => {
          // Accepted kinds add up: after the phone alert, accepting the name alert leaves both in
          // the list. The set keeps a kind from being listed twice.
          const accepted = new Set([...answers.patientConfirmAlertTypes, type])
          answers.patientConfirmAlertTypes = [...accepted]
          return reprice()
        }
        return {
          ...dialog,
          cancel: { text: left, run: goBackOnePage },
          confirm: { text: right, run: accept },
        }
      }
      case 'DIAGNOSIS_CLAIM':
      case 'DIAGNOSIS_CLAIM_PHONE':
      case 'DIAGNOSIS_CLAIM_NAME':
        return {
          ...dialog,
          cancel: { text: left, run: goBackOnePage },
          confirm: { text: right, run: claimAndReprice },
        }
      case 'DIAGNOSIS_NOT_BELONG_TO_YOU':
        return { ...dialog, confirm: { text: left, run: goBackOnePage } }
      case 'MULTI_DIAGNOSIS_PART_REMAIN_TO_BUY': {
        // Declining resets the scene, so an earlier yes doesn't linger in the answers, and keeps
        // the price in sight.
        const buyRest = (wants: boolean) => {
          answers.scene = wants ? 'INFO_REMAIN' : ''
          return wants ? reprice(type) : close()
        }
        return {
          ...dialog,
          cancel: { text: left, run: () => buyRest(false) },
          confirm: { text: right, run: () => buyRest(true) },
        }
      }
      case 'CHANGE_SELF_DECOCT_TYPE': {
        // Yes always asks for a new price. No does so only if the plan holds several diagnoses:
        // with two it reprices, with one it merely closes.
        const decoct = (changes: boolean) => {
          answers.changeSelfDecoctType = changes
          const others = (plan.value?.diagnosisList.length ?? 0) > 1
          return changes || others ? reprice(type) : close()
        }
        return {
          ...dialog,
          strong: true,
          cancel: { text: left, run: () => decoct(false) },
          confirm: { text: right, run: () => decoct(true) },
        }
      }
      case 'DOCTOR_OFFLINE':
      case 'DIAGNOSIS_WITHDRAW':
      case 'DIAGNOSIS_EXPIRED':
      case 'DIAGNOSIS_NOT_CLAIMED':
      case 'SECRET_DIAGNOSIS_UNABLE_BUY':
        return { ...dialog, center: true, confirm: { text: left, run: goBackOnePage } }
      case 'SECRET_DIAGNOSIS_UPGRADE': {
        const secretPrescId = alert.alertContent?.toUpdateSecretPrescriptionId
        const upgrade = () =>
          secretPrescId && openPage('pages/inquiry/fakeChat', { secretPrescId, ...person() })
        return { ...dialog, confirm: { text: left, run: upgrade } }
      }
      case 'DIAGNOSIS_ONCE_PAY':
      case 'NO_PHARMACY_WHEN_DOCTOR_OPEN_FOLLOW_SELECTED_PHARMACY_SETTING':
      case 'NO_PHARMACY_OTHER':
        return { ...dialog, confirm: await askDoctor(alert) }
      // A kind not listed above is still shown, with a button that closes it.
      default:
        return { ...dialog, confirm: { text: left, run: close } }
    }
  }

  /** The clinic's word on a price, or in place of an order. */
  async function showServerAlert(alert: HerbOrderAlert | undefined, fromOrder = false): Promise<void> {
    const type = alert?.alertType
    if (!alert || !type) return
    // Comes before the wait for the dialog, which may take a request to the server.
    if (alert.intercept) forbid()
    if (type !== 'PHARMACY_CHANGED') {
      // `told` and the dialog shown must be the same object, since the watcher below compares them
      // by identity.
      show((told = await latest(alertDialogFor(alert, type))))
      return events.alerted(alert.alertName)
    }
    if (alert.alertMsg) showToast({ title: alert.alertMsg })
    // Only an order's alert leads to a new price here. Repricing on a price's own alert could go
    // round in circles.
    if (fromOrder) await reprice(type)
  }

  // What was said with a former price holds no longer.
  watch(
    () => plan.value?.pricing,
    () => {
      // Goes through the same `latest` as a dialog still being built, so that one made for the
      // former price is no longer the newest request.
      void latest(Promise.resolve())
      if (alertDialog.value === told) alertDialog.value = undefined
    },
  )

  /** Why nothing can be paid, once more. */
  function showAgain(): void {
    // Does nothing once a new price has dropped the clinic's dialog.
    if (alertDialog.value) isAlertOpen.value = true
  }

  return { alertInSight, hideFee, show, close, showServerAlert, showAgain }
}

export type HerbAlerts = ReturnType<typeof useHerbAlerts>
