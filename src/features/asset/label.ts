import type { FixedAsset } from '@/api/fixedAsset'
import * as printer from '@/platform/labelPrinter'

export type Labelled = Pick<FixedAsset, 'id' | 'code' | 'name' | 'location' | 'userName'>

const lineWidth = 0.2

/** Sends all drawing commands without waiting between them, so that the commands of two labels never mix. */
function drawLabel({ id, code, name, location, userName }: Labelled) {
  const row = (text: string, y: number, width: number) =>
    void printer.drawText({ text, x: 2, y, width, height: 6, fontHeight: 3, fontStyle: 0 })
  const rule = (y: number, x2: number) => void printer.drawLine({ x1: 1, y1: y, x2, y2: y, lineWidth })

  void printer.startJob({ width: 48, height: 27 })
  void printer.drawRectangle({ x: 1, y: 3, width: 43, height: 24, lineWidth })
  void printer.setItemHorizontalAlignment({ alignment: 0 })
  void printer.setItemVerticalAlignment({ alignment: 1 })
  row(`资产编号: ${code ?? ''}(FW)`, 3, 43)
  rule(9, 43.8)
  row(`资产名称: ${name ?? ''}`, 9, 43)
  rule(15, 43.8)
  row(`存放位置: ${location ?? ''}`, 15, 32)
  rule(21, 32)
  row(`使用人员: ${userName ?? ''}`, 21, 32)
  void printer.drawLine({ x1: 32, y1: 15, x2: 32, y2: 26.8, lineWidth })
  void printer.draw2DQRCode({ text: `666-${id}`, x: 33, y: 16, width: 10 })
  void printer.commitJob()
}

export async function isPrinterReady() {
  const state = await printer.getPrinterState()
  return typeof state === 'object' && state.value === 1
}

/** Prints a label for each asset, and returns how many could not be sent to the printer. */
export async function printLabels(assets: Labelled[]) {
  // Without a printer that is ready, no label can be printed.
  if (!(await isPrinterReady())) return assets.length
  let unsent = 0
  for (const asset of assets) {
    if (await printer.isPrinterOpened()) drawLabel(asset)
    else unsent += 1
  }
  return unsent
}
