import { readdirSync } from 'node:fs'
import { needBrowser, run } from './lib/need.mjs'
import { ownFolder } from './lib/ownFolder.mjs'
import { pagesFarFrom, pathsFor } from './pagesNear'
import { trialBuild } from './trialBuild'

// Runs flows against a fresh build of their own, which is smaller when only some `PAGES` are looped over.
const wanted = process.argv.slice(2).filter(word => word !== '--all')
const flows = readdirSync('test/flows', { recursive: true, encoding: 'utf8' })
  .map(file => `test/flows/${file}`)
  .filter(file => file.endsWith('.test.ts') && wanted.some(word => file.includes(word)))
if (!flows.length) {
  console.error('npm run flow -- <flow files> [-t <name of a test>] [--all]')
  process.exit(1)
}

const looped = process.env.PAGES?.split(',')
const isWhole = !looped || process.argv.includes('--all') || flows.some(file => file !== 'test/flows/pages.test.ts')

const env = { ...process.env, CHROMIUM: needBrowser(), DIST: ownFolder() }
await trialBuild(env.DIST, isWhole ? [] : pagesFarFrom(pathsFor(looped)))
const vitest = ['--no-install', 'vitest', 'run', '--config', 'vitest.flows.config.ts', '--maxWorkers=2']
process.exitCode = run('npx', [...vitest, ...wanted], { env }) ? 0 : 1
