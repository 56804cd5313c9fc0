import { createPinia } from 'pinia'
import { createApp, type Component } from 'vue'
import App from '@/App.vue'
import { openPage, preparePlatform, registerRoutes, relaunch, uncheckedAddress } from '@/platform'
import { connectRequestLayer } from '@/start/requestLayer'
import '@/style/base.css'
import BlockList from './BlockList.vue'

/**
 * Every shared block in all its states: `npx vite`, then /test/gallery/index.html, or #NAME for one of them.
 * Each file in `blocks` is a page (a file named like a component would show itself in place of the component).
 */
const blocks = import.meta.glob<{ default: Component }>('./blocks/*.page.vue')
const pages = Object.entries(blocks).map(([file, load]) => {
  const name = file.replace(/^.*\/(.*)\.page\.vue$/, '$1')
  return { path: `/${name}`, title: name, load }
})

registerRoutes([...pages, { path: '/', title: 'Shared blocks', load: async () => ({ default: BlockList }) }])
await preparePlatform()
const app = createApp(App).use(createPinia())
connectRequestLayer()
app.mount('#app')

await relaunch(uncheckedAddress('/'))
if (location.hash) await openPage(uncheckedAddress(`/${location.hash.slice(1)}`), { animation: 'none' })
