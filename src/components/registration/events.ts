declare module '@/runtime/bus' {
  interface BusEvents {
    /** A registration was cancelled. */
    appointmentRefund: () => void
  }
}

export {}
