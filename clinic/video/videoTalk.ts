import type { CallSignal, Partner } from '@/runtime/phone/calls/signals'
import { plan } from '../cards/plans.ts'
import { cardsFor } from '../cards/scene.ts'
import type { Pair } from '../chat/conversations.ts'
import { voiceAddress } from '../chat/sound.ts'
import type { Clinic, State } from '../clinic.ts'
import { complaintIn, type Complaint } from '../consultations/complaints.ts'
import { doctorOf, portrait } from '../doctors/doctor.ts'
import { pushVideo } from './videoOrders.ts'

/** A call by video. */
export interface VideoCall extends Pair {
  callId: string
  /** of the consultation that it belongs to; a doctor's own call has none */
  orderId: string
  /** placed: the patient's phone hasn't dialled yet */
  phase: 'placed' | 'ringing' | 'talking'
  /** how it ended, as each phone is told that still shows it */
  end?: 'refused' | 'unanswered' | 'cancelled' | 'left'
  /** the prescription that the doctor has written meanwhile */
  diagnosisId?: string
  /** The patient has hung up, and nothing has cut the call. */
  endedWell?: boolean
}

declare module '../clinic.ts' {
  interface State {
    /** by id, the oldest first */
    videoCalls: Record<string, VideoCall>
    /** how doctors take calls */
    // @force doctors decline calls, or let them ring: {"videoDoctor": {"does": "refuses"}}, or "waits"
    videoDoctor: {
      does: 'answers' | 'refuses' | 'waits'
      /** milliseconds until they answer, and between what they say; 0: they say nothing */
      // @force doctors say nothing in a call: {"videoDoctor": {"pause": 0}}
      pause: number
      /** seconds that are paid for, and by which a doctor lengthens a call */
      duration: number
      extendStep: number
    }
  }
}

interface Line {
  words: (name: string, complaint: Complaint) => string
  then?: (clinic: Clinic, call: VideoCall, complaint: Complaint) => Promise<void> | void
}

const lines: Line[] = [
  { words: name => `您好，我是${name}。能看到我、听到我说话吗？` },
  { words: (_, { question }) => question },
  { words: () => '请把镜头靠近一点，伸出舌头让我看看。' },
  {
    words: () => '我们的时间不多了，我给您延长几分钟，您慢慢说。',
    then(clinic, { orderId }) {
      if (orderId) pushVideo(clinic, orderId, { type: 'ADD_VIDEO_DURATION' })
    },
  },
  {
    words: (_, { diagnosis }) => `从舌象看是${diagnosis}。药方开好了，通话结束后就可以取药。`,
    async then({ state, conversations }, call, { disease, diagnosis }) {
      const [card] = await cardsFor(state, call, [plan({ disease, diagnosis })])
      call.diagnosisId = card.msgId
      conversations.say(call, card)
    },
  },
  { words: () => '今天先到这里。没有别的问题，您就可以挂断了，祝您早日康复！' },
]

/** How the patient's phone shows the doctor. */
export function partnerOf(state: State, { doctorId }: VideoCall): Partner {
  const doctor = doctorOf(state, doctorId)
  const film = (kind: string) => portrait(doctor).replace('portrait', kind)
  return {
    userId: doctorId,
    name: `${doctor.name}医生`,
    speaks: film('speaking'),
    listens: film('listening'),
  }
}

/** The doctor leads the consultation, for as long as both are there. */
export async function talk(clinic: Clinic, call: VideoCall): Promise<void> {
  const { state, sockets } = clinic
  const { pause } = state.videoDoctor
  const { name } = doctorOf(state, call.doctorId)
  const complaint = complaintIn(state.inquiries[call.orderId]?.answers.conditionReport ?? '')
  const isOn = () => state.videoCalls[call.callId] === call && !call.end
  for (const { words, then } of pause ? lines : []) {
    const said = words(`${name}医生`, complaint)
    const sound = voiceAddress(Math.ceil(said.length / 6))
    const signal: CallSignal = { tells: 'said', words: said, sound }
    // While the line is cut, the doctor waits.
    do {
      await new Promise(done => setTimeout(done, pause).unref())
      if (!isOn()) return
    } while (!sockets.push(`calls/${call.patientId}?`, signal))
    await then?.(clinic, call, complaint)
  }
}
