// Installs what is missing and serves app and clinic on one address.
import { installPackages, root } from './install.mjs'

installPackages()
process.chdir(root)
const { register } = await import('tsx/esm/api')
register()
await import('../clinic/main.ts')

// Whoever ends npm ends its shell with it, and that one passes nothing on: the server would keep the port.
if (process.env.npm_lifecycle_event) {
  const shell = process.ppid
  setInterval(() => process.ppid !== shell && process.kill(process.pid, 'SIGTERM'), 500).unref()
}
