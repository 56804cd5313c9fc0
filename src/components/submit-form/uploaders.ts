import type { InjectionKey } from 'vue'

/** A field that has to store its picked files before the form can be sent. */
export interface Uploader {
  /** Stores what is new and writes the stored form into the field's value; rejects when a file was not stored. */
  upload: () => Promise<void>
}

export const uploaderKey: InjectionKey<Set<Uploader>> = Symbol('uploaders')
