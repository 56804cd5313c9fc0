// Written by scripts/componentTypes.ts whenever Vite starts.
import type {} from 'vant'

/**
 * The type-only import above makes this a module, so the block adds to Vue's own types instead of
 * replacing them. It gives templates the property types of components that they use without an
 * import. It exists for the type check alone and registers nothing at run time.
 */
declare module 'vue' {
  interface GlobalComponents {
    AppIcon: typeof import('./app-icon/AppIcon.vue')['default']
    AppModal: typeof import('./app-modal/AppModal.vue')['default']
    AppOverlays: typeof import('./app-modal/AppOverlays.vue')['default']
    ModalBox: typeof import('./app-modal/ModalBox.vue')['default']
    AppPage: typeof import('./app-page/AppPage.vue')['default']
    EmptyView: typeof import('./empty-view/EmptyView.vue')['default']
    LoadedView: typeof import('./loaded-view/LoadedView.vue')['default']
    PageHost: typeof import('./page-host/PageHost.vue')['default']
    PageView: typeof import('./page-host/PageView.vue')['default']
    PagedList: typeof import('./paged-list/PagedList.vue')['default']
    SubmitButton: typeof import('./submit-form/SubmitButton.vue')['default']
    SubmitForm: typeof import('./submit-form/SubmitForm.vue')['default']
    TabBar: typeof import('./tab-bar/TabBar.vue')['default']
  }
}
