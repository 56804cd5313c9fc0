/*
 * Simulates label printers in the browser by building each label as SVG. `startJob` sets the size
 * and resets what the previous job left, the drawing calls append fragments, and `commitJob` joins
 * them into a picture on the roll. Fragments appear in the order of the calls, later ones on top.
 * The job's state is shared by the whole module, so jobs must run one after the other.
 */
import encodeQR from 'qr'
import { shallowReactive } from 'vue'
import { ask } from './asking'
import type { PrinterModule, PrinterReply } from './printerModule'

/**
 * The names of two printers that the browser simulates: it draws their labels, and shows them as they would come out.
 */
const names = ['B50W-0612', 'B50W-0718']
let openName = ''
let size = { width: 0, height: 0 }
let items: string[] = []
let alignment = { horizontal: 0, vertical: 0 }
const roll = shallowReactive<string[]>([])

const done = (data: unknown = true): Promise<PrinterReply> => Promise.resolve({ code: 0, data })
const refused = (): Promise<PrinterReply> => Promise.resolve({ code: 1 })
/**
 * Texts go into SVG markup, where a bare `<` or `&` would break the picture: `<` becomes `&#60;`.
 */
const escaped = (text: unknown) => String(text).replace(/[&<>"]/g, character => `&#${character.charCodeAt(0)};`)
const add = (item: string) => {
  items.push(item)
  return done()
}

interface TextItem {
  text: string
  x: number
  y: number
  width: number
  height: number
  fontHeight: number
}
type Numbers = Record<string, number>

/** Breaks a text into lines. `room` is their width in Chinese characters; other characters are about half as wide. */
function linesOf(text: string, room: number) {
  const lines = ['']
  let used = 0
  for (const character of text) {
    // The loop yields whole code points, so an emoji is not split and counts as full width. With
    // room for 3, "ab中中" breaks before the last character, since 2.1 + 1 is more than 3.
    const width = character > '\u2e7f' ? 1 : 0.55
    if (character === '\n' || used + width > room) {
      lines.push('')
      used = 0
    }
    if (character === '\n') continue
    lines[lines.length - 1] += character
    used += width
  }
  return lines
}

/** Draws a text as the printer does: breaks it into lines, and makes its letters smaller until it fits into the box. */
function drawText({ text, x, y, width, height, fontHeight }: TextItem) {
  let size = fontHeight
  // Smaller letters also fit more to a line, so the lines are counted anew each time. Ten Chinese
  // characters of height 25 in a box of 100 by 40 go from three lines to two at about 18.2, where
  // 36.5 fits.
  while (size > 1 && linesOf(text, width / size).length * size > height) size *= 0.9
  const lines = linesOf(text, width / size)
  // Alignment 0, 1 or 2 puts the anchor at the left edge, middle or right edge: 10, 60 or 110 for
  // x 10 and width 100. `anchor` below must use the same number.
  const left = x + (width * alignment.horizontal) / 2
  const top = y + ((height - lines.length * size) * alignment.vertical) / 2
  const anchor = ['start', 'middle', 'end'][alignment.horizontal]
  return add(
    lines
      .map(
        (line, index) =>
          `<text x="${left}" y="${top + (index + 0.86) * size}" font-size="${size}" ` +
          `font-family="sans-serif" text-anchor="${anchor}">${escaped(line)}</text>`,
      )
      .join(''),
  )
}

function drawCode({ text, x, y, width }: { text: string; x: number; y: number; width: number }) {
  // The border is cut off again so that the dark and light dots alone span `width`.
  const dots = encodeQR(text, 'raw', { border: 1 })
    .slice(1, -1)
    .map(row => row.slice(1, -1))
  const path = dots
    .map((row, top) => row.map((isDark, left) => (isDark ? `M${left} ${top}h1v1h-1z` : '')).join(''))
    .join('')
  // Put a white ground under the QR code, so that it stays readable if a long text beside it reaches into it.
  const ground = `<rect x="-1" y="-1" width="${dots.length + 2}" height="${dots.length + 2}" fill="#fff"/>`
  return add(`<g transform="translate(${x} ${y}) scale(${width / dots.length})">${ground}<path d="${path}"/></g>`)
}

function print() {
  const { width, height } = size
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}">${items.join('')}</svg>`
  // Read this before the push: a roll that already holds labels is on show, and a second `ask`
  // would open it twice. Closing the view empties the roll, so the next label opens it again.
  const isShown = roll.length > 0
  // Without the encoding, the `#` of a colour would end the data URL's content.
  roll.push(`data:image/svg+xml,${encodeURIComponent(svg)}`)
  const tearOff = () => {
    roll.length = 0
  }
  if (!isShown) void ask('labels', { roll, printer: openName }).then(tearOff, tearOff)
  return done()
}

export const printer: PrinterModule = {
  getPrinters: () => done(names.map(name => ({ name }))),
  openPrinter: parameters => {
    const { name = '' } = parameters as { name?: string }
    // An unknown name answers with code 0 but `false` as data, which counts as failure. The
    // printer opened before stays open.
    if (!names.includes(name)) return done(false)
    openName = name
    return done()
  },
  getPrinterName: () => (openName ? done(openName) : refused()),
  getPrinterState: () => done({ value: openName ? 1 : 0 }),
  isPrinterOpened: () => done(!!openName),
  closePrinter: () => {
    openName = ''
    return done()
  },
  startJob: parameters => {
    size = parameters as typeof size
    items = []
    alignment = { horizontal: 0, vertical: 0 }
    return done()
  },
  setItemHorizontalAlignment: parameters => {
    alignment.horizontal = (parameters as Numbers).alignment ?? 0
    return done()
  },
  setItemVerticalAlignment: parameters => {
    alignment.vertical = (parameters as Numbers).alignment ?? 0
    return done()
  },
  drawRectangle: parameters => {
    const { x, y, width, height, lineWidth } = parameters as Numbers
    return add(
      `<rect x="${x}" y="${y}" width="${width}" height="${height}" stroke-width="${lineWidth}" ` +
        'fill="none" stroke="#000"/>',
    )
  },
  drawLine: parameters => {
    const { x1, y1, x2, y2, lineWidth } = parameters as Numbers
    return add(`<path d="M${x1} ${y1}L${x2} ${y2}" stroke-width="${lineWidth}" stroke="#000"/>`)
  },
  drawText: parameters => drawText(parameters as TextItem),
  draw2DQRCode: parameters => drawCode(parameters as Parameters<typeof drawCode>[0]),
  commitJob: print,
}
