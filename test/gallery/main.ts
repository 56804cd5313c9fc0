import { createPinia } from 'pinia'
import { createApp, type Component } from 'vue'
import App from '@/App.vue'
import { openPage, preparePlatform, registerRoutes, relaunch, uncheckedAddress } from '@/platform'
import { connectRequestLayer } from '@/start/requestLayer'
import '@/style/base.css'
import BlockList from './BlockList.vue'

/**
 * The gallery shows many of the shared blocks in their various states: run `npx vite` and open
 * `/test/gallery/index.html`. With `#map-view` at the end, the page `blocks/map-view.page.vue` opens. If that file were
 * called `map-view.vue`, Vue would take the tag `<map-view>` in it for the file itself.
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
