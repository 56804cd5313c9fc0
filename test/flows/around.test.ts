/*
 * Follows a user through the services around a park: finding and reviewing a provider, keeping
 * favourites, asking a question, and opening a provider from a banner. `useApp` registers the
 * backend and browser that the tests share, while each test signs in on a phone of its own. What
 * the staff do meanwhile goes through `office` to the same backend. One test replaces the
 * backend's reply by a route, because it needs a long list with gaps.
 */
import { expect, test } from 'vitest'
import { office, people, phoneOf, useApp, type Phone } from './app'
import { agreeTo, inClassicHome } from './steps'

useApp()

async function openAround() {
  const phone = await phoneOf(people.chen)
  await phone.top.locator('[src$="/around.png"]').last().click()
  await phone.isAt('/pages/special-around/index')
  return phone
}

/**
 * `pagesAbove` has to equal the number of pages that lie on top of the tab page. In the first test
 * these are the start page, the provider list and the detail page, hence 3; the page for the
 * comment has closed by then.
 */
async function openFromAccount(phone: Phone, entry: string, pagesAbove: number) {
  await phone.backBy(pagesAbove)
  await phone.tap('我的')
  await phone.tap(entry)
}

test('a user finds a provider, reviews it, and sees it among the favourites until it is no longer one', async () => {
  const phone = await openAround()
  await phone.tap('美食')
  await phone.isAt('/pages/special-around/provider/records')
  await phone.top.getByRole('radio', { name: '聚餐' }).click()
  await phone.top.getByRole('heading', { name: '巷口面馆' }).waitFor({ state: 'detached' })
  await phone.type('搜索服务商名称', '披萨')
  await phone.top.getByRole('heading', { name: '禾风寿司' }).waitFor({ state: 'detached' })
  await phone.tap('炉边披萨')
  await phone.isAt('/pages/special-around/provider/detail')

  await phone.tap('收藏')
  await phone.tap('确定')
  await phone.top.getByRole('button', { name: '收藏', pressed: true }).waitFor()

  await phone.sees('推荐度: 4.00')
  await phone.tap('去留言')
  await phone.isAt('/pages/special-around/order/comment')
  // A comment of one character is refused, and the page stays open so that a longer one can be
  // typed.
  await phone.type('请输入留言内容', '好')
  await phone.tap('提交')
  await phone.sees('请输入评价内容')
  await phone.type('请输入留言内容', '饼底很脆')
  await phone.tap('提交')
  await phone.sees('推荐度: 3.75')
  await phone.top.getByRole('tab', { name: '留言', selected: true }).waitFor()
  const like = phone.card('饼底很脆').getByLabel('点赞')
  await like.click()
  await expect.poll(() => like.innerText()).toBe('1')

  await openFromAccount(phone, '周边收藏', 3)
  await phone.isAt('/pages/special-around/provider/collection-records')
  await phone.tap('炉边披萨')
  await phone.tap('收藏')
  await agreeTo(phone, '确认要移除收藏吗')
  await phone.back()
  await phone.lacks('炉边披萨')
})

test('the list of favourites leaves out rows without a provider, and loads further rows until the screen is full', async () => {
  const phone = await phoneOf(people.chen)
  await phone.page.setViewportSize({ width: 820, height: 1180 })
  await phone.page.route('**/aroundCollection/findPageDetail', route => {
    const { pageNum } = route.request().postDataJSON() as { pageNum: number }
    // Pages 1 and 2 hold ten rows, but only the row with index 0 has a provider; page 3 has ten
    // complete rows. Two visible rows cannot fill the tall screen set above, so the list has to go
    // on loading by itself.
    const data = Array.from({ length: 10 }, (_, index) => {
      const id = String(pageNum * 10 + index)
      return { id, providerDetail: pageNum < 3 && index ? null : { id, providerName: `第${pageNum}页` } }
    })
    return route.fulfill({ json: { code: 200, msg: '', data: { data, total: 100 } } })
  })
  await phone.open('/pages/special-around/provider/collection-records')
  // This name occurs on page 3 alone, and the test never scrolls, so seeing it proves that the
  // list asked for that page unprompted.
  await phone.sees('第3页')
})

test('the office answers a consultation; pulling the page down loads earlier answers', async () => {
  const phone = await openAround()
  await phone.tap('净衣坊洗护')
  await phone.tap('我要咨询')
  await phone.isAt('/pages/special-around/consult/index')
  await phone.type('请输入主题', '西装加急')
  await phone.type('请填写10个字以上的问题描述', '明天要见客户，西装今晚能洗好吗？')
  await phone.tap('提交')
  await phone.sees('已收到您的咨询')

  const answer = (text: string) => office('step', { group: '周边咨询', step: '回复', text })
  for (let number = 1; number <= 6; number++) await answer(`第${number}条答复`)
  await openFromAccount(phone, '我的咨询', 4)
  await phone.isAt('/pages/special-around/consult/records')
  await phone.tap('西装加急')
  await phone.sees('6条回复')
  // Arrives after the record was opened with six answers. Pulling down asks for earlier answers,
  // so this newer one must not slip into the list.
  await answer('第7条答复')
  await phone.top.locator('main').evaluate(main => main.scrollTo(0, 0))
  await phone.pullDown()
  await phone.sees('没有更多消息了')
  // Compares the whole list, so a repeated, missing or misplaced answer fails as well.
  await expect
    .poll(() => phone.top.locator('li p').allInnerTexts())
    .toEqual([1, 2, 3, 4, 5, 6].map(n => `第${n}条答复`))
})

test('a banner of the classic home opens its provider, but a later tap on 周边服务 does not open that provider again', async () => {
  const phone = await inClassicHome(people.chen)
  // The event goes straight to the image, so it works even while the banner is not in view.
  await phone.top.locator('img[src*="周边新店"]').dispatchEvent('click')
  await phone.isAt('/pages/special-around/provider/detail')
  await phone.top.getByRole('heading', { name: '巷口面馆' }).waitFor()
  await phone.top.getByRole('tab', { name: '留言' }).click()
  await phone.top.getByRole('tab', { name: '留言', selected: true }).waitFor()
  await phone.back()
  await phone.isAt('/pages/special-around/index')
  await phone.back()
  await phone.tap('主页')
  // Reaching 美食 from here shows that the start page stays open, and that the provider of the
  // banner is not remembered.
  await phone.tap('周边服务')
  await phone.tap('美食')
  await phone.isAt('/pages/special-around/provider/records')
})
