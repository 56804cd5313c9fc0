/*
 * Turns SVG drawings into the picture files of the app by opening them in a browser and taking
 * screenshots. Drawings from files and drawings computed by modules are first brought to one form:
 * a target path, the SVG text and an address to open. `render` then handles them one after another
 * in a single shared page. Copies come last, because they are made from finished pictures.
 */
import { copyFileSync, mkdirSync, readdirSync, readFileSync, writeFileSync } from 'node:fs'
import { dirname, resolve } from 'node:path'
import { chromium, type Page } from 'playwright-core'
import { badges } from '../art/badges'
import { copies, iconPictures, iconSvg } from '../art/icons'
import { samples } from '../art/samples'
import { views } from '../art/views'
import type { Drawing } from '../src/components/app-icon/shapes'
import { needBrowser } from './lib/need.mjs'

/**
 * `npm run art [part of a path]` draws the pictures in `public/static` anew, or only those with this part in their
 * path. A drawing `NAME.png.svg` in `art/pictures` becomes `NAME.png`.
 */
const wanted = process.argv[2] ?? ''
const target = 'public/static'
const sources = 'art/pictures'

const menu = new Map<string, Drawing>()
for (const file of readdirSync('art/menu')) {
  const { default: drawings } = (await import(`../art/menu/${file}`)) as { default: Record<string, Drawing> }
  for (const [name, drawing] of Object.entries(drawings)) {
    if (menu.has(name)) throw new Error(`art/menu/${file}: there is a menu icon "${name}" already`)
    menu.set(name, drawing)
  }
}

/**
 * `a/b.png.svg` yields the path `a/b.png`, whereas `b.svg` has no inner extension, keeps its name
 * and stays an SVG.
 */
const drawn = readdirSync(sources, { recursive: true, encoding: 'utf8' })
  .filter(file => file.endsWith('.svg'))
  .map(file => ({
    path: file.replace(/(\.\w+)\.svg$/, '$1'),
    svg: readFileSync(`${sources}/${file}`, 'utf8'),
    address: `file://${resolve(sources, file)}`,
  }))
const icons = [
  ...Object.entries(iconPictures),
  ...[...menu].map(([name, icon]) => [`menu/${name}.png`, { icon, size: 48 }] as const),
].map(([path, picture]) => [path, iconSvg(picture)] as const)
const computed = [...icons, ...Object.entries({ ...views, ...badges, ...samples })].map(([path, svg]) => ({
  path,
  svg,
  address: `data:image/svg+xml,${encodeURIComponent(svg)}`,
}))

async function render(page: Page, { path, svg, address }: (typeof drawn)[number]) {
  const file = `${target}/${path}`
  mkdirSync(dirname(file), { recursive: true })
  // Removes line breaks with the indentation after them, so a line break must not be the only
  // space between two attributes.
  if (path.endsWith('.svg')) return writeFileSync(file, svg.replace(/\n\s*/g, ''))
  // Takes the first match in the text, so the root element needs both sizes as whole numbers,
  // ahead of attributes such as `stroke-width`.
  const [width, height] = ['width', 'height'].map(side => Number(svg.match(`${side}="(\\d+)"`)?.[1]))
  await page.setViewportSize({ width, height })
  await page.goto(address)
  await page.screenshot(
    /\.jpe?g$/.test(path)
      ? { path: file, type: 'jpeg', quality: 82 }
      : { path: file, type: 'png', omitBackground: true },
  )
}

const browser = await chromium.launch({ executablePath: needBrowser() })
/**
 * Pictures get three pixels per unit: a drawing 48 wide becomes 144 pixels wide.
 */
const page = await browser.newPage({ deviceScaleFactor: 3 })
for (const picture of [...drawn, ...computed]) {
  if (picture.path.includes(wanted)) await render(page, picture)
}
await browser.close()

for (const [copy, original] of Object.entries(copies)) {
  // The filter looks at the original's path, so a copy is renewed together with its original.
  if (!original.includes(wanted)) continue
  mkdirSync(dirname(`${target}/${copy}`), { recursive: true })
  copyFileSync(`${target}/${original}`, `${target}/${copy}`)
}
