/** What the office page tells about the backend itself. */
export const missingOperations = new Map<string, number>()
export const failures: { operation: string; text: string }[] = []

export const log = (text: string) => {
  if (!process.env.VITEST) process.stdout.write(`[sandbox] ${text}\n`)
}

export function noteMissing(operation: string) {
  if (!missingOperations.has(operation)) log(`not there yet: ${operation}`)
  missingOperations.set(operation, (missingOperations.get(operation) ?? 0) + 1)
}

export function noteFailure(operation: string, error: unknown) {
  const text = error instanceof Error ? (error.stack ?? error.message) : String(error)
  console.error(`[sandbox] ${operation}: ${text}`)
  failures.unshift({ operation, text })
  failures.splice(20)
}
