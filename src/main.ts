import { createPinia } from 'pinia'
import { createApp } from 'vue'
import App from './App.vue'
import { registerRoutes, relaunch } from './platform'
import { useBrowserHistory } from './platform/history'
import { entryPage, routes } from './routes'
import './style/base.css'

registerRoutes(routes)
useBrowserHistory()
createApp(App).use(createPinia()).mount('#app')
void relaunch(entryPage)
