// Installs what is missing and serves app and clinic on one address.
import { installPackages, root } from './install.mjs'

installPackages()
process.chdir(root)
const { register } = await import('tsx/esm/api')
register()
await import('../clinic/main.ts')
