/** How the printer's native side answers. `code` 0 is success, unless `data` is `false`. */
export interface PrinterReply {
  code: number
  data?: unknown
}
export type PrinterModule = Record<string, ((parameters: object) => Promise<PrinterReply>) | undefined>
