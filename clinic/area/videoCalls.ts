/*
 * Plays both the clinic and the call service for video calls. A call is placed by callDoctor, or
 * by the doctor's side already ringing, and kept in state.videoCalls; after that the patient's
 * socket line drives it through ringing and talking to its end, and signals go back on the same
 * line. The line is opened with a signature from getUserSig. Acts on it apply to the patient's
 * latest call. The consultation's own status moves separately, mostly by the events the app
 * reports to videoCallEventListener.
 */
import { randomUUID } from 'node:crypto'
import type { CallAct, CallSignal } from '@/runtime/phone/calls/signals'
import { videoCallsApi } from '@/server/endpoints/videoCalls'
import type { VideoPush } from '@/server/types/socket'
import { VIDEO_CALL_EVENT } from '@/server/types/videoCall'
import { VIDEO_ORDER_STATUS, type VideoStatus } from '@/server/types/videoOrder'
import type { Pair } from '../chat/conversations.ts'
import { ringTone } from '../chat/sound.ts'
import { area, refuse } from '../clinic.ts'
import type { Account } from '../people/accounts.ts'
import { fileReply } from '../server/fileReply.ts'
import type { Line } from '../server/sockets.ts'
import { callInfo } from '../video/callUp.ts'
import { moveVideoOrder, ownVideoOrder } from '../video/videoOrders.ts'
import { partnerOf, talk, type VideoCall } from '../video/videoTalk.ts'

const status = VIDEO_ORDER_STATUS
const event = VIDEO_CALL_EVENT

/** Patients may call while the doctor expects them, and after a call that was cut short. */
const callable: readonly VideoStatus[] = [
  status.WAIT_PATIENT_ENTER_ROOM,
  status.IN_THE_VIDEO,
  status.VIDEO_LACK_OF_TIME,
  status.VIDEO_BREAK,
]
/** Whoever rings in vain is called again by the doctor. */
const MOST_TRIES = 3
/** in milliseconds, for a patient who doesn't take a doctor's call */
const LONGEST_RING = 60_000

/** What becomes of a consultation by what the app tells of its call. */
function statusAfter(told: number, { diagnosisId }: VideoCall): VideoStatus | undefined {
  // A hang-up completes the consultation only if the call already has a diagnosis; otherwise the
  // order goes to a status listed in callable, so the patient can call again. Other events give
  // undefined, and the order stays where it is.
  switch (told) {
    case event.DOCTOR_ANSWER:
      return status.IN_THE_VIDEO
    case event.DOCTOR_REJECT:
    case event.DOCTOR_NO_ANSWER:
      return status.WAIT_DOCTOR_ENTER_ROOM
    case event.PATIENT_HANG_UP:
      return diagnosisId ? status.COMPLETE : status.VIDEO_LACK_OF_TIME
    case event.ABNORMAL_HANG_UP:
      return diagnosisId ? status.COMPLETE : status.VIDEO_BREAK
    case event.TIME_END:
      return status.COMPLETE
  }
}

