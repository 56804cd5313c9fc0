import { createPinia } from 'pinia'
import { createApp, type Component } from 'vue'
import App from '@/App.vue'
import { openPage, preparePlatform, registerRoutes, relaunch, uncheckedAddress } from '@/platform'
import { connectRequestLayer } from '@/start/requestLayer'
import '@/style/base.css'
import BlockList from './BlockList.vue'

/**
 * The gallery shows shared blocks in their various states: run `npx vite` and open `/test/gallery/index.html`. Add
 * `#map-view` to open `blocks/map-view.page.vue` at once. The names end in `.page.vue` because in a file
 * `map-view.vue`, the tag `<map-view>` would mean the file itself, not the block.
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
