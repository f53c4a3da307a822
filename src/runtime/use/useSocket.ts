import { onScopeDispose, readonly, ref } from 'vue'
import { connectSocket, type SocketTask } from '../network'
import type { Result } from '../result'

interface SocketListeners {
  message: (event: { data: string }) => void
  open?: () => void
  /** the other side ended the connection */
  close?: (event: { code: number; reason: string }) => void
  /** the connection was never made, or it broke */
  error?: (event: Result) => void
}

/**
 * A page's own line to the clinic: one connection at a time, which ends with the page and never touches another's. What
 * was closed or replaced here has no more to say, so no retry starts for a page that has gone.
 */
export function useSocket(listeners: SocketListeners) {
  const isOpen = ref(false)
  let current: SocketTask | undefined

  /** Connects, in place of the former connection. */
  function open(url: string): void {
    close()
    const socket = connectSocket({ url })
    current = socket
    const tell = (nowOpen: boolean, listener: () => void) => {
      if (socket !== current) return
      isOpen.value = nowOpen
      listener()
    }
    socket.onOpen(() => tell(true, () => listeners.open?.()))
    socket.onMessage(event => tell(true, () => listeners.message(event)))
    socket.onClose(event => tell(false, () => listeners.close?.(event)))
    socket.onError(event => tell(false, () => listeners.error?.(event)))
  }

  function close(): void {
    const former = current
    current = undefined
    isOpen.value = false
    former?.close()
  }

  /** Does nothing unless the socket is open. */
  function send(text: string): void {
    current?.send(text)
  }

  onScopeDispose(close)
  return { open, close, send, isOpen: readonly(isOpen) }
}
