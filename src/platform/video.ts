import {
  BlobSource,
  BufferTarget,
  Conversion,
  Input,
  MP4,
  Mp4OutputFormat,
  Output,
  QTFF,
  Quality,
  WEBM,
} from 'mediabunny'

const longestSide = 960
/** Bits a second; with its sound, a minute then takes about 10 MB. */
const bitrate = 1_200_000

/**
 * A video as small as a phone's screen needs it, of at most so many seconds. Nothing where this device cannot convert
 * it, or only without its sound.
 */
export async function smallerVideo(file: Blob, seconds = Infinity) {
  const input = new Input({ source: new BlobSource(file), formats: [MP4, QTFF, WEBM] })
  const output = new Output({ format: new Mp4OutputFormat({ fastStart: 'in-memory' }), target: new BufferTarget() })
  const isCut = (await input.computeDuration()) > seconds + 0.5
  const conversion = await Conversion.init({
    input,
    output,
    tracks: 'primary',
    video: async track => {
      const [width, height] = await Promise.all([track.getDisplayWidth(), track.getDisplayHeight()])
      const scale = Math.min(1, longestSide / Math.max(width, height))
      return { codec: 'avc', width: 2 * Math.round((width * scale) / 2), quality: new Quality({ bitrate }) }
    },
    trim: isCut ? { end: seconds } : undefined,
    // They tell where the video was taken.
    tags: {},
    showWarnings: false,
  })
  if (!conversion.isValid || conversion.discardedTracks.some(({ reason }) => reason !== 'discarded_by_user'))
    return undefined
  await conversion.execute()
  return { video: new Blob([output.target.buffer!], { type: 'video/mp4' }), isCut }
}
