/*
 * Plays several users of the moments and the park circle, who publish, comment, report, block and
 * delete. What a user publishes shows to others only after `approve` has passed it in the office,
 * so the tests approve between the writer's steps and the reader's. `sentBy` runs an action and
 * returns the body of the request it causes, which shows whom a comment or report is addressed to.
 * Faults set through `office` make the backend refuse, to check that the page keeps the input and
 * that a second try works.
 */
import { readFileSync } from 'node:fs'
import { expect, test } from 'vitest'
import { office, people, phoneOf, useApp, type Phone } from './app'
import { chooseFiles, photo, sentBy } from './steps'

useApp()

const film = { name: 'run.webm', mimeType: 'video/webm', buffer: readFileSync('sandbox/kit/film.webm') }

const article = (phone: Phone, text: string) => phone.top.getByRole('article').filter({ hasText: text }).first()
const button = (phone: Phone, text: string, name: string) =>
  article(phone, text).getByRole('button', { name, exact: true })
const approve = (group: string) => office('step', { group, step: '通过' })

/**
 * Writes into the field that is open now, so the caller decides beforehand whom the comment
 * answers. It returns the sent body, and it approves the comment only after the field has closed.
 */
async function comment(phone: Phone, text: string) {
  await phone.top.locator('textarea').fill(text)
  const body = await sentBy(phone, '/momentComment/save', () => phone.tap('发送'))
  await phone.top.locator('textarea').waitFor({ state: 'hidden' })
  await approve('动态评论审核')
  return body
}

/**
 * Opens the topic through the link in a moment, so that a moment written from there gets the
 * topic's name.
 */
async function atTopic(person: { phone: string }) {
  const phone = await phoneOf(person)
  await phone.tap('圈子')
  await button(phone, '四十家小店', '#水岸市集').click()
  await phone.isAt('/pages/special-moment/topic')
  await phone.sees('浏览')
  return phone
}

test('pictures and a video are published once all is stored, and show to others after the review', async () => {
  const lin = await atTopic(people.lin)
  const publish = async () => {
    await lin.top.getByRole('button', { name: '发布', exact: true }).click()
    await lin.tap('确认')
  }
  await lin.tap('去参与')
  await lin.isAt('/pages/special-moment/add')
  await lin.type('发表你的想法', '淘到两只陶杯')
  await chooseFiles(lin, [photo, photo], '添加', '照片')
  await lin.sees('2/9')
  // With `times: 1`, only the first attempt is refused. The second call of `publish` enters
  // nothing again, so the text and both pictures must have survived.
  await office('fault', { operation: '/moment/save', code: 300, msg: '发布太频繁', times: 1 })
  await publish()
  await lin.sees('发布太频繁')
  const album = await sentBy(lin, '/moment/save', publish)
  expect(album).toMatchObject({ contentType: 2, topicName: '#水岸市集' })
  // The media travel as JSON text inside the body and have to be parsed before they can be
  // counted.
  expect(JSON.parse(album.medias)).toHaveLength(2)
  await lin.tap('确定')
  await approve('动态审核')

  await lin.tap('去参与')
  await lin.type('发表你的想法', '乐队的第一首')
  await chooseFiles(lin, [film], '添加', '视频')
  await lin.sees('1/1')
  // This time the upload fails before the moment is saved. The input must stay here too, so that
  // publishing again sends the video.
  await office('fault', { operation: '/file/uploadFile', code: 300, times: 1 })
  await publish()
  await lin.sees('上传失败，请稍后重试')
  expect(await sentBy(lin, '/moment/save', publish)).toMatchObject({ contentType: 3 })
  await lin.sees('您发布的信息经审核后将公开展示')

  const chen = await atTopic(people.chen)
  await chen.sees('淘到两只陶杯')
  // The first moment is already on the screen, so the list has loaded and a count of 0 means that
  // the video still awaits its review.
  await expect.poll(() => article(chen, '乐队的第一首').count()).toBe(0)
  await approve('动态审核')
  await chen.pullDown()
  await button(chen, '乐队的第一首', '播放视频').waitFor()

  await chen.tap('淘到两只陶杯')
  await chen.isAt('/pages/special-moment/detail')
  await chen.tap('点赞')
  await chen.sees('点赞 1')
  await chen.tap('文明交流，友善发言')
  await comment(chen, '哪个摊位？')
  await chen.pullDown()
  await chen.sees('哪个摊位？')

  await chen.tap('更多')
  await chen.tap('举报')
  await chen.isAt('/pages/special-moment/report')
  await chen.tap('其他')
  await chen.tap('提交')
  await chen.sees('请输入举报原因')
  await chen.type('请输入举报原因', '像是广告')
  await chen.tap('提交')
  // The report goes out only when the dialog is confirmed, so the recording wraps that tap and not
  // the one on 提交.
  const report = await sentBy(chen, '/momentReport/save', () => chen.tap('确定'))
  expect(report).toMatchObject({ recordType: 1, toUserId: people.lin.id, content: '像是广告' })
  await chen.sees('举报成功')
  await chen.isAt('/pages/special-moment/detail')
})

