// Runs before anything is installed: only what Node itself brings.
import { spawn, spawnSync } from 'node:child_process'
import { existsSync, readFileSync, statSync, writeFileSync } from 'node:fs'
import { delimiter, join } from 'node:path'
import { fileURLToPath } from 'node:url'
import util from 'node:util'

export const root = fileURLToPath(new URL('..', import.meta.url))
const isWindows = process.platform === 'win32'

/** The shell of Windows takes a path with spaces for several words. */
const quoted = text => (isWindows && /\s/.test(text) ? `"${text}"` : text)

/** Runs a command to its end; the script ends with it when it fails. */
export function run(command, args, { advice, ...options } = {}) {
  const { status, error } = spawnSync(quoted(command), args.map(quoted), {
    cwd: root,
    stdio: 'inherit',
    shell: isWindows,
    ...options,
  })
  if (status === 0) return
  if (error) console.error(`${command}: ${error.message}`)
  if (advice) console.error(advice)
  process.exit(status ?? 1)
}

export const runTool = (name, ...args) => run(join(root, 'node_modules', '.bin', name), args)

/**
 * Starts commands that go on until the script is ended. None outlives the others, or the script: for that, `exec` in
 * package.json puts the script in the place of npm's shell, which passes no signal on. Windows knows no `exec`.
 */
export function startTools(...commands) {
  const children = commands.map(([name, ...args]) =>
    spawn(quoted(join(root, 'node_modules', '.bin', name)), args.map(quoted), {
      cwd: root,
      stdio: 'inherit',
      shell: isWindows,
    }),
  )
  // Ctrl-C reaches the commands by itself. One that hears of it twice complains, so they get a moment.
  const end = () =>
    setTimeout(() => {
      for (const child of children) if (!child.killed) child.kill()
    }, 200)
  for (const signal of ['SIGINT', 'SIGTERM']) process.on(signal, end)
  for (const child of children) {
    child.on('exit', status => {
      process.exitCode ??= status ?? 1
      end()
    })
  }
}

/** Installs the packages unless exactly these are there already. */
export function install() {
  if (process.versions.node.localeCompare('20.19', 'en', { numeric: true }) < 0) {
    console.error(`Tavik needs Node 20.19 or newer. This is ${process.versions.node}.`)
    process.exit(1)
  }
  const lock = readFileSync(join(root, 'package-lock.json'), 'utf8')
  const mark = join(root, 'node_modules', '.installed-lock')
  if (existsSync(mark) && readFileSync(mark, 'utf8') === lock) return
  run('npm', ['ci', '--no-audit', '--no-fund'], {
    advice: 'The packages could not be installed. This needs the network.',
  })
  writeFileSync(mark, lock)
}

/** Where the built app lies. Another folder lets two builds go on side by side. */
export const appFolder = process.env.TAVIK_DIST || join(root, 'material_app', 'dist')

/** Those of `.env` alone: `.env.local` may name a real backend and real services, for releases. */
// A Node that is too old lacks this, and must live on to say so.
export const defaultSettings = util.parseEnv?.(readFileSync(join(root, '.env'), 'utf8'))

const localSettings = {
  ...defaultSettings,
  VITE_RUBIKA_URL: 'https://rubika.example/#c=0123456789abcdef0123456789abcdef',
  VITE_BALE_URL: 'https://bale.example/chat?uid=1234567890',
}

/** Takes what goes with the local backend, unless the command line says otherwise. */
export const useLocalSettings = () => Object.assign(process.env, { ...localSettings, ...process.env })

/** Builds the app for the local backend. */
export function build() {
  useLocalSettings()
  const place = ['--emptyOutDir', '--outDir', appFolder]
  if (process.env.TAVIK_DIST) place.push('--bypass-lock')
  runTool('vite', 'build', 'material_app', '--logLevel', 'warn', ...place)
}

const names = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable', 'chrome']

/** The full path of a Chromium: one that is there already, or on Debian a new one. */
export function chromium() {
  const found = findChromium()
  if (found) return found
  if (existsSync('/etc/debian_version') && process.getuid?.() === 0) {
    console.log('Installing Chromium from the distribution’s packages')
    run('apt-get', ['update', '-qq'])
    run('apt-get', ['install', '-y', '-qq', '--no-install-recommends', 'chromium'], {
      env: { ...process.env, DEBIAN_FRONTEND: 'noninteractive' },
    })
    return findChromium()
  }
  console.error('The tests need Chromium: install it, or put the path of its program into CHROMIUM.')
  process.exit(1)
}

/** The Chromium in CHROMIUM, or the one on the PATH. */
export function findChromium() {
  if (process.env.CHROMIUM) return process.env.CHROMIUM
  for (const folder of (process.env.PATH ?? '').split(delimiter)) {
    for (const name of names) {
      const path = join(folder, isWindows ? `${name}.exe` : name)
      if (existsSync(path) && statSync(path).isFile()) return path
    }
  }
}
