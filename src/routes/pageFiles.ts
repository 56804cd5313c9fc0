import type { Component } from 'vue'

/**
 * Every page is a chunk of its own. Files whose names begin with a capital letter are left out: they are parts of
 * pages.
 */
export default import.meta.glob<{ default: Component }>([
  '/src/pages/**/*.vue',
  '!/src/pages/**/[A-Z]*.vue',
  // The home tab is bundled with the start of the app (`start/bundledPages`).
  '!/src/pages/tabBars/home.vue',
])
