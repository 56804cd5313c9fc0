import { html, raw } from 'hono/html'

/**
 * Answers with a whole web page that is not part of the app, such as another company's website, or an invitation that a
 * visitor opens without the app.
 */
export const webPage = (title: string, content: unknown, style = '') =>
  new Response(
    String(
      html`<!doctype html>
        <html lang="zh-CN">
          <meta charset="utf-8" /><meta name="viewport" content="width=device-width" /><title>${title}</title
          ><link rel="icon" href="/static/logo.png" />
          <style>
            ${raw(`body { margin: 0; padding: 48px 24px; color: #4b3820; font: 15px/1.7 "PingFang SC", "Noto Sans CJK SC", sans-serif;
text-align: center; background: #fafafa linear-gradient(#f8ebd6, #fafafa 240px) no-repeat }
p, small { color: rgba(0, 0, 0, .5) }
${style}`)}</style
          >${content}
        </html>`,
    ),
    { headers: { 'content-type': 'text/html; charset=utf-8' } },
  )

/**
 * A `webPage` that shows an article. `content` is its HTML with the pictures; `head` is what stands above it, such as
 * the title.
 */
export const articlePage = (title: string, content: string | null, head: unknown = '') =>
  webPage(
    title,
    html`${head}
      <article>${raw(content ?? '')}</article>`,
    'article { text-align: left } article p { color: inherit } article span { background: none !important } img { max-width: 100%; border-radius: 8px }',
  )
