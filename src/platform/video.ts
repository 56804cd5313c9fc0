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
  type ConversionOptions,
  type InputFormat,
} from 'mediabunny'

/** Pixels. Larger videos are made smaller. */
const longestSide = 960
/** Bits a second; with its sound, a minute then takes about 10 MB. */
const bitrate = 1_200_000

const open = (file: Blob, formats: InputFormat[]) => new Input({ source: new BlobSource(file), formats })

/** Converts a video. Undefined if the device cannot do that, or only without the sound. */
async function converted(input: Input, options: Partial<ConversionOptions>) {
  const output = new Output({ format: new Mp4OutputFormat({ fastStart: 'in-memory' }), target: new BufferTarget() })
  // Copy no tags: in them, cameras note where the video was taken.
  const conversion = await Conversion.init({ input, output, tags: {}, showWarnings: false, ...options })
  if (!conversion.isValid || conversion.discardedTracks.some(({ reason }) => reason !== 'discarded_by_user'))
    return undefined
  await conversion.execute()
  return new Blob([output.target.buffer!], { type: 'video/mp4' })
}

/**
 * Makes a video no larger than a phone's screen needs, and cuts it to `seconds` if it is over half a second longer.
 * Undefined if the device cannot convert the video.
 */
export async function smallerVideo(file: Blob, seconds = Infinity) {
  const input = open(file, [MP4, QTFF, WEBM])
  const isCut = (await input.computeDuration()) > seconds + 0.5
  const video = await converted(input, {
    tracks: 'primary',
    video: async track => {
      const [width, height] = await Promise.all([track.getDisplayWidth(), track.getDisplayHeight()])
      const scale = Math.min(1, longestSide / Math.max(width, height))
      return { codec: 'avc', width: 2 * Math.round((width * scale) / 2), quality: new Quality({ bitrate }) }
    },
    trim: isCut ? { end: seconds } : undefined,
  })
  return video && { video, isCut }
}

/**
 * Removes a video's tags without making the video smaller. Reads only MP4 and QuickTime, the formats of phones, and
 * rejects others.
 */
export const untaggedVideo = (file: Blob) => converted(open(file, [MP4, QTFF]), { tracks: 'primary' })
