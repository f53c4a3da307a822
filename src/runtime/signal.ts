/** Something that happens again and again, and those who listen to it. */
export class Signal<Event extends unknown[]> {
  readonly #listeners = new Set<(...event: Event) => void>()

  /** The result ends the listening, and only this one. */
  on(listener: (...event: Event) => void): () => void {
    // Each registration is one of its own, also of the same function.
    const own = (...event: Event) => listener(...event)
    this.#listeners.add(own)
    return () => this.#listeners.delete(own)
  }

  emit(...event: Event): void {
    for (const listener of this.#listeners) {
      try {
        listener(...event)
      } catch (error) {
        reportError(error)
      }
    }
  }
}
