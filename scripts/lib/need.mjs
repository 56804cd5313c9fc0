import { spawnSync } from 'node:child_process'
import { accessSync, constants, existsSync, readFileSync, writeFileSync } from 'node:fs'
import { delimiter, join } from 'node:path'

/** Runs a command with its output on the screen. Returns whether it succeeded. */
export const run = (command, args, options = {}) =>
  spawnSync(command, args, { stdio: 'inherit', shell: process.platform === 'win32', ...options }).status === 0

export function stop(why) {
  console.error(why)
  process.exit(1)
}

function onPath(name) {
  for (const folder of (process.env.PATH ?? '').split(delimiter)) {
    try {
      accessSync(join(folder, name), constants.X_OK)
      return join(folder, name)
    } catch {
      // The command is not in this folder, so look in the next one.
    }
  }
  return undefined
}

/** Installs the packages if there are none yet, or if the lock file has changed since the last installation. */
export function needPackages() {
  const lock = readFileSync('package-lock.json', 'utf8')
  const mark = 'node_modules/.installed-lock'
  if (existsSync(mark) && readFileSync(mark, 'utf8') === lock) return
  console.log('Installing packages ...')
  if (!run('npm', ['install', '--no-audit', '--no-fund', '--loglevel=error'])) process.exit(1)
  writeFileSync(mark, readFileSync('package-lock.json', 'utf8'))
}

/**
 * The names of the browsers to look for. The one without a window comes first, since tests take half the time with it.
 */
const browsers = ['chromium-headless-shell', 'chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable']

const findBrowser = () =>
  process.env.CHROMIUM ??
  browsers.map(onPath).find(Boolean) ??
  ['/Applications/Google Chrome.app/Contents/MacOS/Google Chrome'].find(existsSync)

/**
 * Returns the path of the browser for the tests: the one that CHROMIUM names, one that is already installed, or one
 * that it installs now. If it cannot install any, ends this process.
 */
export function needBrowser() {
  const found = findBrowser()
  if (found) return found
  const isRoot = process.getuid?.() === 0
  if (onPath('apt-get') && (isRoot || onPath('sudo'))) {
    console.log('Installing Chromium and Chinese fonts ...')
    const apt = (...args) => (isRoot ? run('apt-get', args) : run('sudo', ['apt-get', ...args]))
    const quiet = { DEBIAN_FRONTEND: 'noninteractive' }
    Object.assign(process.env, quiet)
    apt('update', '-qq')
    browsers.slice(0, 2).some(browser => apt('install', '-y', '-qq', browser, 'fonts-noto-cjk'))
  }
  const installed = findBrowser()
  if (installed) return installed
  return stop('No browser found. Install Chromium or Chrome, or name it: CHROMIUM=/path/to/chromium npm test')
}