test('a comment answers whom the field names; a failure keeps the page, a deleted thread leaves it', async () => {
  const phone = await phoneOf(people.chen)
  await phone.tap('圈子')
  await phone.top.getByText('四十家小店').first().click()
  await phone.isAt('/pages/special-moment/detail')
  await button(phone, '可以带狗去吗', '评论').click()
  // For an answer to the thread's first comment, both ids are the same: the thread and the comment
  // answered are one.
  const toComment = await comment(phone, '补充：是小型犬')
  const threadId = toComment.commentId
  expect(threadId).not.toBe('')
  expect(toComment).toMatchObject({ toCommentId: threadId, toUserId: people.chen.id })

  // Opens the field for an answer to this comment and leaves it again. The comment written next
  // from the menu must address the moment itself, with both ids empty, and not the person chosen
  // before.
  await button(phone, '可以带狗去吗', '评论').click()
  await phone.back()
  await phone.tap('更多')
  await phone.top.locator('.van-action-sheet').getByText('评论').click()
  expect(await comment(phone, '期待')).toMatchObject({ commentId: '', toCommentId: '', toUserName: '云谷新城' })

  await article(phone, '可以带狗去吗').getByText('条回复').click()
  await phone.isAt('/pages/special-moment/comment')
  await button(phone, '柯基', '评论').click()
  const toReply = await comment(phone, '到时候见')
  // An answer to a reply stays in the thread through `commentId`, while `toCommentId` points to
  // the reply.
  expect(toReply).toMatchObject({ commentId: threadId, toUserId: people.lin.id })
  expect(toReply.toCommentId).not.toBe(threadId)
  // The field of the page itself answers the thread, even though a reply was answered just before.
  await phone.tap('一句暖心话，美好送给TA')
  expect(await comment(phone, '谢谢各位')).toMatchObject({ commentId: threadId, toCommentId: threadId })

  // Without `times`, the fault lasts until a call without a code removes it. The page must keep
  // its content meanwhile, since the test goes on with the comment it shows.
  await office('fault', { operation: '/momentComment/findById', code: 300 })
  await phone.pullDown()
  await phone.sees('初始化信息失败')
  await office('fault', { operation: '/momentComment/findById' })
  await article(phone, '可以带狗去吗').locator('p').click()
  await phone.tap('删除')
  await phone.tap('确定')
  await phone.isAt('/pages/special-moment/detail')
  await article(phone, '可以带狗去吗').waitFor({ state: 'detached' })

  // Unlike the code 300 above, which kept the page, this answer makes the app report that the
  // moment is gone and return home.
  await office('fault', { operation: '/moment/findById', code: 200 })
  await phone.pullDown()
  await phone.sees('圈子不见了')
  await phone.isAt('/pages/tabBars/home')
  await office('fault', { operation: '/moment/findById' })
})

