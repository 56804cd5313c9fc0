/*
 * Bundles the sample script in memory, runs it in a real browser page, which has the video codecs,
 * and checks the plain values that it returns.
 */
import { build, type Rolldown } from 'vite'
import { expect, test } from 'vitest'
import { newPhone, useApp } from './app'

useApp()

test('a video is made shorter and smaller, and no longer tells where it was filmed', async () => {
  const [{ output }] = (await build({
    configFile: false,
    logLevel: 'error',
    build: { write: false, lib: { entry: 'test/flows/videoSample.ts', name: 'sample', formats: ['iife'] } },
  })) as Rolldown.RolldownOutput[]
  const { page } = await newPhone('/office')
  await page.addScriptTag({ content: output[0].code })
  const result = await page.evaluate<{ share: number }>('sample.convertSample(15)')
  expect(result).toMatchObject({ telling: [true, false, false] })
  // The upright 720 × 1280 picture shrinks by a quarter, and 20 seconds become 15.
  expect(result).toMatchObject({ isCut: true, hasSound: true, width: 540, height: 960, seconds: 15 })
  expect(result.share).toBeLessThan(0.5)
})
