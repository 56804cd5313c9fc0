/*
 * Prints labels on a played printer whose actions are replaced by recorders, then compares the
 * recorded sequence with the expected labels.
 */
import { expect, test } from 'vitest'
import { closePrinter, openPrinter } from '@/platform/labelPrinter'
import { printer } from '@/platform/playedPrinter'
import { printLabels } from './label'

const assets = ['7', '8', '9'].map(id => ({ id, code: `A${id}`, name: '椅子', location: null, userName: null }))

test('each asset gets a label of its own, in order, and none is sent once the printer is disconnected', async () => {
  const calls: unknown[] = []
  for (const action of ['drawText', 'draw2DQRCode', 'commitJob']) {
    printer[action] = async parameters => {
      // `commitJob` has no text, so its name is recorded and marks where a label ends.
      calls.push('text' in parameters ? parameters.text : action)
      return { code: 0 }
    }
  }
  await openPrinter('B50W-0612')
  // The result counts labels that were not sent: 0 while connected, all 3 after closing.
  expect(await printLabels(assets)).toBe(0)
  await closePrinter()
  expect(await printLabels(assets)).toBe(3)
  expect(calls).toEqual(
    assets.flatMap(({ id }) => [
      `资产编号: A${id}(FW)`,
      '资产名称: 椅子',
      '存放位置: ',
      '使用人员: ',
      `666-${id}`,
      'commitJob',
    ]),
  )
})
