/*
 * Walks two users through notices, news, messages, comments and videos, and checks what the app
 * shows after something is read, shared, published or refused. A test gets a phone from phoneOf,
 * moves by visible labels and confirms with isAt where it has arrived. Failures are prepared with
 * refuseOnce before the step that sends the request; where a retry matters, the same step is then
 * repeated and has to succeed. Counts that change once an answer has arrived are polled instead of
 * read once.
 */
import { expect, test } from 'vitest'
import { people, phoneOf, running, sentTo, tapEntry, useApp, type Phone } from './app'
import { hold, refuseOnce, sharedLink } from './steps'

useApp()

/**
 * Returns a polling assertion, not a number: it does nothing until a matcher such as toBe(2) is
 * called and awaited, and then counts again until the number fits or time runs out.
 */
const unread = (phone: Phone) => expect.poll(() => phone.top.getByRole('img', { name: '未读' }).count())
/**
 * Without exact, a name also matches buttons that merely contain it.
 */
const button = (phone: Phone, name: string) => phone.top.getByRole('button', { name, exact: true })

test('a notice loses its red dot once it is read, and is shared by a link that anybody can open', async () => {
  const phone = await phoneOf(people.lin)
  // The test itself reads the clipboard further down, which the browser may refuse without this
  // permission.
  await phone.page.context().grantPermissions(['clipboard-read', 'clipboard-write'])
  await phone.tap('服务')
  await tapEntry(phone, '通知公告', '/pages/home/notice/index')
  await unread(phone).toBe(2)
  await phone.tap('新城 A 座大堂本周末更换闸机')
  await phone.isAt('/pages/home/news/detail')
  await phone.sees('阅读：')
  await button(phone, '分享').click()
  await phone.page.getByAltText('分享海报').waitFor()
  await phone.tap('微信好友')
  await phone.sees('链接已复制')
  // The notice "链接已复制" was awaited first, so the link has been reported as copied before it is
  // read.
  const link = await phone.page.evaluate(() => navigator.clipboard.readText())
  expect(link).toContain(`&&userName=${encodeURIComponent('林可')}`)
  // This fetch runs in Node, outside the browser context, so it carries no cookies or storage of
  // the signed-in user. A relative link is resolved against the running server.
  expect(await (await fetch(new URL(link, running().url))).text()).toContain('更换闸机')
  await phone.back()
  await phone.isAt('/pages/home/notice/index')
  await unread(phone).toBe(1)

  await phone.back()
  await tapEntry(phone, '新城公告', '/pages/special-home/announcement/index')
  await unread(phone).toBe(1)
  await phone.tap('云谷新城服务中心延长开放至 20:00')
  await phone.isAt('/pages/special-home/announcement/detail')
  await phone.back()
  // Waits for content of the list first, since a count of 0 would also hold on a page that is
  // still loading.
  await phone.sees('跨境巴士')
  await unread(phone).toBe(0)
})

test('the oldest notice can be reached; once read, it is still in the same place, without its red dot', async () => {
  const phone = await phoneOf(people.chen)
  await phone.tap('服务')
  await tapEntry(phone, '通知公告', '/pages/home/notice/index')
  const oldest = phone.card('开放周志愿者长期招募')
  // The swipe is part of the polled function, so each attempt scrolls further before it counts. A
  // card that was listed twice would fail too.
  await expect.poll(() => phone.swipeUp().then(() => oldest.count())).toBe(1)
  // A card can be in the list and still lie below the screen. A click that had to scroll to it
  // would move it after its place was measured.
  await phone.swipeUp()
  const place = await oldest.boundingBox()
  await oldest.click()
  await phone.isAt('/pages/discover/activity/detail')
  await phone.back()
  await unread(phone).toBe(1)
  // The box is relative to the viewport, so equality demands the same scroll position as well as
  // the same size and order.
  expect(await oldest.boundingBox()).toEqual(place)
})

test('news that is a link shows the outside page and shares its address', async () => {
  const phone = await phoneOf(people.lin)
  await phone.tap('服务')
  await tapEntry(phone, '新闻动态', '/pages/home/news/index')
  await phone.tap('城市半程马拉松招募园区方阵')
  // Text inside an iframe is not found by a search of the surrounding page, hence the frame
  // locator.
  await phone.top.frameLocator('iframe').getByText('两百个名额').waitFor()
  expect(await sharedLink(phone)).toMatch(/\/marathon\/entry$/)
})

