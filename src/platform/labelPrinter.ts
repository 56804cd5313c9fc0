import type { PrinterModule } from './printerModule'
import { shell } from './shell'
import { toast } from './toast'

const sayUnavailable = async () => {
  toast('浏览器中无法打印，请在手机App中完成')
  return { code: 1 }
}
/**
 * For a browser, which has no printer: the commands to search, connect and print show a notice that printing is not
 * possible. All others do nothing.
 */
const noPrinter: PrinterModule = { getPrinters: sayUnavailable, openPrinter: sayUnavailable, commitJob: sayUnavailable }

const load = async (): Promise<{ printer: PrinterModule }> => {
  if (!shell()) return __FOR_LOCAL_BACKEND__ ? import('./playedPrinter') : { printer: noPrinter }
  const { registerPlugin } = await import('@capacitor/core')
  return { printer: registerPlugin<PrinterModule>('LabelPrinter') }
}
let loading: ReturnType<typeof load> | undefined

/**
 * Sends a command to the printer. Undefined if the command fails or the reply's data is `false`. Otherwise the reply's
 * data, or `true` if that is empty. Callers need not wait: commands arrive in the order of the calls.
 */
async function request<Result>(action: string, parameters: object = {}): Promise<Result | true | undefined> {
  try {
    const { printer } = await (loading ??= load())
    const reply = await printer[action]?.(parameters)
    return reply?.code === 0 && reply.data !== false ? (reply.data as Result) || true : undefined
  } catch (error) {
    console.warn('label printer', action, error)
    return undefined
  }
}

const isRecord = (value: unknown): value is object => typeof value === 'object' && value !== null
const named = (value: unknown) => (typeof value === 'string' ? { name: value } : (value as object | undefined))
const under = (field: string, value: unknown) => (isRecord(value) ? value : { [field]: value })
const aligned = (value: unknown) => under('alignment', value)

type Named = string | { name: string }
type Aligned = number | { alignment: number }
interface Box {
  x: number
  y: number
  width: number
  height: number
}

export const getPrinters = (filter?: Named) => request<{ name: string }[]>('getPrinters', named(filter))

/** Calls `connected` in every case, with null if the printer did not connect. */
export async function openPrinter(printer: Named, connected?: (result: unknown) => void) {
  const result = await request<unknown>('openPrinter', isRecord(named(printer)) ? named(printer) : {})
  connected?.(result ?? null)
  return result
}

export const getPrinterName = () => request<string>('getPrinterName')
/** A `value` of 1 means that the printer is ready. */
export const getPrinterState = () => request<{ value: number }>('getPrinterState')
export const isPrinterOpened = () => request<boolean>('isPrinterOpened')
export const closePrinter = () => request<boolean>('closePrinter')

/** Lengths are in millimetres, here and in all drawing commands. */
export const startJob = (size: { width: number; height: number }) => request<boolean>('startJob', size)
export const drawRectangle = (box: Box & { lineWidth: number }) => request<boolean>('drawRectangle', box)
export const setItemHorizontalAlignment = (value: Aligned) =>
  request<boolean>('setItemHorizontalAlignment', aligned(value))
export const setItemVerticalAlignment = (value: Aligned) => request<boolean>('setItemVerticalAlignment', aligned(value))
export const drawText = (text: Box & { text: string; fontHeight: number; fontStyle: number }) =>
  request<boolean>('drawText', text)
export const drawLine = (line: { x1: number; y1: number; x2: number; y2: number; lineWidth: number }) =>
  request<boolean>('drawLine', line)
export const draw2DQRCode = (code: { text: string; x: number; y: number; width: number }) =>
  request<boolean>('draw2DQRCode', code)
export const commitJob = () => request<boolean>('commitJob')

// Commands of the printer's plugin that no page uses so far.
export const getFirstPrinter = (filter?: Named) => request<{ name: string }>('getFirstPrinter', named(filter))
export const isPrinterSupported = (name: string | object, model?: string) =>
  request<boolean>('isPrinterSupported', isRecord(name) ? name : { name, model })
export const setItemOrientation = (value: number | object) =>
  request<boolean>('setItemOrientation', under('orientation', value))
export const setBackground = (value: string | number | object) =>
  request<boolean>('setBackground', under('color', value))
export const getPrinterInfo = () => request<object>('getPrinterInfo')
export const endJob = () => request<boolean>('endJob')
export const getJobPages = () => request<unknown[]>('getJobPages')

const passing = (action: string) => (parameters: object) => request<boolean>(action, parameters)
export const printImage = passing('printImage')
export const setDrawParam = passing('setDrawParam')
export const draw1DBarcode = passing('draw1DBarcode')
export const fillRectangle = passing('fillRectangle')
export const drawRoundRectangle = passing('drawRoundRectangle')
export const fillRoundRectangle = passing('fillRoundRectangle')
export const drawEllipse = passing('drawEllipse')
export const fillEllipse = passing('fillEllipse')
export const drawCircle = passing('drawCircle')
export const fillCircle = passing('fillCircle')
export const drawDashLine = passing('drawDashLine')
export const drawImage = passing('drawImage')
