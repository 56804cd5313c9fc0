import { html } from 'hono/html'

/** A form whose fields office.js posts to `/sandbox/${request}`, together with those in `fixed`. */
export const form = (request: string, fixed: object, inside: unknown) =>
  html`<form data-request="${request}" data-with="${JSON.stringify(fixed)}">${inside}</form>`

/** `isChosen` is for a button that is one of several options: true for the option that is chosen now. */
export const button = (label: string, isChosen?: boolean) =>
  isChosen === undefined
    ? html`<button>${label}</button>`
    : html`<button aria-pressed="${String(isChosen)}">${label}</button>`

export const options = (title: string, buttons: unknown[]) =>
  html`<h3>${title}</h3>
    <div class="options">${buttons}</div>`
