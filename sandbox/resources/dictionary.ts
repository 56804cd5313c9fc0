import * as api from '@/api/dictionaryApi'
import { collection, resource } from '../kit'

const dictionary = collection<api.DictionaryItem & { id: string; parentCode: number }>('dictionary', () => [])

/**
 * Adds a dictionary: a list of names by their codes, which the app requests by the number `parentCode`. The codes in
 * `retired` are no longer in use.
 */
export const dictionaryOf = (parentCode: number, names: Record<string, string>, retired: string[] = []) =>
  dictionary.addSamples(() =>
    Object.entries(names).map(([code, name]) => ({ parentCode, code, name, status: retired.includes(code) ? 1 : 0 })),
  )

resource(api, {
  getListByParentCode: ({ input }) => dictionary.rows.filter(row => row.parentCode === Number(input.parentCode)),
})
