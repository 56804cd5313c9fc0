import type { InjectionKey } from 'vue'

/** A field that has to store its picked files before the form can be sent. */
export interface Uploader {
  /** Uploads new files and writes the text with all paths into the field's value. Rejects if a file was not stored. */
  upload: () => Promise<void>
}

export const uploaderKey: InjectionKey<Set<Uploader>> = Symbol('uploaders')
