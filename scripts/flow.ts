/*
 * Finds out whether any flow matches, then builds into a folder of its own and hands that folder
 * to Vitest as `DIST`.
 */
import { readdirSync } from 'node:fs'
import { needBrowser, run } from './lib/need.mjs'
import { ownFolder } from './lib/ownFolder.mjs'
import './lib/updateKey.mjs'
import { trialBuild } from './trialBuild'

// `npm run flow -- <flow files>`: builds the app, and runs these flows with this build.
const wanted = process.argv.slice(2)
/**
 * Serves only to stop before the build if nothing matches. Vitest gets `wanted` itself, including
 * options such as `-t`.
 */
const flows = readdirSync('test/flows', { recursive: true, encoding: 'utf8' })
  .map(file => `test/flows/${file}`)
  .filter(file => file.endsWith('.test.ts') && wanted.some(word => file.includes(word)))
if (!flows.length) {
  console.error('npm run flow -- <flow files> [-t <name of a test>]')
  process.exit(1)
}

const env = { ...process.env, CHROMIUM: needBrowser(), DIST: ownFolder() }
await trialBuild(env.DIST)
const vitest = ['--no-install', 'vitest', 'run', '--config', 'vitest.flows.config.ts', '--maxWorkers=2']
process.exitCode = run('npx', [...vitest, ...wanted], { env }) ? 0 : 1