test('a message opens only after the backend has marked it as read, and then no longer shows as unread', async () => {
  const phone = await phoneOf(people.lin)
  await phone.top.getByRole('button', { name: '消息' }).click()
  await phone.isAt('/pages/special-home/message/index')
  await refuseOnce('/message/updateLook', '请稍后再试')
  await phone.tap('报修进度')
  await phone.sees('请稍后再试')
  // Still three: the refused request must neither open the message nor clear its mark. The second
  // tap gets through, which leaves two.
  await unread(phone).toBe(3)
  await phone.tap('报修进度')
  await phone.isAt('/pages/home/message/detail')
  await phone.sees('工程师周明已接单')
  await phone.back()
  await unread(phone).toBe(2)
})

test('a refused comment keeps its text, and one that could not be deleted comes back', async () => {
  const phone = await phoneOf(people.lin)
  await phone.tap('人才公寓三期本月选房，房源和时间表在这里')
  await phone.isAt('/pages/special-news/detail')
  await phone.sees('精选留言 4')
  await phone.tap('友善评论')
  await phone.type('一字一句需斟酌', '什么时候看房？')
  await refuseOnce('/newsComment/save', '发言太快了')
  await phone.tap('发布')
  await phone.sees('发言太快了')
  // Nothing is typed again, so this can only publish if the form has kept the text. The count then
  // goes from 4 to 5.
  await phone.tap('发布')
  await phone.sees('精选留言 5')

  // Runs twice. The second run has to find the comment in the list again, so it fails if the entry
  // stays away after the refused deletion.
  const remove = async () => {
    await phone.top.locator('.comment-entry', { hasText: '什么时候看房？' }).click()
    await phone.tap('删除')
    await phone.tap('确认删除')
  }
  await refuseOnce('/newsComment/deleteById', '删除失败')
  await remove()
  await phone.sees('删除失败')
  await remove()
  await phone.sees('删除成功')
  await phone.sees('精选留言 4')
})

test('only one video plays at a time; likes and comments on videos are stored', async () => {
  const phone = await phoneOf(people.lin)
  // Looks at the videos of the whole document, including pages below the top one, so a second
  // video playing anywhere adds a name to the array. A src ending in "/library.webm" counts as
  // "library.webm".
  const playing = () =>
    expect.poll(() =>
      phone.page.evaluate(() =>
        [...document.querySelectorAll('video')].filter(video => !video.paused).map(({ src }) => src.split('/').pop()),
      ),
    )
  // The locator is resolved anew at each use, so after a swipe it means the slide that is then not
  // inert.
  const slide = phone.top.locator('.van-swipe-item > section:not([inert])')
  await phone.tap('视频新闻')
  await phone.isAt('/pages/zone/video-player/index')
  await playing().toEqual(['library.webm'])
  await phone.swipeUp()
  await playing().toEqual(['engineer.webm'])
  await slide.locator('.veil').click()
  await playing().toEqual([])

  const like = slide.getByRole('button', { name: '点赞' })
  await refuseOnce('/newsRelease/thumbUp', '点赞太频繁')
  await like.click()
  await phone.sees('点赞太频繁')
  // getAttribute does not retry, so the message about the refusal is awaited before the state is
  // read.
  expect(await like.getAttribute('aria-pressed')).toBe('false')
  await like.click()
  await slide.getByRole('button', { name: '评论' }).click()
  await phone.type('友善评论', '拍得真好')
  await phone.tap('发布')
  await phone.sees('4 条评论')
  await phone.back()
  await expect.poll(() => slide.getByRole('button', { name: '评论' }).innerText()).toBe('4')

  await phone.tap('开启自动播放')
  // No swipe follows: with autoplay on, jumping along the slider has to lead to the next video.
  // The position counts from the slider's top left corner.
  await slide.getByRole('slider').click({ position: { x: 270, y: 15 } })
  await playing().toEqual(['night-run.webm'])
  await phone.open('/pages/safe-study/index')
  // The player is now covered by another page, and must pause there and resume after the back key.
  await playing().toEqual([])
  await phone.back()
  await playing().toEqual(['night-run.webm'])

  await phone.back()
  await phone.tap('工程师的一天：在云谷写代码是什么感觉')
  await playing().toEqual(['engineer.webm'])
  // The player was left and opened again from the title, so a pressed button shows that the like
  // outlived the page.
  await slide.getByRole('button', { name: '点赞', pressed: true }).waitFor()
})

