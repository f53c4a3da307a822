import type { PlasterReview } from '@/server/types/plaster'

declare module '@/runtime/bus' {
  interface BusEvents {
    /** The page with all reviews of the plasters wants them from the page below. */
    reviewPageReady: () => void
    sendCommentDataEvent: (reviews: PlasterReview[]) => void
  }
}
