/*
 * Runs video calls over a lasting socket to the local clinic. Signals from the socket and taps on
 * the screen both change one shared view, which is present just while a call is on, and tell the
 * app on the bus what happened. Starting a call puts up a screen bound to that view; ending it
 * marks the view as over and lets go of it, so later signals find no call. Login has to open the
 * line before a call can go out.
 */
import { reactive } from 'vue'
import { parseJson } from '@/utils/text'
import { createAudio } from '../../audio'
import { bus } from '../../bus'
import { LastingSocket } from '../../lastingSocket'
import { present } from '../../ui/present'
import type { CallPlugin } from '../contract'
import { coverApp } from '../sheet'
import CallScreen from './CallScreen.vue'
import type { CallAct, CallSignal, Partner } from './signals'

/** What the screen shows. */
export interface CallView {
  /** answered: the patient has taken the call, and waits for the picture */
  phase: 'incoming' | 'outgoing' | 'answered' | 'talking' | 'over'
  /**
   * Missing on an outgoing call until the service sends "calling".
   */
  partner?: Partner
  /** in milliseconds */
  since: number
  words: string
  speaks: boolean
  /** the line is cut, and being sought again */
  isLost: boolean
  /** why it is over, where the patient didn't end it */
  farewell?: string
}

/**
 * A kind without an entry, such as "cancelled", ends the call with no farewell.
 */
const farewells: Partial<Record<CallSignal['tells'], string>> = {
  refused: '对方暂时无法接听',
  unanswered: '对方无应答',
  left: '对方已离开通话',
}

/** What the person taps. */
export interface CallTaps {
  accept(): void
  /** Declines, cancels or hangs up. */
  end(): void
  toAudio(): void
}

/** Plays the video-call plug-in: with the patient's own camera, and a doctor whom the local clinic plays. */
export class SimulatedCalls implements CallPlugin {
  #patient = { userId: '', signature: '' }
  #self = { name: '', picture: '' }
  /**
   * The reactive object that the screen also holds. `#close` lets go of it here, while the screen
   * keeps it to show the farewell.
   */
  #view: CallView | undefined
  /**
   * Outlives `#close`, because the events sent after closing still name the partner.
   */
  #partnerId = ''
  #login: { done: () => void; fail: (reason: Error) => void } | undefined
  readonly #ring = createAudio('/_sounds/ring.wav')
  readonly #voice = createAudio()

  readonly #line = new LastingSocket({
    address: () => {
      const { userId, signature } = this.#patient
      const query = new URLSearchParams({ signature })
      // Replaces the first four letters, so http becomes ws and https becomes wss.
      return `${location.origin.replace(/^http/, 'ws')}/hisWebsocket/ws/calls/${userId}?${query}`
    },
    pause: 1000,
    mostTries: 20,
    hear: text => {
      const signal = parseJson<CallSignal>(text)
      if (signal) this.#hear(signal)
    },
    opened: () => {
      // Runs again after a reconnection, when the promise is long settled and `done` has no
      // effect.
      this.#login?.done()
      if (this.#view) this.#view.isLost = false
      // Tells the service whether a call is still on the screen here, which matters when the line
      // was cut during one.
      this.#send({ does: 'appear', isOnCall: this.#view !== undefined })
    },
    lost: () => {
      if (this.#view) this.#view.isLost = !this.#line.isOpen
    },
    gaveUp: () => {
      // Counts if the login is still waiting; afterwards it changes nothing, and `#part` ends a
      // call if there is one.
      this.#login?.fail(new Error('the call service does not answer'))
      this.#part('网络中断，通话已结束')
    },
  })

  constructor() {
    this.#ring.loop = true
    this.#voice.on('ended', () => this.#view && (this.#view.speaks = false))
  }

  login({ userId, signature }: { userId: string; signature: string }): Promise<void> {
    // Fails a login that is still waiting and ends a call of the former patient before the new one
    // takes their place.
    this.logout()
    this.#patient = { userId, signature }
    return new Promise((done, fail) => {
      // Set before the line opens, so that `opened` and `gaveUp` find the promise they have to
      // settle.
      this.#login = { done, fail }
      this.#line.open()
    })
  }

  introduce(patient: { name: string; picture: string }): void {
    this.#self = patient
  }

