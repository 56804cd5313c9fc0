/*
 * Checks that WebFrame, in the Android shell, cancels a tap on its link when the address has the
 * app's own origin. Page loading in iframes is switched off, so mounting the frame loads nothing.
 */
import { mount } from '@vue/test-utils'
import type { Window as TestWindow } from 'happy-dom'
import { afterEach, expect, test, vi } from 'vitest'
import { enterShell } from '../../../test/phoneShell'
import WebFrame from './WebFrame.vue'

;(window as unknown as TestWindow).happyDOM.settings.disableIframePageLoading = true

afterEach(() => {
  vi.unstubAllGlobals()
  vi.restoreAllMocks()
})

test('on a phone, the link under a framed page does not open an address of the app itself, which would load in place of the app', () => {
  enterShell('android')
  const follow = vi.spyOn(HTMLAnchorElement.prototype, 'click').mockImplementation(() => {})
  const frame = mount(WebFrame, { props: { src: `${location.origin}/` }, global: { stubs: ['app-icon'] } })
  // Without `cancelable`, `preventDefault` would have no effect and `defaultPrevented` would stay
  // false.
  const tap = new MouseEvent('click', { bubbles: true, cancelable: true })
  frame.find('a').element.dispatchEvent(tap)
  expect(tap.defaultPrevented).toBe(true)
  expect(follow).not.toHaveBeenCalled()
})
