// Written by scripts/componentTypes.ts whenever Vite starts.
import type {} from 'vant'

declare module 'vue' {
  interface GlobalComponents {
    AppIcon: typeof import('./app-icon/AppIcon.vue')['default']
    AppPage: typeof import('./app-page/AppPage.vue')['default']
    PageHost: typeof import('./page-host/PageHost.vue')['default']
    PageView: typeof import('./page-host/PageView.vue')['default']
    TabBar: typeof import('./tab-bar/TabBar.vue')['default']
  }
}
