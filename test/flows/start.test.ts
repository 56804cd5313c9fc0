/*
 * Checks which page the app shows after a link, a sign-in, a reload or a new start. The tests
 * change the browser's address or reload it as a user would, then compare the route, and go back
 * where the pages underneath matter too.
 */
import { expect, test } from 'vitest'
import { newPhone, office, people, phoneOf, signIn, useApp } from './app'

useApp()

test('a link opens a page only if that page allows links; otherwise, a message says why', async () => {
  const phone = await phoneOf(people.chen)
  const follow = async (address: string) => {
    await phone.rests()
    // Changes only the hash, so the document stays loaded and the running app has to react.
    await phone.page.evaluate(hash => void (location.hash = hash), address)
  }
  const start = async (address: string) => {
    await phone.rests()
    // A new hash alone would not load the document again. The random query makes the address
    // differ before the hash, which forces a real start.
    await phone.page.goto(`${phone.page.url().split(/[?#]/)[0]}?link=${Math.random()}#${address}`)
  }
  const closed = '该页面只能从应用内打开'
  await follow('/pages/home/news/index?title=0')
  await phone.isAt('/pages/home/news/index')
  // The parameters of the link must vanish from the address once the page is open: the pattern
  // allows nothing after `index`.
  await expect.poll(() => phone.page.url()).toMatch(/news\/index$/)
  await follow('/pages/special-mall/shopping-cart/pay-success')
  await phone.sees(closed)
  await phone.isAt('/pages/home/news/index')

  await start('/pages/special-mall/shopping-cart/pay-success')
  // A refused link leaves a running app where it was, but at a start there is no such page, so
  // home opens.
  await phone.isAt('/pages/tabBars/home')
  await phone.sees(closed)
  await start('/pages/home/notice/index')
  await phone.isAt('/pages/home/notice/index')
})

test('if nobody is signed in, a link opens its page only after the sign-in; links to the agreements open without a sign-in', async () => {
  const phone = await newPhone('/#/pages/home/news/index')
  await phone.isAt('/pages/login/login/index')
  await signIn(phone, people.chen.phone)
  await phone.isAt('/pages/home/news/index')
  await phone.back()
  // Going back must not return to the sign-in page.
  await phone.isAt('/pages/tabBars/home')

  const stranger = await newPhone('/#/pages/login/protocol/protocol')
  await stranger.isAt('/pages/login/protocol/protocol')
})

test('a reload keeps the user on the same page; a new start of the app opens the home page', async () => {
  await office('switch', { name: 'launchPage', value: 'pictures' })
  const phone = await newPhone()
  await phone.tap('跳过')
  await phone.isAt('/pages/login/login/index')
  await signIn(phone, people.chen.phone)
  await phone.isAt('/pages/tabBars/home')

  await phone.open('/pages/tabBars/pass')
  await phone.reload()
  await phone.isAt('/pages/tabBars/pass')
  await phone.open('/pages/login/protocol/protocol')
  await phone.reload()
  await phone.isAt('/pages/login/protocol/protocol')
  // The reload must keep the pages underneath as well, so going back still finds the pass tab.
  await phone.back()
  await phone.isAt('/pages/tabBars/pass')

  // Without its hash, the address names no page. The app then starts anew: the launch page appears
  // again, and home follows instead of the pass tab.
  await phone.page.goto(phone.page.url().split('#')[0]!)
  await phone.page.reload()
  await phone.tap('跳过')
  await phone.isAt('/pages/tabBars/home')
})
