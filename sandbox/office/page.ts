/*
 * Renders the office page, where one person plays everybody who answers the app's users.
 * `officePage` reads the present records, failures and switches anew at each call and puts them
 * into cards. `office.js` fetches the page again every two seconds and replaces `<main>` if its
 * markup has changed, so whatever should stay current belongs inside `<main>`. The script finds
 * its elements by ids and `data-` attributes, which therefore have to stay the same in both files.
 */
import { readFileSync } from 'node:fs'
import { formatDistanceToNowStrict } from 'date-fns'
import { zhCN } from 'date-fns/locale'
import { html, raw } from 'hono/html'
import encodeQR from 'qr'
import { brokenFiles, failures, missingOperations } from '../kit/journal'
import { madeAt } from '../kit/ids'
import { stepGroups, type StepGroup } from '../kit/steps'
import { choices, chosenOption } from '../kit/switches'
import { commonPassword, people } from '../people'
import { faultCard } from './faults'
import { button, form, options } from './parts'
import { phoneCard } from './phone'

type Waiting = ReturnType<StepGroup['waiting']>

/**
 * With six records, a card shows four and folds the other two under 还有 2 条.
 */
const shownRows = 4

/**
 * The time comes from the id itself. An id from which `madeAt` reads no time gives an empty text.
 */
function ago(id: string) {
  const time = madeAt(id)
  if (!time) return ''
  // Without this case the text would count seconds and differ at each fetch, so that `office.js`
  // would replace `<main>` every time.
  return Date.now() - time.getTime() < 60_000
    ? '刚刚'
    : formatDistanceToNowStrict(time, { locale: zhCN, addSuffix: true })
}

/**
 * The title does more than label the card: `office.js` searches it, and recognises by it which
 * cards were unfolded before a refresh. The forms send it back along with the step's name and the
 * record's id.
 */
function waitingCard({ title }: StepGroup, rows: Waiting) {
  const row = ({ id, label, steps }: Waiting[number]) =>
    html`<li>
      <span>${label}<small>${ago(id)}</small></span> ${steps.map(step =>
        form(
          'step',
          { group: title, step: step.name, id },
          html` ${step.ask ? html`<input name="text" placeholder="${step.ask}" aria-label="${step.ask}" />` : ''}
          ${button(step.name)}`,
        ),
      )}
    </li>`
  const more = rows.slice(shownRows)
  return html`<section class="card" data-group="${title}">
    <h2>${title} <em>${rows.length}</em></h2>
    <ul>
      ${rows.slice(0, shownRows).map(row)}
    </ul>
    ${
      more.length
        ? html`<details>
            <summary>还有 ${more.length} 条</summary>
            <ul>
              ${more.map(row)}
            </ul>
          </details>`
        : ''
    }
  </section>`
}

/**
 * The cards with records that wait for a decision. With `areTools`, the cards with tools, for instance to change
 * prices. The card with the newest record comes first; cards that hold only sample records come last.
 */
function waitingCards(areTools: boolean) {
  // Compares ids as strings, which relies on later ids sorting after earlier ones. Ids without a
  // time are skipped, so a card with only such ids yields `''` and sorts last.
  const newest = (rows: Waiting) => rows.reduce((latest, { id }) => (madeAt(id) && id > latest ? id : latest), '')
  return stepGroups
    .filter(group => group.isTool === areTools)
    .map(group => ({ group, rows: group.waiting() }))
    .filter(({ rows }) => rows.length)
    .sort((a, b) => newest(b.rows).localeCompare(newest(a.rows)))
    .map(({ group, rows }) => waitingCard(group, rows))
}

/**
 * Shows a password beside an account only if it has its own; the note below gives the one for the
 * rest.
 */
const accounts = () =>
  html`<section class="card">
    <h2>演示账号</h2>
    <ul>
      ${Object.values(people).map(
        ({ name, phone, about, password }) =>
          html`<li>
            <span><b>${name}</b> ${phone} <small>${about}${password ? `，密码 ${password}` : ''}</small></span>
          </li>`,
      )}
    </ul>
    <p class="note">密码 ${commonPassword}，短信验证码 1234</p>
  </section>`

