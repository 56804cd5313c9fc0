import { readFileSync } from 'node:fs'
import { html, raw } from 'hono/html'
import { currentFaults, type Fault } from '../kit/faults'
import { failures, missingOperations } from '../kit/journal'
import { operations } from '../kit/operations'
import { stepGroups, type StepGroup } from '../kit/steps'
import { choices, chosenOption } from '../kit/switches'
import { PASSWORD, people } from '../people'

/** Everything is sent by script: the fields of a form together with its `data-with`. */
const form = (request: string, fixed: object, inside: unknown) =>
  html`<form data-request="${request}" data-with="${JSON.stringify(fixed)}">${inside}</form>`

const SHOWN = 8

function waitingList(group: StepGroup) {
  const rows = group.waiting()
  if (!rows.length) return ''
  const row = ({ id, label, steps }: typeof rows[number]) => html`<li><span>${label}</span>${steps.map(step =>
    form('step', { group: group.title, step: step.name, id }, html`
      ${step.ask ? html`<input name="text" placeholder="${step.ask}" aria-label="${step.ask}">` : ''}
      <button>${step.name}</button>`))}</li>`
  return html`<section class="card" id="${group.title}"><h2>${group.title} <em>${rows.length}</em></h2><ul>
    ${rows.slice(0, SHOWN).map(row)}</ul>
    ${rows.length > SHOWN
      ? html`<details><summary>其余 ${rows.length - SHOWN} 条</summary><ul>${rows.slice(SHOWN).map(row)}</ul></details>`
      : ''}</section>`
}

const switches = () => choices.map(choice => html`<h3>${choice.title}</h3><div class="options">
  ${Object.entries(choice.options).map(([value, label]) => form('switch', { name: choice.name, value },
    html`<button aria-pressed="${value === chosenOption(choice)}">${label}</button>`))}</div>`)

const effects: [label: string, fault: Partial<Fault>][] = [
  ['慢 3 秒', { slow: 3000 }],
  ['拒绝', { code: 50003, msg: '操作失败，请稍后再试' }],
  ['服务器 502', { http: 502 }],
  ['服务器 500', { http: 500 }],
  ['断网', { offline: true }],
]

const faultText = ({ operation: _operation, ...effect }: Fault) =>
  effects.find(([, fault]) => JSON.stringify(fault) === JSON.stringify(effect))?.[0] ?? JSON.stringify(effect)

const faults = () => html`
  <label class="field">操作，留空为全部
    <input id="operation" list="operations" placeholder="POST /visitor/save" autocomplete="off"></label>
  <datalist id="operations">${operations.map(({ method, path }) => html`<option>${method} ${path}</option>`)}</datalist>
  <div class="options">${effects.map(([label, fault]) => form('fault', fault, html`<button>${label}</button>`))}</div>
  <ul>${currentFaults().map(fault => html`<li><span><code>${fault.operation}</code> ${faultText(fault)}</span>
    ${form('fault', { operation: fault.operation }, html`<button>恢复</button>`)}</li>`)}</ul>`

const accounts = () => html`<ul>${Object.values(people).map(person => html`<li><span><b>${person.name}</b>
  ${person.phone}<small>${person.about} · ${person.password ?? PASSWORD}</small></span></li>`)}</ul>`

const missing = () => missingOperations.size
  ? html`<section class="card"><h2>还没有的操作 <em>${missingOperations.size}</em></h2><ul>
    ${[...missingOperations].map(([name, times]) => html`<li><code>${name}</code><small>${times} 次</small></li>`)}
    </ul></section>`
  : ''

const errors = () => failures.length
  ? html`<section class="card bad"><h2>出错的操作 <em>${failures.length}</em></h2>${failures.map(failure =>
    html`<details><summary><code>${failure.operation}</code></summary><pre>${failure.text}</pre></details>`)}</section>`
  : ''

const asset = (name: string) => raw(readFileSync(new URL(name, import.meta.url), 'utf8'))

export function officePage() {
  const groups = stepGroups.map(waitingList).filter(Boolean)
  return html`<!doctype html><html lang="zh-CN"><meta charset="utf-8">
<meta name="viewport" content="width=device-width"><title>园区管理处</title><style>${asset('./office.css')}</style>
<header><div><h1>园区管理处</h1><p>在这里扮演审批人、管理员、商家和门卫。App 里的申请会出现在左边。</p></div>
  ${form('fresh', {}, html`<button class="quiet" data-ask="所有数据回到最初的样子？">重新开始</button>`)}</header>
<main><div>${errors()}${groups.length ? groups : html`<section class="card"><p>现在没有要处理的事。</p></section>`}</div>
  <aside><section class="card"><h2>演示账号</h2>${accounts()}</section>
  <section class="card"><h2>开关</h2>${switches()}</section>
  <section class="card"><h2>故障</h2>${faults()}</section>${missing()}</aside></main>
<p id="told" role="status"></p><script>${asset('./office.js')}</script></html>`
}
