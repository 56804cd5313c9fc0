import { needPackages } from './lib/need.mjs'

// Goes before the scripts of package.json that run a tool at once, so that they work on a fresh clone, too.
needPackages()
