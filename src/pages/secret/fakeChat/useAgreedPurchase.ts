import { computed, reactive, ref, shallowRef, watch } from 'vue'
import { getTweetParams } from '@/analytics/arrival'
import { boughtAgreed } from '@/analytics/boughtAgreed'
import { MEDICAL_CONFIRM_DISEASE } from '@/analytics/events'
import { MARKETING_REFFER, SENSOR_SOURCE_MESSAGE_TYPE } from '@/analytics/labels'
import { sensorTrack } from '@/analytics/sensor'
import { openPage } from '@/app/openPage'
import { getRouteInfo } from '@/app/routeInfo'
import { useCheckout } from '@/payment/useCheckout'
import { createDrafts } from '@/runtime/drafts'
import { onHide, onShow, usePage } from '@/runtime/hooks'
import { previewImage } from '@/runtime/media'
import type { Routes } from '@/runtime/route'
import { useLatest } from '@/runtime/use/useLatest'
import { useRecord } from '@/runtime/use/useRecord'
import { useSubmit } from '@/runtime/use/useSubmit'
import { useTimer } from '@/runtime/use/useTimer'
import { useWayOn } from '@/runtime/use/useWayOn'
import { agreedPrescriptionsApi } from '@/server/endpoints/agreedPrescriptions'
import { doctorsApi } from '@/server/endpoints/doctors'
import { http } from '@/server/http'
import { refusal, showRefusal } from '@/server/reply'
import { sendsOnce } from '@/server/sendsOnce'
import type { SecretPrescChatPage, SecretPrescSubmit } from '@/server/types/agreedPurchase'
import { confirmPaid, medicineOf } from '../../order/medicine/confirmPaid'
import type { Answers } from './answerFault'
import { useScript } from './useScript'

/** confirming: the patient answers; talking: the doctor's last lines follow; buying: the prescription waits for payment */
type Phase = 'confirming' | 'talking' | 'buying'

/** Why it can't be bought, and which way on there is. */
interface Obstacle {
  text: string
  way: 'reload' | 'ask' | 'leave'
}

/** What the patient went to pay last, by agreed prescription and patient: the phone may end the app meanwhile. */
const lastIssued = createDrafts<string>('agreed prescription')

/**
 * The purchase of an agreed prescription. It is issued when the patient has confirmed everything, and withdrawn when they
 * come back without having bought it.
 */
