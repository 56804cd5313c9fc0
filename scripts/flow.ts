import { needBrowser, run } from './lib/need.mjs'
import { ownFolder } from './lib/ownFolder.mjs'
import { trialBuild } from './trialBuild'

// `npm run flow -- <flow files> [-t <name of a test>]`: runs them against a fresh build of their own.
const wanted = process.argv.slice(2)
if (!wanted.length) throw new Error('npm run flow -- <flow files> [-t <name of a test>]')

const env = { ...process.env, CHROMIUM: needBrowser(), DIST: ownFolder() }
await trialBuild(env.DIST)
const vitest = ['--no-install', 'vitest', 'run', '--config', 'vitest.flows.config.ts', '--maxWorkers=2']
process.exitCode = run('npx', [...vitest, ...wanted], { env }) ? 0 : 1
