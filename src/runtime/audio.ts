import { fileUrl } from './files'
import { Signal } from './signal'

export interface AudioPlayer {
  src: string
  loop: boolean
  readonly paused: boolean
  /** in seconds */
  readonly currentTime: number
  readonly duration: number
  /** Within a tap this allows an iPhone to play the sound at any time later. */
  load(): void
  play(): void
  pause(): void
  /** back to the beginning */
  stop(): void
  /** The result ends the listening. */
  on(event: 'canplay' | 'play' | 'pause' | 'ended' | 'timeupdate', listener: () => void): () => void
  onError(listener: (error: { code: number; message: string }) => void): () => void
  /** Silence, for good. */
  destroy(): void
}

/** A sound. It plays on under other pages until someone stops it. */
export function createAudio(src = ''): AudioPlayer {
  const audio = new Audio()
  const failure = new Signal<[{ code: number; message: string }]>()
  const life = new AbortController()
  const { signal } = life
  const player: AudioPlayer = {
    get src() {
      return src
    },
    set src(address) {
      src = address
      audio.src = fileUrl(address)
    },
    get loop() {
      return audio.loop
    },
    set loop(loop) {
      audio.loop = loop
    },
    get paused() {
      return audio.paused
    },
    get currentTime() {
      return audio.currentTime
    },
    get duration() {
      return audio.duration
    },
    load: () => audio.load(),
    play() {
      audio.play().catch((error: DOMException) => {
        // Every other failure is an event of its own, or the pause that ended the play.
        if (error.name === 'NotAllowedError') failure.emit({ code: 0, message: error.message })
      })
    },
    pause: () => audio.pause(),
    stop() {
      audio.pause()
      audio.currentTime = 0
    },
    on(event, listener) {
      audio.addEventListener(event, listener, { signal })
      return () => audio.removeEventListener(event, listener)
    },
    onError: listener => failure.on(listener),
    destroy() {
      life.abort()
      audio.pause()
      audio.removeAttribute('src')
      audio.load()
    },
  }
  audio.addEventListener(
    'error',
    () => failure.emit({ code: audio.error?.code ?? 0, message: audio.error?.message ?? '' }),
    { signal },
  )
  if (src) player.src = src
  return player
}
