import type { Component } from 'vue'

/** Every page is a chunk of its own. Parts of pages begin with a capital letter, pages never do. */
export default import.meta.glob<{ default: Component }>([
  '/src/pages/**/*.vue',
  '!/src/pages/**/[A-Z]*.vue',
  // The home tab is bundled with the start of the app (`start/bundledPages`).
  '!/src/pages/tabBars/home.vue',
])
