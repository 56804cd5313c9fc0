/*
 * Renders the card for simulated faults. Its forms send the request `fault`, and `office.js` adds
 * the operation from the text field, or `*` if the field is empty.
 */
import { html } from 'hono/html'
import { currentFaults, type Fault } from '../kit/faults'
import { operations } from '../kit/operations'
import { button, form } from './parts'

/**
 * These lack an `operation`, so that `office.js` fills it in on submitting.
 */
const effects: [label: string, fault: Partial<Fault>][] = [
  ['慢 3 秒', { slow: 3000 }],
  ['拒绝', { code: 50003, msg: '操作失败，请稍后再试' }],
  ['登录过期', { code: 401, msg: '登录过期，请重新登录' }],
  ['服务器 502', { http: 502 }],
  ['服务器 500', { http: 500 }],
  ['字段为空', { blank: true }],
  ['数字为文本', { text: true }],
  ['断网', { offline: true }],
]

/**
 * Compares as JSON, so the order of the fields counts: `code` has to come before `msg`. `{
 * operation: '*', slow: 3000 }` gives 慢 3 秒; an unlisted effect appears as its JSON.
 */
const describe = ({ operation: _operation, ...effect }: Fault) =>
  effects.find(([, fault]) => JSON.stringify(fault) === JSON.stringify(effect))?.[0] ?? JSON.stringify(effect)

/**
 * The button 恢复 sends the operation without any effect.
 */
const current = () =>
  currentFaults().map(
    fault =>
      html`<li>
        <span
          >${fault.operation === '*' ? '全部操作' : html`<code>${fault.operation}</code>`}<small
            >${describe(fault)}</small
          ></span
        >
        ${form('fault', { operation: fault.operation }, button('恢复'))}
      </li>`,
  )

/** The card of the office page that lists the present faults and sets new ones, for one operation or for all. */
export const faultCard = () =>
  html`<section class="card ${currentFaults().length ? 'bad' : ''}">
    <h2>故障</h2>
    <ul>
      ${current()}
    </ul>
    <input
      id="operation"
      list="operations"
      placeholder="全部操作，或例如 POST /visitor/save"
      aria-label="操作"
      autocomplete="off"
    />
    <datalist id="operations">
      ${operations.map(({ method, path }) => html`<option>${method} ${path}</option>`)}
    </datalist>
    <div class="options">${effects.map(([label, fault]) => form('fault', fault, button(label)))}</div>
  </section>`
