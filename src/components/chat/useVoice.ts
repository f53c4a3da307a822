import { onScopeDispose, ref } from 'vue'
import { createAudio, type AudioPlayer } from '@/runtime/audio'
import { showToast } from '@/runtime/feedback'
import { onHide } from '@/runtime/hooks'
import { mediaAddress } from '@/server/mediaAddress'
import type { ChatMessage } from '@/server/types/chat'

interface Options {
  started?: (message: ChatMessage) => void
  /** For the app's error reports: it names no address. */
  failed?: (error: { code: number; message: string }) => void
}

/** One voice at a time. It falls silent when another page covers this one. */
export function useVoice({ started, failed }: Options = {}) {
  const speakMsgId = ref('')
  let player: AudioPlayer | undefined

  function audioStop(): void {
    player?.destroy()
    player = undefined
    speakMsgId.value = ''
  }

  function audioPaly(message: ChatMessage): void {
    audioStop()
    const audio = createAudio(mediaAddress(message.msgDesc))
    player = audio
    speakMsgId.value = message.msgId
    audio.on('ended', audioStop)
    audio.on('pause', audioStop)
    audio.onError(error => {
      audioStop()
      showToast({ title: '播放出错' })
      failed?.(error)
    })
    audio.play()
    started?.(message)
  }

  /** Plays a voice, or stops the one that plays. */
  function singTap(message: ChatMessage): void {
    if (speakMsgId.value === message.msgId) audioStop()
    else audioPaly(message)
  }

  onHide(audioStop)
  onScopeDispose(audioStop)
  return { speakMsgId, singTap }
}