/**
 * `Object.entries` yields the values as strings, so `chosenOption` has to return a string for the
 * strict comparison to mark a button.
 */
const switches = () =>
  html`<section class="card">
    <h2>开关</h2>
    ${choices.map(choice =>
      options(
        choice.title,
        Object.entries(choice.options).map(([value, label]) =>
          form('switch', { name: choice.name, value }, button(label, value === chosenOption(choice))),
        ),
      ),
    )}
  </section>`

const missing = () =>
  missingOperations.size
    ? html`<section class="card">
        <h2>未知的操作 <em>${missingOperations.size}</em></h2>
        <ul>
          ${[...missingOperations].map(([name, times]) => html`<li><code>${name}</code><small>${times} 次</small></li>`)}
        </ul>
      </section>`
    : ''

/**
 * These `<details>` lie outside any `data-group`, so `office.js` recognises an unfolded one by its
 * whole text.
 */
const errors = (title: string, all: typeof failures) =>
  all.length
    ? html`<section class="card bad">
        <h2>${title} <em>${all.length}</em></h2>
        ${all.map(
          failure =>
            html`<details>
              <summary><code>${failure.operation}</code></summary>
              <pre>${failure.text}</pre>
            </details>`,
        )}
      </section>`
    : ''

const invitation = () => {
  // Only `npm start -- --phones` sets this address, since other devices have no access otherwise.
  const address = process.env.PHONE_ADDRESS
  // `raw` keeps `html` from escaping the SVG markup, which would otherwise appear as text.
  return address
    ? html`<section class="card scan">
        ${raw(encodeQR(address, 'svg', { border: 1 }))}
        <p><b>用手机打开</b>连接同一网络，扫码或输入 <a href="${address}">${address.replace('http://', '')}</a></p>
      </section>`
    : html`<section class="card">
        <p><b>用手机打开</b>　先用 <code>npm start -- --phones</code> 启动，允许同一网络的设备访问</p>
      </section>`
}

/**
 * Reads the file at each rendering, so edits show on the next load without a restart. The path is
 * relative to this module, not to the working directory. Escaping would garble quotes and `>` in
 * styles and script, hence `raw`.
 */
const asset = (name: string) => raw(readFileSync(new URL(name, import.meta.url), 'utf8'))

export function officePage() {
  const waiting = waitingCards(false)
  // Renames `file` to `operation`, so that `errors` can show broken files like failed operations.
  const broken = brokenFiles.map(({ file, text }) => ({ operation: file, text }))
  // The script comes last because it calls `dress()` at once, which needs the elements above it.
  return html`<!doctype html>
    <html lang="zh-CN">
      <meta charset="utf-8" />
      <meta name="viewport" content="width=device-width, initial-scale=1" /><title>园区管理处</title>
      <link rel="icon" href="/static/logo.png" /><style>
        ${asset('./office.css')}
      </style>
      <header>
        <div>
          <h1>园区管理处</h1>
          <p>在这里扮演审批人、管理员、商家和门卫</p>
        </div>
        <nav>
          <a class="button" href="/" target="app">打开 App</a
          ><a class="button quiet" href="/sandbox/codes">示例二维码</a>
          ${form('fresh', {}, html`<button data-ask="所有数据回到最初的样子？">重新开始</button>`)}
        </nav>
      </header>
      <menu><button data-view="waiting">待办</button><button data-view="tools">工具</button></menu>
      <main>
        <div>
          <input id="find" type="search" placeholder="查找待办，例如“维修”" aria-label="查找待办" />
          ${errors('没有加载的文件', broken)}${errors('出错的操作', failures)}${waiting}
          <section class="card empty"><p>这里没有待办</p></section>
        </div>
        <aside>
          ${invitation()}${accounts()}${waitingCards(true)}${switches()}${faultCard()}${phoneCard()}${missing()}
        </aside>
      </main>
      <p id="told" role="status"></p>
      <script>
        ${asset('./office.js')}
      </script>
    </html>`
}