/** Calls by video: the clinic's part, and that of the call service. */
export default area(clinic => {
  const { state, sockets, web } = clinic
  /** whom the call service knows by which signature */
  const signatures = new Map<string, Account>()
  clinic.seed('videoCalls', () => ({}))
  clinic.seed('videoDoctor', () => ({ does: 'answers', pause: 7000, duration: 900, extendStep: 300 }))
  web.get('/_sounds/ring.wav', ({ req }) => fileReply(ringTone(), req.header('range')))

  const tell = ({ patientId }: VideoCall, signal: CallSignal) => sockets.push(`calls/${patientId}?`, signal)
  // Compares the object itself, not just its id, so a timer holding a call that is no longer in
  // the state finds it off and does nothing.
  const isOn = (call: VideoCall) => state.videoCalls[call.callId] === call && !call.end
  // The ids are UUIDs, so the object keeps its calls in the order they were added and the last
  // match is the newest.
  const callOf = (patientId: string) =>
    Object.values(state.videoCalls).findLast(call => call.patientId === patientId)

  // Marks the call as ended before telling the app, and takes it off whichever account still has
  // it as waitingCall. The phase is left as it was, so it still shows how far the call had come.
  function end(call: VideoCall, how: NonNullable<VideoCall['end']>) {
    call.end = how
    for (const account of Object.values(state.accounts)) {
      if (account.waitingCall?.callId === call.callId) account.waitingCall = null
    }
    tell(call, { tells: how })
  }

  /** A patient has one call at a time, on one phone. */
  function place(call: Pick<VideoCall, 'doctorId' | 'patientId' | 'orderId' | 'phase'>): VideoCall {
    // The former call ends before the new one is stored. Both use the same patient's channel, so
    // the app hears of the old end first.
    const former = callOf(call.patientId)
    if (former && isOn(former)) end(former, 'left')
    const callId = randomUUID()
    return (state.videoCalls[callId] = { callId, ...call })
  }

  const tellBegun = (call: VideoCall) =>
    tell(call, { tells: 'begun', roomId: call.callId.slice(0, 8), partner: partnerOf(state, call) })

  // The phase changes first, so that a line opened again from now on is told the talk has begun.
  // The talk itself runs on without being awaited.
  function begin(call: VideoCall) {
    call.phase = 'talking'
    tellBegun(call)
    void talk(clinic, call)
  }

  function ringAtDoctors(call: VideoCall) {
    // Read once when the ringing starts: a change to videoDoctor meanwhile affects the next call,
    // not this one.
    const { does, pause } = state.videoDoctor
    call.phase = 'ringing'
    tell(call, { tells: 'calling', partner: partnerOf(state, call) })
    const react = () => {
      // The patient may have hung up while the timer ran; without this check an ended call would
      // begin.
      if (!isOn(call)) return
      if (does === 'answers') return begin(call)
      end(call, does === 'refuses' ? 'refused' : 'unanswered')
    }
    // With the seeded pause of 7000, a doctor who answers or refuses does so after about 2.3
    // seconds, and one who waits leaves it ringing for 28 seconds, which ends as unanswered. The
    // timer doesn't keep the process alive.
    setTimeout(react, does === 'waits' ? 4 * pause : pause / 3).unref()
  }

  /** The phone's line is open, for the first time or after a tunnel. */
  function catchUp(call: VideoCall, isOnCall: boolean) {
    // What a newly opened line is told depends on whether the app shows the call page. On that
    // page it learns of the end or that the talk goes on. Elsewhere, a ringing call from a doctor,
    // known by its empty orderId, rings again, while other calls that are ringing or talking count
    // as left. A call that was merely placed is untouched.
    const { phase, orderId, end: how } = call
    if (isOnCall) {
      if (how) tell(call, { tells: how })
      else if (phase === 'talking') tellBegun(call)
    } else if (!how && phase === 'ringing' && !orderId) {
      tell(call, { tells: 'ringing', partner: partnerOf(state, call) })
    } else if (!how && phase !== 'placed') {
      // The app was closed meanwhile, or another phone takes the patient's place.
      end(call, 'left')
      // A talk broken off this way puts the order in VIDEO_BREAK, from which the patient may call
      // again.
      if (orderId && phase === 'talking') moveVideoOrder(clinic, orderId, status.VIDEO_BREAK)
    }
  }

  function hear({ id: patientId }: Line, act: CallAct) {
    const call = callOf(patientId)
    if (!call) return
    // Handled before the check for ended calls, because a phone that comes back must still learn
    // how its call ended. All other acts on an ended call are ignored.
    if (act.does === 'appear') catchUp(call, act.isOnCall)
    else if (!isOn(call)) return
    else if (act.does === 'call') ringAtDoctors(call)
    else if (act.does !== 'accept') end(call, call.phase === 'talking' ? 'left' : 'cancelled')
    else if (call.phase === 'ringing') begin(call)
  }

  // The part after the prefix is a patient's id, and the line is granted only if that patient
  // belongs to the person behind the signature.
  sockets.on(
    'calls/',
    (line, frame) => hear(line, frame as CallAct),
    ({ personId }, patientId) => state.patients[patientId]?.personId === personId,
    query => signatures.get(query.get('signature') ?? ''),
  )

  clinic.get(videoCallsApi.getUserSig, ({ account, query }) => {
    if (state.patients[query.patientId ?? '']?.personId !== account.personId) refuse(40010, '就诊人不存在')
    // Each request adds a signature and leaves earlier ones valid, so a second request doesn't cut
    // off a line opened with the first.
    const userSig = randomUUID()
    signatures.set(userSig, account)
    return { userSig }
  })

  clinic.post(videoCallsApi.checkCanCallVideo, ({ account, body }) => {
    const { orderId, videoStatus } = ownVideoOrder(state, account, body.orderId)
    const tries = Object.values(state.videoCalls).filter(call => call.orderId === orderId)
    // While the order waits for the doctor, calls are counted whatever became of them: after two
    // the patient may try once more, after three no longer. The statuses in callable have no such
    // limit.
    const isAwaited = videoStatus === status.WAIT_DOCTOR_ENTER_ROOM && tries.length < MOST_TRIES
    const callAble = isAwaited || callable.includes(videoStatus)
    return { callAble, callRecordId: callAble ? randomUUID() : '' }
  })

  // This only registers the call and ends a former one. The doctor's phone rings once the app
  // sends the call act on its line.
  clinic.post(videoCallsApi.callDoctor, ({ account, body }) => {
    const { orderId } = ownVideoOrder(state, account, body.orderId)
    const { doctorId, patientId } = state.consultOrders[orderId]
    const { callId } = place({ doctorId, patientId, orderId, phase: 'placed' })
    const { duration, extendStep } = state.videoDoctor
    return { callId, duration, extendStep }
  })

  clinic.post(videoCallsApi.videoCallEventListener, ({ account, body }) => {
    const call = state.videoCalls[body.callId]
    // A report on an unknown call or on somebody else's is dropped without an error.
    if (!call || state.patients[call.patientId].personId !== account.personId) return
    if (body.actionEventType === event.PATIENT_HANG_UP) call.endedWell = true
    const next = statusAfter(body.actionEventType, call)
    // A call without an appointment has an empty orderId, so there is no consultation to move.
    if (call.orderId && next) moveVideoOrder(clinic, call.orderId, next)
  })

  clinic.post(videoCallsApi.refuseAnswer, ({ account, body }) => {
    // The doctor gives the patient a while before the next try.
    ownVideoOrder(state, account, body.videoOrderId).since = Date.now()
  })

  clinic.get(videoCallsApi.getVideoRelationOrderStatus, ({ query }) => {
    // An unknown callId falls back to a call that didn't end well and has no diagnosis.
    const { endedWell = false, diagnosisId = '' } = state.videoCalls[query.callId ?? ''] ?? {}
    const prescription = state.prescriptions[diagnosisId]
    return {
      normalHangUp: endedWell,
      hadDiagnosis: Boolean(prescription),
      boughtHerb: Boolean(prescription?.orderId),
    }
  })

  // A doctor calls without an appointment.
  web.post('/_clinic/doctorCall', async ({ req, json }) => {
    const { doctorId, patientId } = await req.json<Pair>()
    // Starts in the ringing phase at once, so the patient's accept act can begin it without a call
    // act before.
    const call = place({ doctorId, patientId, orderId: '', phase: 'ringing' })
    const data = callInfo(state, call, call.callId)
    const { personId } = state.patients[patientId]
    const account = Object.values(state.accounts).find(account => account.personId === personId)
    // Left on the account until end clears it, besides the push below.
    if (account) account.waitingCall = data
    const clientMeta = JSON.stringify({ type: 'DOCTOR_CALL', data } satisfies VideoPush)
    sockets.tell({ personId }, 'mainUnreadNum', { msgType: 'PUSHPatientVideoList', clientMeta })
    setTimeout(() => {
      // An accepted call is talking by then and must not be cut off; one still ringing after a
      // minute is cancelled.
      if (!isOn(call) || call.phase !== 'ringing') return
      end(call, 'cancelled')
    }, LONGEST_RING).unref()
    return json(call)
  })
})
