/*
 * Registers sample codes for the app's scanner and serves a page that shows them as pictures to
 * scan, save or copy. Registering stores a function rather than a text; the page calls it while
 * rendering, draws the result as a QR code and prints the same text below.
 */
import encodeQR from 'qr'
import { html } from 'hono/html'
import { idOf, sampleCode, webPage } from '../kit'
import { sampleCodes, type SampleCode } from '../kit/codes'
import { site } from '../kit/site'

sampleCode('通行申报', '贴在 3 号楼门口，任何人', () => '222-yungu-1-1-3')
// The time is read whenever the page is rendered, so a reload gives a fresh code. The id is that
// of the first sample order, whose count is 0.
sampleCode('物资领取', '仓库管理员核对后出库', () => `555-${idOf('goods-apply/0')}-${Date.now()}`)
sampleCode('资产标签', '贴在设备上，资产管理员', () => `666-${idOf('fixed-asset/0')}`)
sampleCode('场馆核销', '预约人出示，场馆管理员', () => `999-${idOf('park-order/0')}`)
sampleCode('外部二维码', '不是园区的码，App 会拒绝', () => 'https://example.com')

/**
 * The QR code of a text as a GIF picture. The page has a link to save it, so that the app's scanner can read it from
 * the album.
 */
const pictureOf = (text: string) =>
  `data:image/gif;base64,${Buffer.from(encodeQR(text, 'gif', { scale: 8, border: 3, ecc: 'medium' })).toString('base64')}`

/**
 * Pixelated rendering keeps the edges of the code sharp when the picture is stretched to the card.
 * The ellipsis only hides the end of a long text; copying still takes all of it.
 */
const style = `
body { max-width: 1080px; margin: 0 auto; padding: 36px 20px; font-size: 14px; text-align: left }
h1 { margin: 0; font-size: 24px }
ul { display: grid; grid-template-columns: repeat(auto-fill, minmax(220px, 1fr)); gap: 16px; padding: 0; list-style: none }
li { display: flex; flex-direction: column; gap: 6px; padding: 18px; border-radius: 14px; background: #fff; box-shadow: 0 8px 24px rgba(75, 56, 32, .05) }
img { width: 100%; image-rendering: pixelated }
b { font-size: 16px }
small { flex: 1 }
code { overflow: hidden; color: #8f6a38; white-space: nowrap; text-overflow: ellipsis }
div { display: flex; gap: 8px }
a, button { flex: 1; padding: 7px; border: 0; border-radius: 17px; background: #f7efe3; color: #4b3820; font: inherit; text-align: center; text-decoration: none; cursor: pointer }`

function codeCard({ title, about, text }: SampleCode) {
  // Called once and kept, because a text with the time in it could differ on a second call, and
  // the picture would then not match the text shown or copied.
  const content = text()
  const picture = pictureOf(content)
  return html`<li>
    <img src="${picture}" alt="" /><b>${title}</b><small>${about}</small><code>${content}</code>
    <div><a href="${picture}" download="${title}.gif">保存</a><button>复制</button></div>
  </li>`
}

// One click listener serves the buttons of all cards: it finds the text to copy through the list
// item around the button, so a card needs its code element inside the same item.
site.get('/sandbox/codes', () =>
  webPage(
    '示例二维码',
    html`<h1>示例二维码</h1>
      <p>点首页右上角的扫一扫，对准这里的码；没有相机时，保存图片后从相册选择，或复制内容后输入。</p>
      <ul>
        ${sampleCodes.map(codeCard)}
      </ul>
      <script>
        // Copy by way of the selection: a phone that opens this page over the local network has no clipboard service.
        addEventListener('click', ({ target }) => {
          if (target.localName !== 'button') return
          getSelection().selectAllChildren(target.closest('li').querySelector('code'))
          document.execCommand('copy')
          target.textContent = '已复制'
          setTimeout(() => {
            target.textContent = '复制'
          }, 1200)
        })
      </script>`,
    style,
  ),
)
