/** The one at the other end. */
export interface Partner {
  userId: string
  name: string
  /** what stands for the picture of a camera, while the partner speaks and while not */
  speaks: string
  listens: string
}

/** What the call service tells a phone. */
export type CallSignal =
  /** The phone rings here, or there. */
  | { tells: 'ringing' | 'calling'; partner: Partner }
  | { tells: 'begun'; roomId: string; partner: Partner }
  | { tells: 'refused' | 'unanswered' | 'cancelled' | 'left' }
  | { tells: 'said'; words: string; sound: string }

/** What a phone tells the call service. */
export type CallAct =
  | { does: 'accept' | 'decline' | 'cancel' | 'hangUp' }
  | { does: 'call'; userId: string }
  /** It is connected, for the first time or again, and perhaps shows a call. */
  | { does: 'appear'; isOnCall: boolean }
