import { ask } from './asking'
import { DeviceError, attempt } from './errors'
import { shell } from './shell'

/**
 * Opens the scanner and resolves with the text of the scanned code. If the user closes the scanner, rejects with a
 * "cancelled" `DeviceError`.
 */
export const scanCode = ({ onlyQr = false } = {}): Promise<string> =>
  attempt(async () => {
    if (!shell()) return ask('scan', { onlyQr })
    const { CapacitorBarcodeScanner, CapacitorBarcodeScannerTypeHint: hints } =
      await import('@capacitor/barcode-scanner')
    const { ScanResult } = await CapacitorBarcodeScanner.scanBarcode({
      hint: onlyQr ? hints.QR_CODE : hints.ALL,
      scanInstructions: '将二维码放入框内，即可自动扫描',
    })
    if (!ScanResult) throw new DeviceError('cancelled')
    return ScanResult
  })
