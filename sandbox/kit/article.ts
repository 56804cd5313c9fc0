import { html } from 'hono/html'
import { picturePath } from './pictures'

/** Web editors write such fixed colours into every text, so the sample texts have them, too. */
const typed = 'color: rgb(51, 51, 51); background-color: rgb(255, 255, 255);'

/** The HTML of a published text: a paragraph for each text, a picture for each `[subject]`. */
export const article = (...parts: (string | [subject: string])[]) =>
  parts
    .map(part =>
      typeof part === 'string'
        ? html`<p><span style="${typed}">${part}</span></p>`
        : html`<p><img src="/files/${picturePath(part[0], 'banner')}" alt="" /></p>`,
    )
    .join('')
