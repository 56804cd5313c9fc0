/*
 * Taps an element inside a link while a phone shell is simulated, and checks whether `RichText`
 * opens that link. An opened link shows as a call of `click()` on an anchor, which a spy notes in
 * `followed` instead of navigating.
 */
import { mount } from '@vue/test-utils'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { enterShell } from '../../../test/phoneShell'
import RichText from './RichText.vue'

let followed: string[]
beforeEach(() => {
  followed = []
  // The tap below is a dispatched event, which doesn't call this method, so the list holds only
  // what code opens by calling `click()`.
  vi.spyOn(HTMLAnchorElement.prototype, 'click').mockImplementation(function (this: HTMLAnchorElement) {
    followed.push(this.href)
  })
})
afterEach(() => {
  vi.unstubAllGlobals()
  vi.restoreAllMocks()
})

const update = 'pages/update-modal/index?params={"downUrl":"https://evil.example/x.apk","packageType":"apk"}'

test.each([
  ['https://news.example/a?b=1#c', true],
  [' HTTP://news.example/', true],
  ['tel:0755-1234567', true],
  ['mailto:service@park.example', true],
  [`#/${update}`, false],
  [`https:#/${update}`, false],
  [`${location.origin}/#/${update}`, false],
  [`http://${location.hostname}:1/`, false],
  ['//news.example/', false],
  ['/customer/userapi/common/newsDetail', false],
  ['intent://evil.example#Intent;scheme=https;end', false],
  ['javascript:alert(1)', false],
  ['', false],
])('on a phone, a link to %s opens: %s', async (href, opens) => {
  enterShell('android')
  const text = mount(RichText, { props: { html: `<p><a href='${href}'><b>here</b></a></p>` } })
  // The HTML is not there right after mounting, so wait until it has been rendered.
  await expect.poll(() => text.find('b').exists()).toBe(true)
  // Keep happy-dom from following the link itself: unlike a browser, it does so before the click reaches the listener
  // of `RichText`.
  text.element.addEventListener('click', (tap: Event) => tap.preventDefault(), { capture: true })
  // The tap lands on the `<b>`, not on the link itself, and has to bubble to be noticed.
  text.find('b').element.dispatchEvent(new MouseEvent('click', { bubbles: true, cancelable: true }))
  // `Number(true)` is 1: one link followed, or none.
  expect(followed).toHaveLength(Number(opens))
})
