const env = import.meta.env

/** An empty address in `.env` stands for the origin that serves the app, as with the local clinic. */
function address(value: string | undefined): string {
  return (value || location.origin).replace(/\/+$/, '')
}

/** What differs between builds: addresses, ids and keys. Everything else in the app is the same everywhere. */
export const settings = {
  server: address(env.VITE_SERVER),
  staticHost: address(env.VITE_STATIC_HOST),
  secondStaticHost: address(env.VITE_SECOND_STATIC_HOST),
}
