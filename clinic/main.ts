import { startClinic } from './startClinic.ts'

const port = Number(process.env.PORT || 5173)

/** Another server has the port, it needs more rights, or there is none of that number. */
const portFaults = ['EADDRINUSE', 'EACCES', 'ERR_SOCKET_BAD_PORT']

try {
  const clinic = await startClinic({ port, built: process.argv.includes('--built') ? 'dist' : undefined })
  console.log(`青禾中医 ${clinic.url}`)
  for (const signal of ['SIGINT', 'SIGTERM'] as const) {
    process.once(signal, () => void clinic.stop().then(() => process.exit()))
  }
} catch (error) {
  if (!(error instanceof Error && 'code' in error && portFaults.includes(String(error.code)))) throw error
  console.error(`${error.message}\nChoose another port, for example: PORT=8080 npm start`)
  process.exit(1)
}
