import { html } from 'hono/html'
import { picturePath } from './pictures'

/**
 * Rich-text editors write such fixed colours into every text. The sample texts have them, too, to show whether texts
 * stay readable on a dark theme.
 */
const typed = 'color: rgb(51, 51, 51); background-color: rgb(255, 255, 255);'

/** The HTML of an article: a paragraph for each string, a picture for each `[subject]`. */
export const article = (...parts: (string | [subject: string])[]) =>
  parts
    .map(part =>
      typeof part === 'string'
        ? html`<p><span style="${typed}">${part}</span></p>`
        : html`<p><img src="/files/${picturePath(part[0], 'banner')}" alt="" /></p>`,
    )
    .join('')
