/**
 * The operations that the app has called, but that the backend does not have, with the number of calls. The office page
 * shows them.
 */
export const missingOperations = new Map<string, number>()
/** The latest crashes of operations, newest first. The office page shows them. */
export const failures: { operation: string; text: string }[] = []
/** Files of the folder `sandbox/resources` that did not load. The backend runs without them, but `npm test` fails. */
export const brokenFiles: { file: string; text: string }[] = []

const errorText = (error: unknown) => (error instanceof Error ? (error.stack ?? error.message) : String(error))

export const log = (text: string) => {
  if (!process.env.VITEST) process.stdout.write(`[sandbox] ${text}\n`)
}

export function noteMissing(operation: string) {
  if (!missingOperations.has(operation)) log(`unknown operation: ${operation}`)
  missingOperations.set(operation, (missingOperations.get(operation) ?? 0) + 1)
}

export function noteFailure(operation: string, error: unknown) {
  const text = errorText(error)
  console.error(`[sandbox] ${operation}: ${text}`)
  failures.unshift({ operation, text })
  failures.splice(20)
}

export function noteBroken(file: string, error: unknown) {
  const text = errorText(error)
  console.error(`\n[sandbox] !!! ${file} DOES NOT LOAD, the backend runs without it !!!\n${text}\n`)
  brokenFiles.push({ file, text })
}

/** Returns the unknown and the crashed operations, and forgets them, so that the next call returns only newer ones. */
export function takeTrouble() {
  const unknown = [...missingOperations.keys()].map(name => `unknown: ${name}`)
  missingOperations.clear()
  return [...unknown, ...failures.splice(0).map(({ operation, text }) => `crashed: ${operation}: ${text}`)]
}
