/**
 * Types the merge of own lines into a project file, keyed by the text that shows whether an entry
 * is there.
 */
type Lines = Record<string, string>

export function renewLines(text: string, closing: string, own: Lines, former: Lines): string
