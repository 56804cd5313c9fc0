import encodeQR from 'qr'

/** The sizes at which `<share-poster>` shows the poster, in rpx. The picture has `sharpness` pixels for each rpx. */
const poster = { width: 480, height: 600, padding: 20, code: 440, line: 41, gap: 38 }
const sharpness = 2

/** Breaks a title into at most two lines. If it is longer, the second line ends in an ellipsis. */
export function titleLines(title: string, fits: (text: string) => boolean) {
  const rest = [...title.trim().replace(/\s+/g, ' ')]
  const take = (end = '') => {
    let line = ''
    while (rest.length && fits(line + rest[0] + end)) line += rest.shift()
    return line + end
  }
  const first = take()
  return [first, fits(rest.join('')) ? rest.join('') : take('…')].filter(Boolean)
}

/** Draws the title above the QR code of the link. Returns the picture, a JPEG, as a `data:` address. */
export function drawPoster(title: string, link: string): string {
  const { width, height, padding, code, line, gap } = poster
  const canvas = Object.assign(document.createElement('canvas'), {
    width: width * sharpness,
    height: height * sharpness,
  })
  const pen = canvas.getContext('2d')!
  pen.scale(sharpness, sharpness)
  pen.fillStyle = '#fff'
  pen.fillRect(0, 0, width, height)
  const top = padding + 2 * line + gap
  pen.fillStyle = '#eee'
  pen.fillRect(padding, top, code, code)

  pen.fillStyle = '#2b2116'
  pen.font = `600 28px ${getComputedStyle(document.body).fontFamily}`
  pen.textAlign = 'center'
  pen.textBaseline = 'middle'
  const lines = titleLines(title, text => pen.measureText(text).width <= code)
  lines.forEach((text, at) => pen.fillText(text, width / 2, top / 2 + (at - (lines.length - 1) / 2) * line))

  // Make each square of the QR code a whole number of pixels wide, or seams would show between the squares.
  const rows = encodeQR(link, 'raw', { border: 2, ecc: 'medium' })
  const side = Math.floor((code * sharpness) / rows.length) / sharpness
  const margin = Math.floor((code - side * rows.length) / 2)
  pen.translate(padding + margin, top + margin)
  rows.forEach((row, y) => row.forEach((isDark, x) => isDark && pen.fillRect(x * side, y * side, side, side)))
  return canvas.toDataURL('image/jpeg', 1)
}
