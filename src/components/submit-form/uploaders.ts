import type { InjectionKey } from 'vue'

/** A field that has to store its picked files before the form can be sent. */
export interface Uploader {
  /**
   * Uploads newly picked files. The field's value then lists all its files, old and new. Rejects if a file was not
   * stored.
   */
  upload: () => Promise<void>
}

export const uploaderKey: InjectionKey<Set<Uploader>> = Symbol('uploaders')
