/*
 * Plays rapid, overlapping and slanted touches against the app and checks that each gesture has
 * the effect a person expects. Many tests first switch the phone with hurries(), then touch at
 * fixed intervals or positions. Answers from the backend are delayed or held so that touches fall
 * between a request and its answer, which is where counts and gestures could go wrong. Fixed waits
 * before a final check give a late, unwanted effect time to show.
 */
import { expect, test } from 'vitest'
import { people, phoneOf, sentTo, useApp } from './app'
import { chooseFiles, hold, holdAnswer, photo } from './steps'

// What real fingers do: double taps, quick taps in a row, typing with two thumbs, swipes.

useApp()

// Each row gives the number of taps and the milliseconds between them. The slowest, three taps 333
// ms apart, spans 666 ms from first to last and must still count as one.
test.each([
  [2, 120],
  [2, 200],
  [2, 320],
  [3, 333],
])('%i taps on a photo, %i ms apart, act like a single tap', async (times, pause) => {
  const phone = await phoneOf(people.chen)
  await phone.open('/pages/user/complain/index')
  await chooseFiles(phone, [photo, photo, photo], '添加')
  await phone.sees('3/3')
  await phone.hurries()
  // After a removal another photo becomes the first, so a further tap taken seriously would leave
  // 1/3.
  await phone.drum(phone.top.getByLabel('删除').first(), times, pause)
  await phone.sees('2/3')
  // The count is read again later, because a second removal might come after the first 2/3.
  await phone.page.waitForTimeout(600)
  await phone.sees('2/3')

  await phone.drum(phone.top.getByLabel('预览第1个'), times, pause)
  // The taps that follow the first land on the opened preview, and must not close it. A later
  // single tap does.
  await phone.page.waitForTimeout(900)
  expect(await phone.page.locator('.van-image-preview').isVisible()).toBe(true)
  await phone.drum(phone.page.locator('.van-image-preview'), 1, 400)
  await phone.page.locator('.van-image-preview').waitFor({ state: 'hidden' })
})

test('a double tap takes a coupon, and does not go on to use it', async () => {
  const phone = await phoneOf(people.lin)
  await phone.open('/pages/special-mall/discount/index')
  await phone.hurries()
  const offers = phone.top.getByRole('button', { name: '立即领取' })
  const before = await offers.count()
  // The first tap takes the coupon, so exactly one offer disappears. The second must not leave the
  // page, which is checked after a pause.
  await phone.drum(offers.first(), 2, 350)
  await expect.poll(() => offers.count()).toBe(before - 1)
  await phone.page.waitForTimeout(600)
  await phone.isAt('/pages/special-mall/discount/index')
})

test('each of five steady taps on the plus button of a number box adds 1, even if the backend is slow', async () => {
  const phone = await phoneOf(people.lin)
  await phone.open('/pages/special-mall/shopping-cart/index')
  const sent = sentTo(phone, '/shopCart/addCart')
  const plus = phone.top.locator('.van-stepper__plus').first()
  const count = phone.top.locator('.van-stepper input').first()
  const before = Number(await count.inputValue())
  // Every request is delayed by 300 ms while the taps come 200 ms apart, so the second tap falls
  // before the first request has gone through. The box has to count by itself, and each request
  // still adds just 1.
  await phone.page.route('**/shopCart/addCart*', async route => {
    await phone.page.waitForTimeout(300)
    await route.continue()
  })
  await phone.hurries()
  await phone.drum(plus, 5, 200)
  await expect.poll(() => count.inputValue()).toBe(String(before + 5))
  expect(sent.map(({ buyCount }) => buyCount)).toEqual([1, 1, 1, 1, 1])
})

