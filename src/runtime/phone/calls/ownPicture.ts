import { reactive } from 'vue'
import { phone } from '../phone'

/** The patient's own camera and microphone, as far as the phone has them and the app may use them. */
export class OwnPicture {
  readonly state = reactive({
    stream: undefined as MediaStream | undefined,
    /** what the doctor has to do without, in words */
    missing: '',
    isMuted: false,
    isHidden: false,
    /** the camera that looks at the patient */
    isFront: true,
  })
  #isOver = false
  #isTurning = false

  async start(): Promise<void> {
    const audio = await this.#ask('record', { audio: true })
    const video = await this.#ask('camera', { video: { facingMode: 'user' } })
    this.#show([...audio, ...video])
  }

  #show(tracks: MediaStreamTrack[]): void {
    if (this.#isOver) return stop(tracks)
    const live = tracks.filter(track => track.readyState === 'live')
    const has = (kind: string) => live.some(track => track.kind === kind)
    this.state.stream = new MediaStream(live)
    this.state.missing = [!has('video') && '相机', !has('audio') && '麦克风'].filter(Boolean).join('和')
    // Another app may take them, or the patient turn them off.
    for (const track of live) track.onended = () => this.#show(live)
  }

  async #ask(kind: 'camera' | 'record', wish: MediaStreamConstraints): Promise<MediaStreamTrack[]> {
    if (this.#isOver || (await phone().askPermission(kind)) !== 'granted') return []
    // A computer without one, or a browser that may not use it.
    const stream = await navigator.mediaDevices?.getUserMedia(wish).catch(() => undefined)
    return stream?.getTracks() ?? []
  }

  mute(): void {
    this.state.isMuted = !this.state.isMuted
    for (const track of this.state.stream?.getAudioTracks() ?? []) track.enabled = !this.state.isMuted
  }

  hide(): void {
    this.state.isHidden = !this.state.isHidden
    for (const track of this.state.stream?.getVideoTracks() ?? []) track.enabled = !this.state.isHidden
  }

  /** To the other camera. Where there is none, the present one goes on. */
  async turn(): Promise<void> {
    const { state } = this
    const former = state.stream?.getVideoTracks() ?? []
    if (!former.length || this.#isTurning) return
    this.#isTurning = true
    // Most phones open one camera at a time.
    stop(former)
    state.isFront = !state.isFront
    const facingMode = state.isFront ? 'user' : 'environment'
    const video = await this.#ask('camera', { video: { facingMode } })
    this.#isTurning = false
    for (const track of video) track.enabled = !state.isHidden
    this.#show([...(state.stream?.getAudioTracks() ?? []), ...video])
  }

  stop(): void {
    this.#isOver = true
    stop(this.state.stream?.getTracks() ?? [])
  }
}

function stop(tracks: MediaStreamTrack[]): void {
  for (const track of tracks) track.stop()
}
