import { storedFiles } from '@/common/files'
import { orNull } from './answers'
import { picturePath } from './pictures'

/** Pictures as the mall and the surroundings list them. */
export const mediaList = (subjects: string[] = [], kind?: Parameters<typeof picturePath>[1]) =>
  orNull(subjects.map(subject => ({ mediaUrl: picturePath(subject, kind) })))

/** What a form has uploaded, in the form in which the mall and the surroundings list pictures. */
export const uploadedMedia = (files?: string | null) => orNull(storedFiles(files).map(({ url }) => ({ mediaUrl: url })))

/**
 * Pictures as work orders, warehouses and the ferry office store them: the path is `normalUrl`, while `url` is only the
 * file's name on the sender's phone.
 */
export const attached = (...subjects: string[]) =>
  JSON.stringify(
    subjects.map((subject, index) => ({
      url: `IMG_${index + 1}.jpg`,
      normalUrl: picturePath(subject),
      fileType: 'image',
    })),
  )
