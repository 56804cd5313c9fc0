import { storedFiles } from '@/common/files'
import { orNull } from './answers'
import { picturePath } from './pictures'

/** Drawn pictures as the mall and the services nearby (周边) store them: a list of objects with a `mediaUrl`. */
export const mediaList = (subjects: string[] = [], kind?: Parameters<typeof picturePath>[1]) =>
  orNull(subjects.map(subject => ({ mediaUrl: picturePath(subject, kind) })))

/** The pictures that a user has uploaded in the app, as a list like that of `mediaList`. */
export const uploadedMedia = (files?: string | null) => orNull(storedFiles(files).map(({ url }) => ({ mediaUrl: url })))

/**
 * Pictures as work orders, warehouses and the ferry office store them: `normalUrl` holds the path, while `url` is only
 * the file's name on the sender's phone.
 */
export const attached = (...subjects: string[]) =>
  JSON.stringify(
    subjects.map((subject, index) => ({
      url: `IMG_${index + 1}.jpg`,
      normalUrl: picturePath(subject),
      fileType: 'image',
    })),
  )
