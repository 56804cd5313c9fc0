export interface Fault {
  /** "POST /visitor/save", "/visitor/save" or "*" for all. */
  operation: string
  /** Milliseconds that the answer takes longer. */
  slow?: number
  /** Envelope code of a refusal, with `msg`. */
  code?: number
  msg?: string
  /** Status of a failed answer; 500 logs the user out. */
  http?: number
  /** No answer at all. */
  offline?: boolean
  /** Wears off after so many calls. */
  times?: number
}

let faults: Fault[] = []

export const currentFaults = () => faults

/** A record with nothing but `operation` mends that operation. */
export function setFault(fault: Fault) {
  faults = faults.filter(one => one.operation !== fault.operation)
  if (fault.slow || fault.code || fault.http || fault.offline) faults.push({ ...fault })
}

export const mendAll = () => {
  faults = []
}

export function faultFor(method: string, path: string): Fault | undefined {
  const fault = faults.find(({ operation }) => ['*', path, `${method} ${path}`].includes(operation))
  if (fault?.times !== undefined && --fault.times <= 0) faults = faults.filter(one => one !== fault)
  return fault
}
