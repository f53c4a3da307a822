import { startClinic } from './startClinic.ts'

const port = Number(process.env.PORT || 5173)

/** What can be wrong with a port, by the code of the error. */
const portFaults = new Map([
  ['EADDRINUSE', 'is taken'],
  ['EACCES', 'needs more rights'],
  ['ERR_SOCKET_BAD_PORT', 'does not exist'],
])

try {
  const clinic = await startClinic({ port, built: process.argv.includes('--built') ? 'dist' : undefined })
  console.log(`青禾中医 ${clinic.url}`)
  for (const signal of ['SIGINT', 'SIGTERM'] as const) {
    process.once(signal, () => void clinic.stop().then(() => process.exit()))
  }
} catch (error) {
  const fault = error instanceof Error && 'code' in error && portFaults.get(String(error.code))
  if (!fault) throw error
  const other = port === 5174 ? 5175 : 5174
  console.error(`Port ${process.env.PORT || port} ${fault}. Choose another one: PORT=${other} npm start`)
  process.exit(1)
}
