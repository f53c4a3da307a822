import { randomUUID } from 'node:crypto'

const folder = '/tieshan/file/getFile/stored/'

/** The files that patients sent. */
export class Files {
  readonly #files = new Map<string, File>()

  /** Stores a file and gives the address at which the app finds it. */
  keep(file: File, key: string = randomUUID()): string {
    this.#files.set(key, file)
    return folder + key
  }

  get(key: string): File | undefined {
    return this.#files.get(key)
  }

  /** Where a file lies that was stored under this key, if it was. */
  addressOf(key: string): string | undefined {
    return this.#files.has(key) ? folder + key : undefined
  }

  reset() {
    this.#files.clear()
  }
}