test.each([
  ['an article', '人才公寓三期本月选房，房源和时间表在这里', '/pages/special-news/detail', '一字一句需斟酌'],
  ['a video', '工程师的一天：在云谷写代码是什么感觉', '/pages/zone/video-player/index', '友善评论'],
])(
  'a comment on %s is published at once, and scrolls into view when the list has loaded',
  async (_, title, route, field) => {
    const phone = await phoneOf(people.lin)
    await phone.tap(title)
    await phone.isAt(route)
    await phone.top.getByRole('button', { name: '评论' }).first().click()
    await phone.type(field, '谢谢分享！')
    await phone.rests()
    // While the list's answer is held back, the success message must already appear, so publishing
    // cannot depend on the reloaded list.
    const comments = await hold(phone, '/newsComment/findPageList')
    const requests = sentTo(phone, '/newsComment/findPageList')
    await phone.tap('发布')
    await phone.sees('发布成功')
    comments.release()
    const comment = phone.top.locator('.comment-entry', { hasText: '谢谢分享！' })
    // Runs in the browser, so it can use nothing from the test's scope. It asks which element is
    // painted at the entry's centre: a box at left 20, top 100, 300 wide and 60 high is probed at
    // (170, 130). Outside the viewport the probe gives null, and contains(null) is false.
    const isInView = (entry: Element) => {
      const { left, top, width, height } = entry.getBoundingClientRect()
      return entry.contains(document.elementFromPoint(left + width / 2, top + height / 2))
    }
    await expect.poll(() => comment.evaluate(isInView)).toBe(true)
    await phone.rests()
    // Counted after the page has settled, so that a second reload of the list would be noticed.
    expect(requests).toHaveLength(1)
  },
)

test('a pinned safety article opens as an article, a video in the player', async () => {
  const phone = await phoneOf(people.lin)
  await phone.tap('安全教育')
  await phone.tap('交通安全')
  await phone.tap('骑电动车上班，记住这三条')
  await phone.isAt('/pages/common/preview-video-nvue')
  await phone.back()
  await phone.lacks('防疫专题')
  // A dispatched event skips the checks of a real click, so the slide need not be the one in view.
  await phone.top.locator('.van-swipe-item', { hasText: '台风来临前' }).dispatchEvent('click')
  await phone.isAt('/pages/safe-study/detail')
  await phone.sees('发布单位：园区应急办')
})

test('requests that a page can do without, such as marking a post as read, fail without a message', async () => {
  const phone = await phoneOf(people.lin)
  // The refusal must be set up before `open` sends the request, and the count must wait for the
  // page to rest, or 0 would be true too early. The operation is the assertion's message, so a
  // failure names its request.
  const fails = async (operation: string, open: () => Promise<unknown>) => {
    await refuseOnce(operation, '系统繁忙', 50003)
    await open()
    await phone.rests()
    expect(await phone.page.getByText('系统繁忙').count(), operation).toBe(0)
  }
  await phone.tap('圈子')
  await fails('/momentRead/save', () => phone.top.getByText('四十家小店').first().click())
  await fails('/momentTopic/findPageList', () =>
    phone.open('/pages/special-moment/add', { 'channel2-special-moment-add': {} }),
  )
  await fails('/newsRelease/browse', () =>
    phone.open('/pages/zone/video-player/index', { 'channel2_video-player': {} }),
  )
  await fails('/app/checkUpdateLogging', () => phone.open('/pages/user/setting/index'))
  await phone.tap('检查更新')
  await phone.sees('已是最新版，不需要更新')
})

test('an article loads the pictures in reach, not all of them', async () => {
  const phone = await phoneOf(people.lin)
  // A set, so that a picture requested twice counts once.
  const asked = new Set<string>()
  await phone.page.route('**/picture-*', route => {
    asked.add(route.request().url())
    return route.fulfill({ contentType: 'image/svg+xml', body: '<svg xmlns="http://www.w3.org/2000/svg"/>' })
  })
  // Width and height are given so that the pictures can take up room before they load; otherwise
  // many more might count as near the screen.
  const content = Array.from(
    { length: 90 },
    (_, number) => `<p><img src="/picture-${number}" width="800" height="600"></p>`,
  ).join('')
  await phone.page.route('**/newsRelease/findById*', route => route.fulfill({ json: { code: 200, data: { content } } }))
  await phone.open('/pages/special-news/detail', { 'channel2_special-news_detail': { id: '1' } })
  await phone.top.locator('.rich-text img').first().waitFor()
  await phone.rests()
  expect(asked.size).toBeGreaterThan(2)
  // Fewer than half of the 90 pictures may be requested, while the lower bound proves that loading
  // works at all.
  expect(asked.size).toBeLessThan(45)
})
