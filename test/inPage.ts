import { flushPromises, mount } from '@vue/test-utils'
import { createPinia, setActivePinia } from 'pinia'
import type { VNode } from 'vue'
import { vi } from 'vitest'
import PageHost from '@/components/page-host/PageHost.vue'
import { registerRoutes, type PageMessages } from '@/platform'
import { openPage, relaunch } from './madeUpPages'

/**
 * Opens the page "/page" from "/home". Its component has the given `setup`, and it gets the messages in `send`. A test
 * can also open "/other", which is an empty page.
 */
export async function inPage(setup: () => (() => VNode) | void, send?: Partial<PageMessages>) {
  vi.stubGlobal('matchMedia', () => ({ matches: true }))
  setActivePinia(createPinia())
  const blank = async () => ({ default: { render: () => null } })
  registerRoutes([
    { path: '/home', load: blank },
    { path: '/other', load: blank },
    { path: '/page', load: async () => ({ default: { setup: () => setup() ?? (() => null) } }) },
  ])
  await relaunch('/home')
  const view = mount(PageHost, { attachTo: document.body })
  await openPage('/page', { animation: 'none', send })
  await flushPromises()

  /** Taps the last button with this text or label: a sheet's button comes after the one that opened the sheet. */
  async function tap(name: string) {
    const buttons = view.findAll('button').filter(one => one.text() === name || one.attributes('aria-label') === name)
    await buttons.at(-1)!.trigger('click')
    await flushPromises()
  }
  return { view, tap }
}
