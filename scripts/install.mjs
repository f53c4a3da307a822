import { spawnSync } from 'node:child_process'
import { accessSync, constants, existsSync, readFileSync } from 'node:fs'
import { delimiter, join } from 'node:path'
import { fileURLToPath } from 'node:url'

export const root = fileURLToPath(new URL('..', import.meta.url))

/** Names and places under which systems keep Chromium or a browser built on it. */
const browsers = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable', 'microsoft-edge']
const macBrowser = '/Applications/Google Chrome.app/Contents/MacOS/Google Chrome'

function run(command, args) {
  return (
    spawnSync(command, args, {
      cwd: root,
      stdio: 'inherit',
      shell: process.platform === 'win32',
      env: { ...process.env, DEBIAN_FRONTEND: 'noninteractive' },
    }).status === 0
  )
}

function lockedPackages(file) {
  const path = join(root, file)
  return existsSync(path) ? JSON.parse(readFileSync(path, 'utf8')).packages : {}
}

/** Whether node_modules holds what the lock file asks for. Packages for other systems may be missing. */
function upToDate() {
  const present = lockedPackages('node_modules/.package-lock.json')
  return Object.entries(lockedPackages('package-lock.json')).every(
    ([path, wanted]) => !path || wanted.optional || present[path]?.version === wanted.version,
  )
}

/** Installs the packages of the lock file, unless they are there. */
export function installPackages() {
  if (upToDate()) return
  console.log('Installing packages …')
  if (!run('npm', ['ci', '--no-audit', '--no-fund'])) process.exit(1)
}

function isProgram(path) {
  try {
    accessSync(path, constants.X_OK)
    return true
  } catch {
    return false
  }
}

function findChromium() {
  if (process.env.CHROMIUM) return process.env.CHROMIUM
  const folders = (process.env.PATH ?? '').split(delimiter)
  return [...folders.flatMap(folder => browsers.map(name => join(folder, name))), macBrowser].find(isProgram)
}

function isDebian() {
  return existsSync('/etc/os-release') && /^ID=debian$/m.test(readFileSync('/etc/os-release', 'utf8'))
}

/** The path of Chromium. On Debian it is installed when missing, elsewhere a sentence says what to do. */
export function installChromium() {
  const found = findChromium()
  if (found) return found
  if (isDebian() && process.getuid() === 0) {
    console.log('Installing Chromium …')
    const packages = ['chromium', 'fonts-noto-cjk']
    if (
      run('apt-get', ['update', '-qq']) &&
      run('apt-get', ['install', '-qq', '--no-install-recommends', ...packages])
    ) {
      const installed = findChromium()
      if (installed) return installed
    }
  }
  console.error(
    'The journeys need Chromium or Chrome. Install it, or name its program: CHROMIUM=/path/to/chrome npm test',
  )
  process.exit(1)
}
