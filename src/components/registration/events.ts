declare module '@/runtime/bus' {
  interface BusEvents {
    /** A registration was cancelled, or may have been: its order is asked for anew. */
    appointmentRefund: () => void
  }
}

export {}
