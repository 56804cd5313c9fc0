/*
 * Draws digits as a PNG picture without an image library. `drawCaptcha` paints colour numbers into
 * one byte array for each row, first the lines and then the digits over them. `png` then packs the
 * rows into the file format, and `chunk` frames each part.
 */
import { randomInt } from 'node:crypto'
import { crc32, deflateSync } from 'node:zlib'

const width = 240
const height = 90
const scale = 8

/** The shapes of the digits 0 to 9, five dots wide and seven high: one number for each row, one bit for each dot. */
const digits = [
  [14, 17, 19, 21, 25, 17, 14],
  [4, 12, 4, 4, 4, 4, 14],
  [14, 17, 1, 2, 4, 8, 31],
  [31, 2, 4, 2, 1, 17, 14],
  [2, 6, 10, 18, 31, 2, 2],
  [31, 16, 30, 1, 1, 17, 14],
  [6, 8, 16, 30, 17, 17, 14],
  [31, 1, 2, 4, 8, 8, 8],
  [14, 17, 17, 14, 17, 17, 14],
  [14, 17, 17, 15, 1, 2, 12],
]

const ink = 1
const scratch = 2
/**
 * Three bytes for each colour. Number 0 is the background, since new rows are filled with zeros.
 */
const colours = Buffer.from([0xf7, 0xef, 0xe3, 0x4b, 0x38, 0x20, 0xd9, 0xb8, 0x8a])

/**
 * The length counts only the data, but the checksum covers the type as well.
 */
function chunk(type: string, data: Buffer) {
  const body = Buffer.concat([Buffer.from(type), data])
  const frame = Buffer.alloc(body.length + 8)
  frame.writeUInt32BE(data.length)
  body.copy(frame, 4)
  frame.writeUInt32BE(crc32(body), body.length + 4)
  return frame
}

function png(rows: Uint8Array[]) {
  const header = Buffer.alloc(13)
  header.writeUInt32BE(width)
  header.writeUInt32BE(height, 4)
  // Eight bits for each pixel, colour type 3: the pixels are indexes into the palette.
  header.set([8, 3], 8)
  return Buffer.concat([
    Buffer.from([0x89, 0x50, 0x4e, 0x47, 0x0d, 0x0a, 0x1a, 0x0a]),
    chunk('IHDR', header),
    chunk('PLTE', colours),
    chunk('IDAT', deflateSync(Buffer.concat(rows.map(row => Buffer.concat([Buffer.from([0]), row]))))),
    chunk('IEND', Buffer.alloc(0)),
  ])
}

/** Draws the four digits of `text` as a PNG picture, with random lines behind them. */
export function drawCaptcha(text: string) {
  const rows = Array.from({ length: height }, () => new Uint8Array(width))
  for (let line = 0; line < 4; line++) {
    const [from, to] = [randomInt(height), randomInt(height)]
    for (let x = 0; x < width; x++) {
      const y = Math.round(from + ((to - from) * x) / width)
      for (const row of rows.slice(y, y + 2)) row[x] = scratch
    }
  }
  ;[...text].forEach((sign, place) => {
    // Even at the extremes a digit fits: the last one ends at 186 + 40 = 226 of 240, the lowest at
    // 24 + 56 = 80 of 90.
    const [left, top] = [14 + place * 56 + randomInt(-4, 5), 16 + randomInt(-8, 9)]
    digits[Number(sign)].forEach((bits, y) => {
      for (let x = 0; x < 5; x++) {
        // The highest of the five bits is the left dot: 16 sets only that one.
        if (!((bits >> (4 - x)) & 1)) continue
        for (const row of rows.slice(top + y * scale, top + (y + 1) * scale)) {
          row.fill(ink, left + x * scale, left + (x + 1) * scale)
        }
      }
    })
  })
  return png(rows)
}
