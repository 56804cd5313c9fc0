export type FailureKind = 'cancelled' | 'denied' | 'unavailable' | 'failed'

/**
 * The failure of a device service, such as the camera. `message` is a technical text, mostly from the browser or a
 * plugin.
 */
export class DeviceError extends Error {
  override name = 'DeviceError'
  constructor(
    readonly kind: FailureKind,
    message: string = kind,
  ) {
    super(message)
  }
}

const kinds: [RegExp, FailureKind][] = [
  [/cancel|dismiss|abort/i, 'cancelled'],
  [/denied|permission|not ?allowed|not authori[sz]ed|access wasn.t provided/i, 'denied'],
  [/not (implemented|available|supported)|unavailable|unimplemented|no activity/i, 'unavailable'],
]

/** Finds the kind of a failure by words in its name, code and message: browsers and plugins have no codes in common. */
export function asDeviceError(error: unknown): DeviceError {
  if (error instanceof DeviceError) return error
  const { name = '', code = '', message = '' } = (error ?? {}) as { name?: string; code?: unknown; message?: string }
  const text = `${name} ${String(code)} ${message}`
  return new DeviceError(kinds.find(([pattern]) => pattern.test(text))?.[1] ?? 'failed', message || String(error))
}

/** Runs a service so that every failure is a `DeviceError`. */
export async function attempt<Result>(service: () => Promise<Result> | Result): Promise<Result> {
  try {
    return await service()
  } catch (error) {
    throw asDeviceError(error)
  }
}

/** Runs a service and returns whether it worked. Never rejects: a failure is logged, unless the user has cancelled. */
export async function succeeds(service: () => unknown): Promise<boolean> {
  try {
    await service()
    return true
  } catch (error) {
    const { kind, message } = asDeviceError(error)
    if (kind !== 'cancelled') console.warn('device service', message)
    return false
  }
}

/** Resolves with the answer, or with `otherwise` if the answer fails or takes longer than `milliseconds`. */
export const within = <Result>(milliseconds: number, answer: Promise<Result>, otherwise: Result) =>
  Promise.race([
    answer.catch(() => otherwise),
    new Promise<Result>(resolve => setTimeout(() => resolve(otherwise), milliseconds)),
  ])

const isMistake = (reason: unknown) =>
  reason instanceof TypeError || reason instanceof ReferenceError || reason instanceof RangeError

/**
 * For `.catch(doWithout)`: ignores a failure that the user has been told of or need not know. Mistakes in the code,
 * such as a `TypeError`, still show in the console.
 */
export function doWithout(reason: unknown): undefined {
  if (isMistake(reason)) console.error(reason)
}
