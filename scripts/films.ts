/*
 * Draws each film frame by frame as numbered SVG files in a temporary folder, has ffmpeg encode
 * them as one WebM file, and then removes the folder.
 */
import { execFileSync } from 'node:child_process'
import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { drawFrame, films, shotSeconds } from '../art/films'

// Renders all sample films of the local backend, or only the named ones: `npm run films -- tomato`. Needs ffmpeg.

const rate = 24
const target = 'sandbox/kit/films'
const named = process.argv.slice(2)

mkdirSync(target, { recursive: true })
for (const [name, film] of Object.entries(films)) {
  if (named.length && !named.includes(name)) continue
  const frames = mkdtempSync(join(tmpdir(), 'film-'))
  // The frame number divided by `rate` is the time in seconds: frame 36 shows the film at 1.5 s.
  for (let frame = 0; frame < film.shots.length * shotSeconds * rate; frame += 1) {
    writeFileSync(join(frames, `${frame}.svg`), drawFrame(film, frame / rate))
  }
  // `-g` allows at most one shot's length of frames between key frames.
  const encoding = `-c:v libvpx-vp9 -crf 42 -b:v 0 -cpu-used 5 -g ${rate * shotSeconds} -pix_fmt yuv420p`.split(' ')
  const input = ['-framerate', String(rate), '-i', join(frames, '%d.svg')]
  execFileSync('ffmpeg', ['-y', '-loglevel', 'error', ...input, ...encoding, join(target, `${name}.webm`)])
  rmSync(frames, { recursive: true })
}
