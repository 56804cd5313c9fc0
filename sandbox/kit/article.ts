import { html } from 'hono/html'
import { picturePath } from './pictures'

/** The HTML of a published text: a paragraph for each text, a picture for each `[subject]`. */
export const article = (...parts: (string | [subject: string])[]) =>
  parts
    .map(part =>
      typeof part === 'string'
        ? html`<p>${part}</p>`
        : html`<p><img src="/files/${picturePath(part[0], 'banner')}" alt="" /></p>`,
    )
    .join('')
