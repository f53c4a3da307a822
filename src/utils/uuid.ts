/** A random UUID. `crypto.randomUUID` itself is missing where the app is opened by a plain http address. */
export function createUuid(): string {
  return 'xxxxxxxx-xxxx-4xxx-yxxx-xxxxxxxxxxxx'.replace(/[xy]/g, place => {
    const digit = crypto.getRandomValues(new Uint8Array(1))[0] & 15
    return (place === 'x' ? digit : (digit & 3) | 8).toString(16)
  })
}
