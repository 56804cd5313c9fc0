/*
 * Records a test video in the browser, sends it through the app's two video functions and measures
 * the results. `convertSample` must record first, because it then removes the sound encoder that
 * `recording` needs. It returns only plain values, which can pass from the browser to the test.
 */
import * as media from 'mediabunny'
import { smallerVideo, untaggedVideo } from '../../src/platform/video'

const place = 'N 22.54 E 113.95'
const tellsPlace = async (video: Blob) => (await video.text()).includes(place)

/**
 * Runs in the browser: makes a video of 20 seconds like those of a phone, upright and with far more data than it needs.
 */
async function recording() {
  const canvas = new OffscreenCanvas(1280, 720)
  const pen = canvas.getContext('2d')!
  const frames = new media.CanvasSource(canvas, { codec: 'avc', quality: new media.Quality({ bitrate: 12e6 }) })
  const output = new media.Output({ format: new media.Mp4OutputFormat(), target: new media.BufferTarget() })
  // The rotation is only noted in the file: frames of 1280 × 720 play as 720 × 1280.
  output.addVideoTrack(frames, { rotation: 90, frameRate: 1 })
  const sound = new media.AudioBufferSource({ codec: 'opus', quality: new media.Quality('low') })
  output.addAudioTrack(sound)
  output.setMetadataTags({ comment: place })
  await output.start()
  await sound.add(new AudioBuffer({ length: 20 * 48_000, sampleRate: 48_000 }))
  for (let frame = 0; frame < 20; frame += 1) {
    // Thousands of random dots compress badly, which keeps the file large.
    for (let dot = 0; dot < 9000; dot += 1) {
      pen.fillStyle = `hsl(${Math.random() * 360} 60% 50%)`
      pen.fillRect(Math.random() * 1280, Math.random() * 720, 9, 9)
    }
    await frames.add(frame, 1)
  }
  await output.finalize()
  return new Blob([output.target.buffer!])
}

export async function convertSample(seconds?: number) {
  const original = await recording()
  // Make the browser act like older iPhones, which cannot encode sound.
  Reflect.deleteProperty(globalThis, 'AudioEncoder')
  const { video, isCut } = (await smallerVideo(original, seconds))!
  // `untaggedVideo` gets the original, so its removal of the place is tested apart from the
  // shortening.
  const telling = await Promise.all([original, video, (await untaggedVideo(original))!].map(tellsPlace))
  const player = Object.assign(document.createElement('video'), { src: URL.createObjectURL(video) })
  // Size and duration are unknown until the player has loaded data.
  await new Promise(resolve => player.addEventListener('loadeddata', resolve))
  const { videoWidth: width, videoHeight: height, duration } = player
  const input = new media.Input({ source: new media.BlobSource(video), formats: [media.MP4] })
  const hasSound = (await input.getPrimaryAudioTrack()) !== null
  return { isCut, telling, hasSound, width, height, seconds: Math.round(duration), share: video.size / original.size }
}
