/** `AbortSignal.timeout` is younger than the oldest phones the app is built for. */
export function timeoutSignal(milliseconds: number) {
  const controller = new AbortController()
  setTimeout(() => controller.abort(), milliseconds)
  return controller.signal
}

/** One wording for the failures of `fetch`, whatever the browser calls them. */
export function transportMessage(error: unknown) {
  if (error instanceof TypeError) return 'request:fail'
  const { name, message } = error as Error
  return name === 'AbortError' ? 'request:fail timeout' : message
}
