import { onScopeDispose } from 'vue'
import { bus, type BusEvent, type BusListener } from '../bus'

/** Listens until the page or component ends. A covered page goes on listening. */
export function useBus<Event extends BusEvent>(event: Event, listener: BusListener<Event>): void {
  // Several pages may listen with the same function: each ends its own.
  const own: BusListener<Event> = (...values) => listener(...values)
  bus.on(event, own)
  onScopeDispose(() => bus.off(event, own))
}