test('a moment deleted on its own page leaves the list; a failed deletion keeps it', async () => {
  const phone = await phoneOf(people.lin)
  // Looks for 删除 only within the menu, as the same word may stand elsewhere on the page.
  const remove = async () => {
    await phone.tap('更多')
    await phone.top.locator('.van-action-sheet').getByText('删除').click()
    await phone.tap('确定')
  }
  await phone.tap('圈子')
  await phone.top.getByText('桂花开了').first().click()
  await phone.sees('点赞 132')
  await office('fault', { operation: '/moment/deleteById', code: 300, times: 1 })
  // The refused deletion must leave the page open, because the second call starts from its menu
  // again.
  await remove()
  await phone.sees('删除失败')
  await remove()
  await phone.isAt('/pages/tabBars/home')
  await article(phone, '桂花开了').waitFor({ state: 'detached' })
})

test('the park circle: publish, comment by the rights of each, report and block the post that was meant', async () => {
  const phone = await phoneOf(people.lin)
  await phone.tap('服务')
  await phone.tap('发现')
  await phone.isAt('/pages/tabBars/discover')
  await phone.top.getByText('园圈', { exact: true }).click()
  await phone.tap('发布园圈')
  await phone.isAt('/pages/discover/moment/publish')
  await phone.type('发表你的想法', '今天的晚霞')
  const post = await sentBy(phone, '/circle/publish', () => phone.tap('发布'))
  expect(post).toMatchObject({ audioType: 1, circleAudio: '[]' })
  await approve('园圈审核')
  await phone.tap('确定')
  await phone.isAt('/pages/tabBars/discover')
  await button(phone, '今天的晚霞', '更多').click()
  await phone.tap('删除')
  await phone.tap('再见')
  await article(phone, '今天的晚霞').waitFor({ state: 'detached' })

  // Reads the buttons behind a comment without swiping it. `allInnerTexts` does not wait, so the
  // comments must be on the screen before this is called.
  const offered = (text: string) =>
    phone.top.locator('.van-swipe-cell', { hasText: text }).locator('button').allInnerTexts()
  await button(phone, '饺子窗口', '评论').click()
  await phone.isAt('/pages/discover/moment/comment')
  await phone.sees('全部评论：(3)')
  expect([await offered('几点去'), await offered('十一点四十')]).toEqual([['删除', '回复'], ['删除']])
  await article(phone, '几点去').scrollIntoViewIfNeeded()
  // Starts the swipe 30 pixels below the top edge of the comment, inside its row.
  await phone.swipeLeft((await article(phone, '几点去').boundingBox())!.y + 30)
  await phone.top.locator('.van-swipe-cell', { hasText: '几点去' }).getByText('删除').tap()
  await phone.tap('确定')
  await phone.sees('全部评论：(2)')
  await phone.back()
  await button(phone, '彩虹', '评论').click()
  await phone.tap('原图发我一份，做桌面。')
  await phone.sees('不能回复自己')
  // Under this post, the user can only answer the comment of another and only delete their own.
  // Under the post before, a comment offered both.
  expect([await offered('半条'), await offered('做桌面')]).toEqual([['回复'], ['删除']])
  await phone.tap('我在 1 号楼只看到半条。')
  // The placeholder names the writer and the person answered, so finding the field by it proves
  // that the tap chose the right comment.
  await phone.type('林可回复江一帆：', '半条也好看')
  expect(await sentBy(phone, '/circle/comment', () => phone.tap('发送'))).toMatchObject({ userId: people.jiang.id })
  await phone.sees('全部评论：(4)')
  await phone.back()
  // The label of the button is the number of comments. It must match the new total of the comment
  // page without a reload of the list.
  await expect.poll(() => button(phone, '彩虹', '评论').innerText()).toBe('4')

  await button(phone, '彩虹', '更多').click()
  await phone.tap('举报')
  await phone.isAt('/pages/discover/moment/report')
  await phone.tap('不实信息')
  await phone.tap('提交')
  await phone.tap('确定')
  await phone.sees('举报成功')
  // The post is still there after the report. Blocking then removes it, and the other post has to
  // stay.
  await button(phone, '彩虹', '更多').click()
  await phone.tap('屏蔽')
  await phone.tap('确定')
  await article(phone, '彩虹').waitFor({ state: 'detached' })
  await phone.sees('饺子窗口')
})
