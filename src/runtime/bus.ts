/**
 * What parts of the app call out to each other. Whoever sends an event declares it beside its code:
 * `declare module '@/runtime/bus' { interface BusEvents { cityChanged: (city: string) => void } }`
 * @public
 */
// eslint-disable-next-line @typescript-eslint/no-empty-object-type
export interface BusEvents {}

export type BusEvent = keyof BusEvents & string
type Values<Event extends BusEvent> = BusEvents[Event] extends (...values: infer Values) => void
  ? Values
  : never
export type BusListener<Event extends BusEvent> = (...values: Values<Event>) => void

interface Entry {
  listener: unknown
  once: boolean
}

const entries = new Map<string, Entry[]>()
const entriesOf = (event: string): Entry[] => entries.get(event) ?? []

/** For the app's whole life. A page or component uses `useBus`, which ends with it. */
export const bus = {
  on<Event extends BusEvent>(event: Event, listener: BusListener<Event>): void {
    entries.set(event, [...entriesOf(event), { listener, once: false }])
  },

  once<Event extends BusEvent>(event: Event, listener: BusListener<Event>): void {
    entries.set(event, [...entriesOf(event), { listener, once: true }])
  },

  /** Without a listener it removes all of the event, other pages' too. */
  off<Event extends BusEvent>(event: Event, listener?: BusListener<Event>): void {
    const others = entriesOf(event).filter(entry => listener && entry.listener !== listener)
    entries.set(event, others)
  },

  /** Listeners run at once, in the order they came. One that fails doesn't keep the others from hearing. */
  emit<Event extends BusEvent>(event: Event, ...values: Values<Event>): void {
    const called = entriesOf(event)
    const lasting = called.filter(entry => !entry.once)
    entries.set(event, lasting)
    for (const { listener } of called) {
      try {
        // Only listeners of this event stand under its name.
        ;(listener as BusListener<Event>)(...values)
      } catch (error) {
        reportError(error)
      }
    }
  },
}
