/*
 * Serves two small web pages, one with parking fees and one with a canteen menu, to a visitor
 * identified by a phone number. Each route works out the value it expects from the phone and the
 * customer number and compares it with the one in the link. A mismatch ends in the shared refusal
 * page; a match passes the rows and a button to one page builder.
 */
import { createCipheriv, createHash } from 'node:crypto'
import { html } from 'hono/html'
import { maskPhone } from '@/common/checks'
import { picturePath, webPage } from '../kit'
import { persons } from '../kit/session'
import { site } from '../kit/site'

/**
 * Stand-ins for the websites of the companies that run the car parks and the canteen. They know their visitor only by
 * what the app puts into the link.
 */

const customerNumber = process.env.VITE_CUSTOMER_NUMBER ?? '100000'
const parkingLinkKey = process.env.VITE_PARKING_LINK_KEY ?? 'local0parking0link0key'

/**
 * DES-EDE3 without a chaining mode takes no IV, hence the null, and needs a key of exactly 24
 * bytes. A shorter key is filled up with zero bytes; a longer one would make createCipheriv throw.
 * Equal input gives an equal token, which the lookup by token depends on.
 */
function tokenOf(phone: string) {
  const cipher = createCipheriv('des-ede3', Buffer.from(parkingLinkKey.padEnd(24, '\0')), null)
  return Buffer.concat([cipher.update(customerNumber + phone), cipher.final()]).toString('base64')
}

/**
 * Here the phone comes before the customer number, the reverse of tokenOf. Whoever builds the link
 * must keep the same order.
 */
const checkValueOf = (phone: string) =>
  createHash('md5')
    .update(phone + customerNumber)
    .digest('hex')

const style = `body { padding: 16px } img { width: 100%; border-radius: 14px } h2 { margin: 12px 0 0 } p { margin: 0 0 16px }
section { padding: 4px 16px; border-radius: 14px; background: #fff } div { display: flex; justify-content: space-between; padding: 10px 0 }
button { width: 100%; margin-top: 20px; padding: 12px; border: 0; border-radius: 24px; background: #cda777; font: inherit }`

const refused = () =>
  webPage(
    '身份校验失败',
    html`<h2>身份校验失败</h2>
      <p>请回到应用重新打开。</p>`,
  )

/**
 * The message sits in a data attribute, so its text never has to be quoted inside the script. It
 * goes to window.mobileApp where that exists, otherwise to the parent frame.
 */
function front(title: string, subject: string, phone: string, rows: Record<string, string>, [button, msg]: string[]) {
  return webPage(
    title,
    html`<img src="/files/${picturePath(subject, 'banner')}" alt="" />
      <h2>${title}</h2>
      <p>已登录 ${maskPhone(phone)}</p>
      <section>${Object.entries(rows).map(([name, value]) => html`<div>${name}<b>${value}</b></div>`)}</section>
      <button data-msg="${msg}" onclick="(window.mobileApp ?? parent).postMessage({ msg: this.dataset.msg }, '*')">
        ${button}
      </button>`,
    style,
  )
}

site.get('/sandbox/site/parking/wxsp/app_index.action', ({ req }) => {
  // The token is not decrypted: it is computed for one person after another until one matches. A
  // link without a token matches nobody.
  const driver = persons.rows.find(({ phone }) => tokenOf(phone) === req.query('token'))
  if (!driver || req.query('cust') !== customerNumber) return refused()
  const fees = { '30 分钟以内': '免费', 首小时: '5 元', 之后每小时: '2 元', 全天最高: '25 元' }
  return front('园区停车', 'automobile p-button', driver.phone, fees, ['查询待缴费用', '暂无待缴的停车费'])
})

site.get('/sandbox/site/canteen/wcsp/mob_passSmart.action', ({ req }) => {
  const { userName = '', pasDes } = req.query()
  if (pasDes !== checkValueOf(userName)) return refused()
  const dishes = { 豉汁排骨饭: '18 元', 番茄牛腩面: '20 元', 清蒸鲈鱼套餐: '26 元', 时蔬沙拉: '15 元' }
  return front('今日菜单', 'steaming-bowl bento-box', userName, dishes, ['查询餐卡余额', '餐卡余额 126.50 元'])
})
