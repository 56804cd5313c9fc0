import { readFileSync } from 'node:fs'
import { needBrowser, needPackages, run } from './lib/need.mjs'
import { ownFolder } from './lib/ownFolder.mjs'

// Everything that has to hold, in one command: types, lint, unit tests, build, then the flows in a real browser.
needPackages()
process.env.CHROMIUM = needBrowser()
const folder = ownFolder()
process.env.DIST = `${folder}/app`

const count = { passed: 0, failed: 0 }

function check(name, ...command) {
  console.log(`\n— ${name}`)
  const works = run('npx', ['--no-install', ...command])
  count[works ? 'passed' : 'failed'] += 1
  return works
}

function tests(name, config) {
  console.log(`\n— ${name}`)
  const report = `${folder}/${config ?? 'unit'}.json`
  const works = run('npx', [
    '--no-install',
    'vitest',
    'run',
    '--reporter=dot',
    '--reporter=json',
    `--outputFile.json=${report}`,
    ...(config ? ['--config', config] : []),
  ])
  const { numPassedTests = 0, numFailedTests = 0 } = readReport(report)
  count.passed += numPassedTests
  // A file that cannot even be read has no tests to count.
  count.failed += numFailedTests || (works ? 0 : 1)
}

function readReport(file) {
  try {
    return JSON.parse(readFileSync(file, 'utf8'))
  } catch {
    return {}
  }
}

const isBuilt = check('build', 'vite', 'build', '--outDir', process.env.DIST, '--logLevel', 'warn')
check('types', 'tsx', 'scripts/types.ts')
check('layout', 'prettier', '--check', '--log-level', 'warn', '.')
check('lint', 'eslint', '.', '--max-warnings', '0')
tests('unit tests')
if (isBuilt) tests('flows in the browser', 'vitest.flows.config.ts')

console.log(`\n${count.passed} passed, ${count.failed} failed`)
process.exit(count.failed ? 1 : 0)
