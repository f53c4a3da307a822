/**
 * What the app keeps on the phone. Whoever owns an entry declares it beside its code:
 * `declare module '@/runtime/storage' { interface StorageKeys { ticket: string } }`
 */
// eslint-disable-next-line @typescript-eslint/no-empty-object-type
export interface StorageKeys {}

type Value<Key extends string> = Key extends keyof StorageKeys ? StorageKeys[Key] : unknown

/** Parts the app's entries from those of the simulated phone and of other sites on the same address. */
const prefix = 'qinghe.'

/** Entries that the browser had no room for, or doesn't let us keep. They last until the app is closed. */
const unsaved = new Map<string, string>()

function read(key: string): string | null {
  try {
    return unsaved.get(key) ?? localStorage.getItem(prefix + key)
  } catch {
    return null
  }
}

export const storage = {
  /** The entry, or "" when there is none. Every call gives a copy of its own. */
  get<Key extends string>(key: Key): Value<Key> | '' {
    try {
      return JSON.parse(read(key) ?? '""')
    } catch {
      return ''
    }
  },

  /** Nothing (undefined) is no value: it removes the entry. */
  set<Key extends string>(key: Key, value: Value<Key>): void {
    if (value === undefined) return storage.remove(key)
    const text = JSON.stringify(value)
    try {
      localStorage.setItem(prefix + key, text)
      unsaved.delete(key)
    } catch {
      unsaved.set(key, text)
    }
  },

  remove(key: string): void {
    unsaved.delete(key)
    try {
      localStorage.removeItem(prefix + key)
    } catch {
      // Nothing was kept.
    }
  },

  /** Removes every entry, cookies included. */
  clear(): void {
    unsaved.clear()
    try {
      for (const key of Object.keys(localStorage)) {
        if (key.startsWith(prefix)) localStorage.removeItem(key)
      }
    } catch {
      // Nothing was kept.
    }
  },
}

const cookieKey = (name: string, domain: string) => `cookie ${domain} ${name}`

/** Cookies by domain, kept among the entries of the storage. An absent one is "". */
export const cookie = {
  get: (name: string, domain: string): string => String(storage.get(cookieKey(name, domain))),
  set: (name: string, value: string, domain: string): void => storage.set(cookieKey(name, domain), value),
}