  async call(userId: string): Promise<void> {
    if (!this.#line.isOpen) throw new Error('网络连接已断开')
    this.#partnerId = userId
    this.#show('outgoing')
    this.#send({ does: 'call', userId })
  }

  logout(): void {
    this.#login?.fail(new Error('logged out'))
    this.#line.close()
    this.#close()
  }

  #send(act: CallAct): void {
    this.#line.send(JSON.stringify(act))
  }

  #hear(signal: CallSignal): void {
    const userID = this.#partnerId
    const view = this.#view
    switch (signal.tells) {
      case 'ringing':
        this.#partnerId = signal.partner.userId
        this.#show('incoming', signal.partner)
        this.#ring.play()
        return bus.emit('onCallReceived')
      case 'calling':
        if (view) view.partner = signal.partner
        return
      case 'begun':
        // A repeated "begun" must not set `since` back, or the call's duration would start over.
        if (!view || view.phase === 'talking') return
        // Still "incoming" means that nobody accepted here; `accept` would have made it
        // "answered".
        if (view.phase === 'incoming') {
          // On another phone of the patient's.
          this.#close('已在其他设备接听')
          return bus.emit('onError')
        }
        Object.assign(view, { phase: 'talking', partner: signal.partner, since: Date.now() })
        return bus.emit('onCallBegin', { roomID: signal.roomId })
      case 'said':
        if (!view) return
        Object.assign(view, { words: signal.words, speaks: true })
        this.#voice.src = signal.sound
        return this.#voice.play()
      case 'refused':
      case 'unanswered':
      case 'cancelled':
        if (!view) return
        this.#close(farewells[signal.tells])
        // A refusal gives two events, `onUserReject` and then `onCallCancelled`; a call that went
        // unanswered likewise. Here `callerId` is the partner's id, whereas `end` below gives the
        // patient's own.
        if (signal.tells === 'refused') bus.emit('onUserReject', { userID })
        if (signal.tells === 'unanswered') bus.emit('onUserNoResponse', { userID })
        return bus.emit('onCallCancelled', { callerId: userID })
      case 'left':
        this.#part(farewells.left)
    }
  }

  /** The two no longer see each other, and the patient hasn't hung up. */
  #part(farewell?: string): void {
    if (!this.#view) return
    this.#close(farewell)
    bus.emit('onUserLeave', { userID: this.#partnerId })
    bus.emit('onCallEnd')
  }

  readonly #taps: CallTaps = {
    accept: () => {
      if (!this.#view) return
      this.#view.phase = 'answered'
      this.#ring.stop()
      this.#send({ does: 'accept' })
    },
    end: () => {
      // Read before `#close`, which clears the view. The phase picks the act: "talking" hangs up,
      // "outgoing" cancels, and "incoming" or "answered" declines.
      const phase = this.#view?.phase
      this.#close()
      if (phase === 'talking') {
        this.#send({ does: 'hangUp' })
        bus.emit('onCallEnd')
      } else {
        this.#send({ does: phase === 'outgoing' ? 'cancel' : 'decline' })
        bus.emit('onCallCancelled', { callerId: this.#patient.userId })
      }
    },
    toAudio: () => {
      this.#close()
      this.#send({ does: 'hangUp' })
      // Told before `onCallEnd`, so a listener knows of the change to audio when the end arrives.
      bus.emit('onCallMediaTypeChanged')
      bus.emit('onCallEnd')
    },
  }

  #show(phase: CallView['phase'], partner?: Partner): void {
    // Ends a former call's screen first, so that `#view` refers to one call at a time.
    this.#close()
    const view = reactive<CallView>({
      phase,
      partner,
      since: 0,
      words: '',
      speaks: false,
      isLost: false,
    })
    // Must be the reactive object, since changes to the plain one wouldn't reach the screen.
    this.#view = view
    const uncover = coverApp()
    const props = { view, self: this.#self, taps: this.#taps }
    void present(CallScreen, props, document.body).then(uncover)
  }

  /**
   * Without a call it merely stops the sounds, so callers needn't check. It sends nothing and
   * tells nothing on the bus; that is up to them.
   */
  #close(farewell?: string): void {
    this.#ring.stop()
    this.#voice.stop()
    if (this.#view) Object.assign(this.#view, { phase: 'over', farewell, isLost: false })
    this.#view = undefined
  }
}
