import { startClinic } from './startClinic.ts'

const clinic = await startClinic({
  port: Number(process.env.PORT ?? 5173),
  built: process.argv.includes('--built'),
})
console.log(`青禾中医 ${clinic.url}`)

async function stop() {
  await clinic.stop()
  process.exit()
}
process.once('SIGINT', stop)
process.once('SIGTERM', stop)
