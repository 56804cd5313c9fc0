import { spawn } from 'node:child_process'
import { readFileSync } from 'node:fs'
import { availableParallelism } from 'node:os'
import { needBrowser, needPackages } from './lib/need.mjs'
import { ownFolder } from './lib/ownFolder.mjs'
import './lib/updateKey.mjs'

// Runs all checks. The build, the types, the formatting of the code, lint and the unit tests run side by side. The
// flows in a real browser come last, since they need the whole machine.
needPackages()
process.env.CHROMIUM = needBrowser()
const folder = ownFolder()
process.env.DIST = `${folder}/app`

const count = { passed: 0, failed: 0 }

/**
 * Runs a tool and returns whether it succeeded. Prints the tool's output only when the tool has ended, so that tools
 * running side by side do not mix theirs; with `isAlone`, prints it as it comes.
 */
async function step(name, command, { isAlone = false } = {}) {
  const start = performance.now()
  if (isAlone) console.log(`\n— ${name} ...`)
  const tool = spawn('npx', ['--no-install', ...command], {
    stdio: ['ignore', ...Array(2).fill(isAlone ? 'inherit' : 'pipe')],
    shell: process.platform === 'win32',
  })
  const output = []
  for (const stream of [tool.stdout, tool.stderr]) stream?.on('data', piece => output.push(piece))
  tool.on('error', error => console.error(error.message))
  const works = await new Promise(resolve => tool.on('close', status => resolve(status === 0)))
  console.log(`\n— ${name}: ${works ? 'passed' : 'FAILED'} in ${Math.round((performance.now() - start) / 1000)} s`)
  process.stdout.write(Buffer.concat(output))
  return works
}

async function check(name, ...command) {
  const works = await step(name, command)
  count[works ? 'passed' : 'failed'] += 1
  return works
}

async function tests(name, settings, options) {
  const report = `${folder}/${name.replaceAll(' ', '-')}.json`
  const reporters = ['--reporter=dot', '--reporter=json', `--outputFile.json=${report}`]
  const works = await step(name, ['vitest', 'run', ...reporters, ...settings], options)
  const { numPassedTests = 0, numFailedTests = 0 } = readReport(report)
  count.passed += numPassedTests
  // Count one failure if vitest failed although no single test did: a test file with a broken import reports no tests.
  count.failed += numFailedTests || (works ? 0 : 1)
}

function readReport(file) {
  try {
    return JSON.parse(readFileSync(file, 'utf8'))
  } catch {
    return {}
  }
}

console.log('— build, types, layout, lint and unit tests ...')
const [isBuilt] = await Promise.all([
  check('build', 'vite', 'build', '--outDir', process.env.DIST, '--logLevel', 'warn'),
  check('types', 'tsx', 'scripts/types.ts'),
  check('layout', 'prettier', '--check', '--log-level', 'warn', '.'),
  check('lint', 'eslint', '.', '--max-warnings', '0'),
  tests('unit tests', [`--maxWorkers=${Math.ceil(availableParallelism() / 2)}`]),
])
if (isBuilt) await tests('flows in the browser', ['--config', 'vitest.flows.config.ts'], { isAlone: true })

console.log(`\n${count.passed} passed, ${count.failed} failed`)
process.exitCode = count.failed ? 1 : 0
