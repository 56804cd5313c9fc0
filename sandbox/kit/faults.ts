export interface Fault {
  /** The operation, as "POST /visitor/save" or "/visitor/save", or "*" for all of them. */
  operation: string
  /** Delays the operation, and so its answer, by this many milliseconds. */
  slow?: number
  /** Refuses with this `code` before the operation does its work. */
  code?: number
  msg?: string
  /** Fails with this HTTP status before the operation does its work. */
  http?: number
  /** Cuts the connection before the operation does its work. */
  offline?: boolean
  /** The operation does its work, but its answer holds records with nothing but their `id` (see `blanked`). */
  blank?: boolean
  /** The operation does its work, but its answer holds numbers as text, and days with a time (see `texted`). */
  text?: boolean
  /** If the fault is for "*": the operations that go on working. */
  except?: string[]
  /** After this many calls the fault ends. Without `times` it stays until it is mended. */
  times?: number
}

let faults: Fault[] = []

export const currentFaults = () => faults

/**
 * Sets the fault of an operation in place of any earlier one. With nothing but `operation`, the operation works
 * normally again.
 */
export function setFault(fault: Fault) {
  faults = faults.filter(one => one.operation !== fault.operation)
  if (fault.slow || fault.code || fault.http || fault.offline || fault.blank || fault.text) faults.push({ ...fault })
}

export const mendAll = () => {
  faults = []
}

export function faultFor(method: string, path: string): Fault | undefined {
  const isThis = (operation: string) => [path, `${method} ${path}`].includes(operation)
  const fault =
    faults.find(({ operation }) => isThis(operation)) ??
    faults.find(({ operation, except }) => operation === '*' && !except?.some(isThis))
  if (fault?.times !== undefined && --fault.times <= 0) faults = faults.filter(one => one !== fault)
  return fault
}

/** Turns numbers into text and gives days a time, "2026-01-05 00:00:00", since many parks' backends send them so. */
export function texted(data: unknown, name = ''): unknown {
  // `linkType` stays a number: a service's page shows the text in `content` only for the number 0. For "0" it shows the
  // web page at `linkUrl`.
  if (typeof data === 'number') return name === 'linkType' ? data : String(data)
  if (typeof data === 'string') return data.replace(/^\d{4}-\d\d-\d\d$/, '$& 00:00:00')
  // Texts in a list stay as they are: backends send lists of days without a time.
  if (Array.isArray(data)) return data.map(one => (typeof one === 'string' ? one : texted(one, name)))
  if (!data || typeof data !== 'object') return data
  return Object.fromEntries(Object.entries(data).map(([field, value]) => [field, texted(value, field)]))
}

/**
 * Empties the records in an answer: an object with an `id` keeps only that, and its other fields become null. In other
 * objects, plain values become null, except the `total` of a paged list.
 */
export function blanked(data: unknown): unknown {
  if (Array.isArray(data)) return data.map(blanked)
  if (!data || typeof data !== 'object') return data
  const isRecord = 'id' in data
  const isPage = !isRecord && ('data' in data || 'list' in data)
  const blankField = (name: string, value: unknown) => {
    if (name === 'id' || (isPage && name === 'total')) return value
    return !isRecord && typeof value === 'object' ? blanked(value) : null
  }
  return Object.fromEntries(Object.entries(data).map(([name, value]) => [name, blankField(name, value)]))
}