test('the cart shows and orders the count that the user has tapped, even if answers come late', async () => {
  const phone = await phoneOf(people.lin)
  await phone.open('/pages/special-mall/shopping-cart/index')
  const line = phone.card('云谷帆布袋')
  const [plus, minus] = ['plus', 'minus'].map(button => line.locator(`.van-stepper__${button}`))
  const count = () => line.getByRole('spinbutton').inputValue()
  await line.getByRole('checkbox').click()
  const old = await holdAnswer(phone, '/shopCart/findCart')
  // The pull is not awaited at once: first the test makes sure that the answer it asked for is
  // being held.
  const pulled = phone.pullDown()
  await old.given
  await pulled
  await plus.click()
  await plus.click()
  await expect.poll(count).toBe('3')
  // The held answer dates from before the two taps and knows the count 1. Arriving late, it must
  // not overwrite the 3 on the screen.
  old.release()
  await phone.rests()
  expect(await count()).toBe('3')

  await minus.click()
  await minus.click()
  await expect.poll(count).toBe('1')
  // One tap up and one down leave the count at 1, but the answer to the change is still held when
  // 去结算 is tapped. The order must take the final count and not the 2 in between.
  const answer = await holdAnswer(phone, '/shopCart/addCart')
  await plus.click()
  await minus.click()
  await phone.top.getByText('去结算').click()
  answer.release()
  await phone.isAt('/pages/special-mall/shopping-cart/fillorder')
  await phone.sees('x1')
})

test('three quick taps on the row below the selected one turn the wheel of a picker by three rows', async () => {
  const phone = await phoneOf(people.lin)
  await phone.open('/pages/service/visitor-invitation/index')
  await phone.tap('到访时间')
  const wheel = phone.page.locator('.van-picker:visible .van-picker-column').nth(2)
  const selected = wheel.locator('.van-picker-column__item--selected')
  await phone.hurries()
  // Wait until the sheet with the wheels has slid up.
  await phone.page.locator('.van-picker__confirm:visible').click({ trial: true })
  // The place is measured once, since it stays the same while the rows move under it. One and a
  // half row heights below the top edge is the middle of the next row: with rows of 44 pixels, 66
  // below.
  const { x, y, width, height } = (await selected.boundingBox())!
  const before = await selected.innerText()
  for (let taps = 3; taps; taps -= 1) {
    await phone.page.touchscreen.tap(x + width / 2, y + height * 1.5)
    // The next tap comes while the wheel may still be turning, so each must add a row to the
    // target rather than to the position reached so far.
    await phone.page.waitForTimeout(230)
  }
  await phone.page.waitForTimeout(400)
  expect(Number.parseInt(await selected.innerText())).toBe(Number.parseInt(before) + 3)
})

test('keys are typed in the order in which they are touched; a finger that slides off types nothing', async () => {
  const phone = await phoneOf(people.lin)
  await phone.open('/pages/service/visitor-invitation/index')
  await phone.tap('访客车牌')
  // Two fingers that come down separately need raw touch events, because the touchscreen of the
  // page offers only a complete tap with one finger.
  const thumbs = await phone.page.context().newCDPSession(phone.page)
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...touchPoints: { x: number; y: number }[]) =>
    thumbs.send('Input.dispatchTouchEvent', { type, touchPoints })
  const on = async (name: string, id = 0) => {
    const key = phone.page.locator('.keys').getByRole('button', { name, exact: true })
    // A trial click presses nothing, but waits until the key stands still and can be hit, so the
    // measured place is right.
    await key.click({ trial: true })
    const { x, y, width, height } = (await key.boundingBox())!
    return { x: x + width / 2, y: y + height / 2, id }
  }
  // The browser reports the thumbs as lifted in the order of their ids. So in the first round, the thumb that came down
  // first is lifted first, and in the second round last.
  for (const [first, second] of [
    [() => on('粤', 0), () => on('B', 1)],
    [() => on('8', 1), () => on('6', 0)],
  ] as const) {
    // Both places are known before the first finger comes down, so no measuring delays the second
    // one.
    const places = [await first(), await second()]
    for (const place of places) await touch('touchStart', place)
    // No points are listed, which lifts both thumbs at once.
    await touch('touchEnd')
  }
  await touch('touchStart', await on('3'))
  // The finger comes down on 3 and is lifted on 7, and neither may be typed.
  await touch('touchMove', await on('7'))
  await touch('touchEnd')
  await phone.page.locator('.keys').getByRole('button', { name: 'D', exact: true }).click()
  // The first round gives 粤B and the second 86, although 6 has the lower id and is lifted first.
  // The slide adds nothing, and D shows that the keys still work afterwards.
  expect(await phone.page.locator('output:visible').innerText()).toBe('粤B86D')
})