export function useAgreedPurchase(query: Routes['pages/secret/fakeChat']) {
  const page = usePage('pages/secret/fakeChat')
  const { doctorId = '', patientId: wanted = '', secretPrescId = '', secretPrescSource = 4 } = query
  const script = useScript()
  const timer = useTimer()
  const latest = useLatest()
  const { isHere, openNext } = useWayOn()

  const phase = ref<Phase>('confirming')
  const obstacle = shallowRef<Obstacle>()
  /** for whom it is, as the page shows them; it names somebody where nobody was chosen */
  const patientId = ref(wanted)
  /** about whom the clinic is asked */
  let asked = wanted
  /** of somebody new: the questions depend on it */
  const sex = ref<0 | 1>()
  const answers = ref<Answers>({ limits: [], refused: [], agreed: false })
  /** the prescription as it was issued; empty while none is */
  let diagnosisId = ''

  const purchase = () => `${secretPrescId} ${patientId.value}`
  /** Orders are made on the next page. One that turns out to be paid leads on from here, and nothing is issued anew. */
  const checkout = useCheckout({
    name: () => medicineOf(lastIssued.of(purchase())),
    wish: () => ({ payChannel: null }),
    order: () => Promise.resolve(undefined),
    confirmed: confirmPaid,
    async next({ orderId }, known) {
      await known()
      await openNext('pages/order/medicine/orderDetail', { orderId })
      // Whoever comes back from there may buy once more.
      checkout.end()
    },
  })

  const record = useRecord(
    async () => {
      const question = { secretPrescId, patientId: asked, doctorId, secretPrescSource }
      return http
        .get(agreedPrescriptionsApi.chatPageInfo, {
          ...question,
          ...(sex.value !== undefined && { sex: sex.value }),
        })
        .catch((error: unknown) => {
          const { name, message = '' } = refusal(error, agreedPrescriptionsApi.chatPageInfo)
          if (name === 'NOT_FOR_SALE') obstacle.value = { text: message, way: 'leave' }
          throw error
        })
    },
    { when: 'call' },
  )
  const patient = computed(() => record.data?.patient)

  /** Asks anew: for another patient, and after a purchase that didn't happen. */
  function load(chosen = patientId.value): Promise<unknown> {
    asked = chosen
    return record.load()
  }

  watch(
    () => record.data,
    info => info && begin(info),
  )

  function begin(info: SecretPrescChatPage): void {
    const { secretPresc, fakeMessage, fakeMessageList = [] } = info
    const greeting = fakeMessage || '患者你好，请确认您的患者信息及身体状况'
    script.show(fakeMessageList.length ? fakeMessageList : [{ from: 'doctor', content: greeting }])
    answers.value = { ...answers.value, limits: [], refused: [] }
    phase.value = 'confirming'
    patientId.value = info.patient?.patientId ?? asked
    if (secretPresc?.delFlag) {
      const text = '医生设置此处方不可购买，请咨询医生或购买其它处方'
      obstacle.value = { text, way: secretPresc.delFlagBtnType ? 'reload' : 'ask' }
    }
    if (info.patient && !info.patient.needFillInfo) void findIssued(patientId.value)
  }

  function askIssued(owner: string) {
    const { secretPresId = secretPrescId } = record.data?.secretPresc ?? {}
    const question = { secretPrescId: secretPresId, doctorId, patientId: owner, msgId: query.msgId }
    return http.get(agreedPrescriptionsApi.secretPrescStatus, question)
  }

  const issue = sendsOnce(
    (asked: SecretPrescSubmit) => http.post(agreedPrescriptionsApi.submitInformation, asked),
    async ({ patientId }) => {
      const { diagnosisId } = (await askIssued(patientId)) ?? {}
      return diagnosisId ? { diagnosisId } : undefined
    },
  )

  /** The patient may have confirmed everything before, and not have bought it yet. */
  async function findIssued(owner: string): Promise<void> {
    const issued = await askIssued(owner).catch(() => undefined)
    if (!issued?.diagnosisId || owner !== patientId.value || phase.value !== 'confirming' || busy.value)
      return
    diagnosisId = issued.diagnosisId
    script.lines.push(...(record.data?.afterConfirmFakeMessageList ?? []))
    offer()
  }

  function offer(): void {
    phase.value = 'buying'
    timer.after(3000, buy)
  }

  let isPreviewing = false

  /** To where it is paid. */
  function buy(): void {
    timer.clear()
    if (isPreviewing || !page.shown) return
    lastIssued.keep(purchase(), diagnosisId)
    void openPage('pages/order/medicine/index', {
      diagnosisId,
      sensorEntry: query.sensorEntry ?? '',
      sensorSecretPrescId: record.data?.secretPresc?.secretPresId ?? secretPrescId,
      source: query.source ?? '',
      numberOfCopies: query.numberOfCopies ?? '',
      secretPrescBuySource: query.secretPrescBuySource ?? '',
    })
  }

  /** Who comes to buy, and from where. */
  async function reportVisit(): Promise<void> {
    const relation = await http
      .get(doctorsApi.pdRelation, { doctorId }, { silent: true })
      .catch(() => undefined)
    if (!relation) return
    const entry = page.query.scene
      ? '医生协定方二维码'
      : query.bigDataTrackPath === 'secretPrescShareMsg' && '医生协定方分享'
    await boughtAgreed(record.data?.secretPresc?.secretPresId ?? secretPrescId, query.numberOfCopies, {
      doctor_id: doctorId,
      medicine_order_buy_referrer:
        MARKETING_REFFER[query.source ?? ''] ||
        SENSOR_SOURCE_MESSAGE_TYPE[query.enterSource ?? ''] ||
        getRouteInfo().zh_referrer ||
        entry ||
        '',
      doctor_patient_relationship: relation.scanQrcodeRelation,
      doctor_patient_consult_relationship: relation.consultRelation,
      patientId: patientId.value,
    })
  }
  void load().then(() => timer.after(1000, () => void reportVisit()))

  /** Issues the prescription; the answers were checked before. */
  const { submit, busy } = useSubmit(async () => {
    const { secretPresc, limits = [], afterConfirmFakeMessageList = [] } = record.data ?? {}
    const secretPresId = secretPresc?.secretPresId ?? secretPrescId
    try {
      const issued = await issue({
        doctorId,
        secretPrescId: secretPresId,
        secretPrescVersion: secretPresc?.secretPresVersion,
        secretPrescSource,
        patientId: patientId.value,
        urlPatientId: wanted,
        confirmLimits: limits.map(({ limitId }) => limitId),
        sharing: query.fromShare === '1',
      })
      diagnosisId = issued.diagnosisId
    } catch (error) {
      const { name, message = '' } = refusal(error, agreedPrescriptionsApi.submitInformation)
      if (name === 'ASK_DOCTOR') obstacle.value = { text: message, way: 'ask' }
      else if (name === 'CHANGED') obstacle.value = { text: message, way: 'reload' }
      else showRefusal(error)
      return
    }
    sensorTrack(MEDICAL_CONFIRM_DISEASE, {
      disease_name: limits.map(({ limitInfo }) => limitInfo),
      doctor_id: doctorId,
      fixedprescription_id: secretPresId,
      outpatient_id: patientId.value,
      medical_confirm_disease_entry: MARKETING_REFFER[query.source ?? ''] ?? '',
      ...getTweetParams(),
    })
    phase.value = 'talking'
    // The patient has left meanwhile: what was issued is withdrawn on return.
    if (page.shown) void script.play(afterConfirmFakeMessageList).then(offer)
  })

  async function preview(picture: string): Promise<void> {
    isPreviewing = true
    await previewImage({ urls: [picture] }).catch(() => undefined)
  }

  /** What isn't bought is withdrawn; until that is certain, the patient can still go and pay it. */
  async function startOver(): Promise<void> {
    // What was found to be paid while they were away, they have perhaps seen there.
    checkout.end()
    if ((await latest(checkout.resume(8000))) || !(await isHere())) return
    const issued = diagnosisId
    diagnosisId = ''
    phase.value = 'confirming'
    await http
      .get(agreedPrescriptionsApi.cancelSecretPrescDiagnosis, { diagnosisId: issued }, { silent: true })
      .catch(() => undefined)
    await load()
  }

  onHide(() => {
    if (isPreviewing) return
    timer.clear()
    script.stop()
  })
  onShow(() => {
    if (isPreviewing) {
      isPreviewing = false
      if (phase.value !== 'buying') return
      timer.clear()
      timer.after(500, buy)
    } else if (diagnosisId) void startOver()
  })

  /** Whoever leaves meanwhile has it issued all the same, and withdrawn on return: nothing here waits for that. */
  const confirm = () => checkout.proceed(async () => void submit())

  function chooseSex(chosen: 0 | 1): void {
    sex.value = chosen
    void load()
  }

  return reactive({
    doctorId,
    record,
    patient,
    patientId,
    phase,
    script,
    answers,
    obstacle,
    busy,
    load,
    chooseSex,
    confirm,
    buy,
    preview,
  })
}
