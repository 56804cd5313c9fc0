export interface SampleCode {
  title: string
  /** Who may scan it, and what happens then. */
  about: string
  text: () => string
}

export const sampleCodes: SampleCode[] = []

/** A code that hangs or lies somewhere in the park, to be scanned from the page /sandbox/codes. */
export const sampleCode = (title: string, about: string, text: () => string) => {
  sampleCodes.push({ title, about, text })
}
