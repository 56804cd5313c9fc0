import { needPackages } from './lib/need.mjs'

// Installs missing packages. Scripts of package.json that start a tool directly run this first, so that they work right
// after a `git clone`.
needPackages()
