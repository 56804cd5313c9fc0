import { readFileSync } from 'node:fs'
import type { Plugin } from 'vite'

/**
 * Writes the app's name, as the park has set it, into index.html and outdated.html. Also writes into outdated.html whom
 * users can ask for help: the name and the mail address of the app's operator.
 */
export const ownName = (): Plugin => {
  let named = (html: string) => html
  return {
    name: 'own-name',
    apply: 'build',
    configResolved({ env }) {
      const written = (text: string) => text.replace(/[&<"]/g, sign => `&#${sign.charCodeAt(0)};`)
      const name = written(env.VITE_APP_NAME || 'Kestrine+')
      const operator = written(
        [env.VITE_OPERATOR_NAME || '园区运营方', env.VITE_CONTACT_MAIL].filter(Boolean).join(' '),
      )
      named = html => html.replaceAll('Kestrine+', () => name).replace('园区运营方', () => operator)
    },
    transformIndexHtml: html => named(html),
    generateBundle() {
      const source = named(readFileSync('public/outdated.html', 'utf8'))
      this.emitFile({ type: 'asset', fileName: 'outdated.html', source })
    },
  }
}
