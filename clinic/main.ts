import { startClinic } from './startClinic.ts'

const port = Number(process.env.PORT ?? 5173)

try {
  const clinic = await startClinic({ port, built: process.argv.includes('--built') ? 'dist' : undefined })
  console.log(`青禾中医 ${clinic.url}`)
  for (const signal of ['SIGINT', 'SIGTERM'] as const) {
    process.once(signal, () => void clinic.stop().then(() => process.exit()))
  }
} catch (error) {
  if (!(error instanceof Error && 'code' in error && error.code === 'EADDRINUSE')) throw error
  console.error(`Port ${port} is taken. Choose another one: PORT=${port + 1} npm start`)
  process.exit(1)
}
