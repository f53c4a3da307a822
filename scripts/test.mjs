// Every check of the project. Steps that don't need each other run side by side; the last line holds the tests' counts.
import { spawn } from 'node:child_process'
import { mkdtempSync, readFileSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { installChromium, installPackages, root } from './install.mjs'

installPackages()
installChromium()

const reports = mkdtempSync(join(tmpdir(), 'qinghe-'))
const total = { passed: 0, failed: 0 }

/** Runs a script of package.json and tells its output only when it fails. */
async function check(title, script, ...args) {
  const start = performance.now()
  const { code, output } = await new Promise(resolve => {
    const child = spawn('npm', ['run', '--silent', script, '--', ...args], {
      cwd: root,
      shell: process.platform === 'win32',
      env: { ...process.env, [process.stdout.isTTY ? 'FORCE_COLOR' : 'NO_COLOR']: '1' },
    })
    let output = ''
    child.stdout.on('data', data => (output += data))
    child.stderr.on('data', data => (output += data))
    child.on('close', code => resolve({ code, output }))
  })
  const seconds = ((performance.now() - start) / 1000).toFixed(1)
  console.log(`${code === 0 ? '✓' : '✗'} ${title.padEnd(16)} ${seconds.padStart(5)} s`)
  if (code !== 0) console.log(`\n${output.trimEnd()}\n`)
  return code === 0
}

/** A step without tests of its own counts only when it fails, so that no failure hides behind the counts. */
async function step(...command) {
  const passed = await check(...command)
  if (!passed) total.failed++
  return passed
}

async function tests(title, script) {
  const report = join(reports, `${script}.json`)
  const passed = await check(
    title,
    script,
    '--reporter=default',
    '--reporter=json',
    `--outputFile.json=${report}`,
  )
  const { numPassedTests = 0, numFailedTests = 0 } = readReport(report)
  total.passed += numPassedTests
  total.failed += numFailedTests || (passed ? 0 : 1)
}

function readReport(file) {
  try {
    return JSON.parse(readFileSync(file, 'utf8'))
  } catch {
    return {}
  }
}

async function journeys() {
  // The journeys play the phone, which only a test build lets them do.
  const built = step('production build', 'build:test')
  // They watch the clock: the unit tests leave them the processor first.
  await unit
  if (await built) await tests('journeys', 'journeys')
}

const unit = tests('unit tests', 'unit')
await Promise.all([step('types', 'types'), step('lint', 'lint'), unit, journeys()])

rmSync(reports, { recursive: true })
console.log(`\n${total.passed} passed, ${total.failed} failed`)
process.exitCode = total.failed ? 1 : 0
