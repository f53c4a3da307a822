import { onScopeDispose, readonly, ref } from 'vue'
import { onHide, onShow, usePage } from '../hooks'
import { LastingSocket } from '../lastingSocket'

interface Listeners {
  hear: (text: string) => void
  /** The socket is open, for the first time or again: what was said meanwhile must be fetched. */
  opened?: () => void
}

/**
 * A page's own line to the clinic. It comes back after a loss and when the network does, rests while the page is
 * covered, and ends with it.
 */
export function useSocket({ hear, opened }: Listeners) {
  const page = usePage()
  const isOpen = ref(false)
  let address: (() => string) | undefined
  /** the address of the latest try */
  let latest = ''

  const socket = new LastingSocket({
    address: () => (latest = address?.() ?? ''),
    pause: 1000,
    hear,
    opened: () => {
      isOpen.value = true
      opened?.()
    },
    lost: () => (isOpen.value = socket.isOpen),
  })

  /** Connects to what the address says at each try. An open line to the same place stays. */
  function open(to: () => string): void {
    address = to
    if (!isOpen.value || to() !== latest) connect()
  }

  function connect(): void {
    rest()
    if (address && page.shown) socket.open()
  }

  function rest(): void {
    socket.close()
    isOpen.value = false
  }

  function close(): void {
    address = undefined
    rest()
  }

  onShow(() => {
    if (!isOpen.value) connect()
  })
  onHide(rest)
  onScopeDispose(close)
  return { open, close, send: (text: string) => socket.send(text), isOpen: readonly(isOpen) }
}
