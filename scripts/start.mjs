import { existsSync, readdirSync, rmSync, statSync } from 'node:fs'
import { join } from 'node:path'
import { networkAddress } from './lib/address.mjs'
import { needPackages, run } from './lib/need.mjs'

// Runs the app with its local backend, and builds it first unless the last build is up to date. `npm run dev` needs no
// build and shows changes to the code immediately, but takes longer to open a page.
const started = Date.now()
needPackages()

const folder = '.cache/app'
const sources = ['src', 'public', 'scripts', 'index.html', 'vite.config.ts', 'package-lock.json', '.env', '.env.local']

function lastChange(path) {
  if (!existsSync(path)) return 0
  const inside = statSync(path).isDirectory() ? readdirSync(path, { recursive: true }) : []
  return Math.max(statSync(path).mtimeMs, ...inside.map(name => statSync(join(path, name)).mtimeMs))
}

const isBuilt =
  existsSync(`${folder}/index.html`) && Math.max(...sources.map(lastChange)) < statSync(`${folder}/index.html`).mtimeMs
if (!isBuilt) {
  console.log('Building the app ...')
  const works = run('npx', [
    '--no-install',
    'vite',
    'build',
    '--outDir',
    folder,
    '--emptyOutDir',
    '--logLevel',
    'error',
  ])
  if (!works) {
    rmSync(folder, { recursive: true, force: true })
    process.exit(1)
  }
}

if (process.argv.includes('--fresh')) rmSync('sandbox/.state', { recursive: true, force: true })

const { register } = await import('tsx/esm/api')
register()
const { startServer } = await import('../sandbox/serve.ts')
const { people, commonPassword } = await import('../sandbox/people.ts')
// Let other devices in only with `--phones`: the passwords of the sample accounts are no secret, and /office asks for
// no password.
const isOpen = process.argv.includes('--phones')
const server = await startServer({ folder, port: Number(process.env.PORT ?? 5173), isOpen })
const phone = isOpen && networkAddress()
if (phone) process.env.PHONE_ADDRESS = `http://${phone}:${server.port}`

const accounts = Object.values(people).map(
  ({ name, phone: number, about, password }) =>
    `    ${number}  ${name}${'　'.repeat(4 - name.length)}${about}${password ? `，密码 ${password}` : ''}`,
)
console.log(`
  Kestrine+ is running (${((Date.now() - started) / 1000).toFixed(1)} s).

    App      ${server.url}
    Office   ${server.url}/office   approve, deliver, break things
    Phones   ${phone ? `http://${phone}:${server.port}   in the same network` : 'npm start -- --phones lets those of the same network in'}

  Sign in with the password ${commonPassword}, or by SMS with the code 1234:

${accounts.join('\n')}

  Ctrl+C ends it; npm run fresh starts with the samples again.
`)

for (const signal of ['SIGINT', 'SIGTERM']) {
  process.once(signal, async () => {
    await server.close()
    process.exit(0)
  })
}
