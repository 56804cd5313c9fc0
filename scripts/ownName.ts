import { readFileSync } from 'node:fs'
import type { Plugin } from 'vite'

/** The app's name on the pages that stand without its code: in a tab that still loads, and where a link is shown. */
export const ownName = (): Plugin => {
  let named = (html: string) => html
  return {
    name: 'own-name',
    apply: 'build',
    configResolved({ env }) {
      const name = String(env.VITE_APP_NAME || 'Kestrine+').replace(/[&<"]/g, sign => `&#${sign.charCodeAt(0)};`)
      named = html => html.replaceAll('Kestrine+', () => name)
    },
    transformIndexHtml: html => named(html),
    generateBundle() {
      const source = named(readFileSync('public/outdated.html', 'utf8'))
      this.emitFile({ type: 'asset', fileName: 'outdated.html', source })
    },
  }
}