test('a tap on the row around a field, a switch or a picture counts like a tap on it', async () => {
  const phone = await phoneOf(people.lin)
  const refund = { serviceType: 1, orderId: '1', applyRefundPrice: '10', reason: '质量问题' }
  // A row names the page, the place next to the control that is touched, and what must then exist:
  // a focused field, a switch turned on or the page opened. The refund page also needs data handed
  // to it on opening.
  for (const [route, place, answer, send] of [
    ['enterprise/goods-borrow/records', '.search-bar .app-icon', '.search-bar input:focus'],
    [
      'special-mall/after-sales/after-sales-detail',
      '.van-field__right-icon .app-icon',
      '[name=applyRefundPrice]:focus',
      { channe_after_sales_todetail: refund },
    ],
    ['user/setting/index', '.van-cell__title', '[role=switch][aria-checked=true]'],
    ['special-mall/shopping-cart/index', '.goods-line h3', '[data-page="/pages/special-mall/shopping-cart/detail"]'],
    ['service/park-reservation/records', 'article h3', '[data-page="/pages/service/park-reservation/detail"]'],
  ] as const) {
    await phone.open(`/pages/${route}`, send)
    await phone.top.locator(place).first().click()
    await phone.page.locator(answer).waitFor()
  }
})

test.each([
  ['/pages/enterprise/enterprise-charge/index', '请输入金额', '12.50', '12'],
  ['/pages/enterprise/goods-borrow/index', '借用数量', '2.5', '2'],
  ['/pages/service/visitor-invitation/index', '人数', '2.50', '2'],
])('a field for whole numbers on %s drops the decimals', async (route, label, typed, taken) => {
  const phone = await phoneOf(people.lin)
  await phone.open(route)
  await phone.hurries()
  await phone.type(label, typed)
  // Some of these fields are known by their placeholder and others by their label, so both are
  // tried.
  expect(await phone.top.getByPlaceholder(label).or(phone.top.getByLabel(label)).first().inputValue()).toBe(taken)
})

test('a swipe back closes an open sheet first, like the back key; a short flick goes back, too', async () => {
  const phone = await phoneOf(people.chen)
  await phone.open('/pages/user/complain/index')
  await phone.hurries()
  await phone.type('请输入标题信息', '电梯等待太久')
  await phone.tap('当前园区')
  const sheet = phone.page.locator('.van-picker')
  await sheet.waitFor()
  // The first swipe may close the sheet only. The form stays, and so does the typed title.
  await phone.swipeBack()
  await sheet.waitFor({ state: 'hidden' })
  await phone.isAt('/pages/user/complain/index')
  expect(await phone.top.getByPlaceholder('请输入标题信息').inputValue()).toBe('电梯等待太久')

  // Neither gesture may leave the page: the first is short and slants down, the second involves
  // another finger. The same 107 to the right with a single finger goes back below.
  for (const way of [
    { right: 80, down: 60 },
    { right: 107, second: true },
  ]) {
    await phone.flick(way)
    await phone.page.waitForTimeout(300)
    // A left edge of 0 shows that the page has slid fully back into place.
    const { left } = await phone.top.evaluate(page => page.getBoundingClientRect())
    expect([left, await phone.top.getAttribute('data-page')]).toEqual([0, '/pages/user/complain/index'])
  }
  await phone.flick({ right: 107 })
  await phone.isAt('/pages/tabBars/home')
})

test.each([
  ['pulls it', { down: 260 }, '/pages/special-mall/order/records'],
  ['swipes back', { right: 290 }, '/pages/tabBars/home'],
])('a list that loads while a finger %s does not interrupt the gesture', async (_, way, route) => {
  const phone = await phoneOf(people.lin)
  await phone.hurries()
  // The hold comes before opening the page, which asks for the list straight away.
  const list = await hold(phone, '/shopOrder/findList')
  await phone.open('/pages/special-mall/order/records')
  await list.asked
  // Put the finger on one of the grey cards that stand in for the orders while they load. The card disappears under the
  // finger when the answer arrives.
  await phone.drag({ x: 18, y: 320 }, way, async () => {
    list.release()
    await phone.top.locator('article').first().waitFor()
  })
  await phone.page.waitForTimeout(600)
  await phone.lacks('释放即可刷新')
  const left = await phone.top.evaluate(page => page.getBoundingClientRect().left)
  // Pulling leaves the user on the orders, and the swipe still reaches the home tab. In both cases
  // the top page must not be left shifted.
  expect([left, await phone.top.getAttribute('data-page')]).toEqual([0, route])
})
