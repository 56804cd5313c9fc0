import { html } from 'hono/html'

/** Everything is sent by script: the fields of a form together with its `data-with`. */
export const form = (request: string, fixed: object, inside: unknown) =>
  html`<form data-request="${request}" data-with="${JSON.stringify(fixed)}">${inside}</form>`

/** With `isChosen`, the button is one of several options, of which only one can be chosen. */
export const button = (label: string, isChosen?: boolean) =>
  isChosen === undefined
    ? html`<button>${label}</button>`
    : html`<button aria-pressed="${String(isChosen)}">${label}</button>`

export const options = (title: string, buttons: unknown[]) =>
  html`<h3>${title}</h3>
    <div class="options">${buttons}</div>`
