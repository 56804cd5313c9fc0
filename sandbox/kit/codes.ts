export interface SampleCode {
  title: string
  /** Where the QR code can be found, who can scan it, or what happens then. */
  about: string
  text: () => string
}

export const sampleCodes: SampleCode[] = []

/**
 * Adds a QR code to the page /sandbox/codes, where the app can scan it. In a park, such a code hangs on a wall, or
 * somebody shows it.
 */
export const sampleCode = (title: string, about: string, text: () => string) => {
  sampleCodes.push({ title, about, text })
}
